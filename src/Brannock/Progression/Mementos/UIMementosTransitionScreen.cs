/*
 * Fills and opens the card shown before a replayed scene, and closes it on a button press. Show
 * takes the stage id and the place of the scene, and gets the background, the jar and the texts
 * from the injected services. The listener added in Awake then hides the card and posts its sound.
 * Show may run again for the next scene, since it overwrites each picture and text that it sets.
 */
using System.Globalization;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>The title card before each replayed scene.</summary>
public sealed class UIMementosTransitionScreen : Component
{
    private Backdrop m_firstBackground = null!;
    private Label m_descriptionText = null!;
    private Label m_sceneTitleText = null!;
    private Picture m_jar = null!;
    private Button m_beginButton = null!;
    private string m_sound = "";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private MementoCollection m_collection = null!;

    public void Show(string associatedStageId, int sequenceIndex)
    {
        Node.SetActive(true);
        m_firstBackground.Sprite = m_assetService.GetInGameLoadingBackground(associatedStageId);
        m_jar.Sprite = m_collection.GetSprite(associatedStageId);
        m_descriptionText.Text = m_i18N.Get($"stage.{associatedStageId}.description");
        // The index counts from zero but the player reads it from one, so index 0 is shown as 1.
        m_sceneTitleText.Text =
            m_i18N.Get("screen.mementos.transition_scene_title", (sequenceIndex + 1).ToString(CultureInfo.CurrentCulture));
    }

    protected override void Awake() => m_beginButton.AddListener(() =>
    {
        Node.SetActive(false);
        m_audioManager.PostEvent(m_sound);
    });
}
