/*
 * Shows a story's actor as an animated figure when the sprite's file name yields an actor, costume
 * and face and the figure can be dressed so, and as the base class's still picture otherwise. Show
 * and ShouldReuse both take the names from Read, so reuse is judged by the costume after approval,
 * not by the one in the path. A change of face alone therefore keeps the same actor.
 */
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>A neighbour or a cloud who moves. Whoever has no skeleton is shown as a picture.</summary>
public sealed class StoryActor : PlotPointImageActor
{
    private const string TALK = "talk", REST = "neutral", BEAMING = "beaming";

    private Figure m_figure = null!;

    [Inject(Optional = true)] private PlotPointApprovedActors? m_approvedActors = null;
    [Inject(Optional = true)] private IPreferences? m_preferences = null;

    protected override void Show(PlotPointImageActorData imageData)
    {
        m_image.Enabled = false;
        if (Read(imageData) is not var (actor, costume, face) || !Dress(actor, costume))
        {
            m_figure.Node.SetActive(false);
            base.Show(imageData);
            m_image.Enabled = m_image.Sprite is not null;
            return;
        }
        m_figure.Node.SetActive(true);
        m_figure.Face = face;
        m_figure.Cheer = face == BEAMING ? 1 : 0;
        if (imageData.layerOffset > 0) m_figure.Play(TALK, loop: false, then: REST);
    }

    /// <summary>The same person goes on moving from one frame to the next.</summary>
    public override bool ShouldReuse(IPlotPointActorData newData) =>
        newData is PlotPointImageActorData image && (Read(image) is var (actor, costume, _) && m_figure.HasSkeleton
            ? m_figure.Character == actor && m_figure.Skin == costume
            : base.ShouldReuse(newData));

    /// <summary>
    /// The figure is loaded only for another actor or costume, or while it has no skeleton; a false
    /// result leads to the still picture.
    /// </summary>
    private bool Dress(string actor, string costume) =>
        m_figure.HasSkeleton && m_figure.Character == actor && m_figure.Skin == costume || m_figure.Show(actor, costume);

    /// <summary>"PlotPoints/Actors/splash/diver/splash.diver.happy"</summary>
    private (string Actor, string Costume, string Face)? Read(PlotPointImageActorData imageData)
    {
        // The file name must have exactly three parts: "splash.diver.happy" gives splash, diver
        // and happy, while "splash.happy" gives null.
        if (imageData.sprite[(imageData.sprite.LastIndexOf('/') + 1)..].Split('.') is not [var actor, var costume, var face]) return null;
        var showsAllArt = m_preferences?.Has(StoryPreferences.SHOWS_ALL_ART_KEY) == true;
        if (m_approvedActors is not null && !showsAllArt) (costume, face) = m_approvedActors.Approve(actor, costume, face);
        return (actor, costume, face);
    }
}
