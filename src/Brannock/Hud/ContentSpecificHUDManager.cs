/*
 * Gives the HUD its event look and keeps the colours of its top and bottom strips in step with
 * scenery and plot points. On Start the manager begins to listen for three kinds of message, then,
 * outside the main game, applies each IEventLook found below its node. Scenery signals recolour
 * the strips through Change, which also remembers an earlier colour per strip. A plot point can
 * lay its own colours over them, and its end sets the remembered ones.
 */
using Brannock.App;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Hud;

/// <summary>Changes something of the HUD while an event is played.</summary>
public interface IEventLook
{
    void Apply();
}

/// <summary>Another sprite for the picture beside it.</summary>
public sealed class SetSpriteToImage : Component, IEventLook
{
    public Sprite? EventSprite { get; set; }

    public void Apply() => Node.Need<Picture>().Sprite = EventSprite;
}

/// <summary>Another colour for the text beside it.</summary>
public sealed class SetColorToText : Component, IEventLook
{
    public Color EventColor { get; set; }

    public void Apply() => Node.Need<Label>().Color = EventColor;
}

/// <summary>Another object in the place of its own.</summary>
public sealed class ObjectToObject : Component, IEventLook
{
    private Node m_to = null!;

    public void Apply()
    {
        Node.SetActive(false);
        m_to.SetActive(true);
    }
}

/// <summary>The HUD's look in events, and the colour of the strips at its edges.</summary>
public sealed class ContentSpecificHUDManager : Component
{
    [Inject] private IContent m_content = null!;
    [Inject] private SignalBus m_signalBus = null!;

    [Inject] private IEventManager m_eventManager = null!;
    /// <summary>
    /// Optional: when it is null the pattern in OnPlotPointStart fails and the strips keep their
    /// colours.
    /// </summary>
    [Inject(Optional = true)] private IPlotPointController? m_plotPointController = null;

    private Picture m_topStrip = null!;
    private Picture m_bottomStrip = null!;
    private Color m_plotPointTopStripColor = Color.White;
    private Color m_plotPointBottomStripColor = Color.White;
    private Color m_lastTopStripColor, m_lastBottomStripColor;

    /// <summary>
    /// The strips' first colours are remembered before any listener is added, so there is something
    /// to restore even if no scenery signal has come.
    /// </summary>
    protected override void Start()
    {
        (m_lastTopStripColor, m_lastBottomStripColor) = (m_topStrip.Color, m_bottomStrip.Color);
        UntilDestroyed(m_signalBus.Listen<OnScenaryChangeSignal>(ChangeStripesColor));
        UntilDestroyed(m_eventManager.Listen<PlotPointSequenceStartedEvent>(OnPlotPointStart));
        UntilDestroyed(m_eventManager.Listen<PlotPointSequenceEndedEvent>(OnPlotPointEnd));
        if (m_content.IsMainGame()) return;
        // Inactive nodes are searched too, so a look on a hidden object is also applied.
        foreach (var look in Node.GetAllInChildren<IEventLook>(withInactive: true)) look.Apply();
    }

    private void OnPlotPointStart(PlotPointSequenceStartedEvent started)
    {
        if (m_plotPointController is PPController { SceneryId: not PPController.IN_GAME })
            (m_topStrip.Color, m_bottomStrip.Color) = (m_plotPointTopStripColor, m_plotPointBottomStripColor);
    }

    private void OnPlotPointEnd(PlotPointSequenceEndedEvent ended) =>
        (m_topStrip.Color, m_bottomStrip.Color) = (m_lastTopStripColor, m_lastBottomStripColor);

    private void ChangeStripesColor(OnScenaryChangeSignal signal)
    {
        Change(m_topStrip, signal.TopHexCode, ref m_lastTopStripColor);
        Change(m_bottomStrip, signal.BottomHexCode, ref m_lastBottomStripColor);
    }

    /// <summary>Without a colour the strip gets back the one before.</summary>
    private static void Change(Picture strip, string? code, ref Color last)
    {
        // With a white strip, the code for red stores white and paints red; a following signal
        // without a colour paints white again.
        var color = Markup.ParseColor(code);
        // Leaving early on an unchanged colour keeps a repeated signal from overwriting the
        // remembered colour with the current one.
        if (color == strip.Color) return;
        if (color is not null) last = strip.Color;
        strip.Color = color ?? last;
    }
}
