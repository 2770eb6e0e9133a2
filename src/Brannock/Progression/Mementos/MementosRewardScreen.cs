/*
 * Shows a jar with its title and lets it grow as the screen closes. OnInit stores the picture's
 * size, OnBeforeShow restores it and fills in the stage's jar, and the collect button calls Hide.
 * That leads to OnBeforeHide, which plays the sound and enlarges the picture, and at last to
 * OnAfterHide, which runs the caller's action if there is one.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

public sealed class MementosRewardScreenController(IStageData stageData, Action? afterExplosionAction) : IScreenController
{
    /// <summary>
    /// Null for stage data of another kind; OnBeforeShow then leaves title and picture untouched.
    /// </summary>
    public CorvaneStageData? StageData => stageData as CorvaneStageData;
    public Action? AfterExplosionAction => afterExplosionAction;
}

/// <summary>Presents the jar that a chapter leaves behind.</summary>
public sealed class MementosRewardScreen : UIScreen<MementosRewardScreenController>
{
    private Label m_mementoTitle = null!;
    private Picture m_mementoImage = null!;
    private Button m_collectButton = null!;
    private string m_sound = "";
    private Vector2 m_explosionSize = new(700);

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private Vector2 m_normalSize;

    protected override void OnInit()
    {
        m_normalSize = m_mementoImage.Node.Rect!.SizeDelta;
        m_collectButton.AddListener(Hide);
    }

    protected override void OnBeforeShow()
    {
        // The previous hide left the picture at the explosion size, so it is set back before each
        // show.
        m_mementoImage.Node.Rect!.SizeDelta = m_normalSize;
        if (Controller.StageData is not { } stage) return;
        m_mementoTitle.Text = m_i18N.Get(MementoCollection.TitleKey(stage.id));
        m_mementoImage.Sprite = m_assetService.GetMementoSprite(stage.mementoResorce);
    }

    protected override void OnBeforeHide()
    {
        m_audioManager.PostEvent(m_sound);
        m_mementoImage.Node.Rect!.SizeDelta = m_explosionSize;
    }

    protected override void OnAfterHide() => Controller.AfterExplosionAction?.Invoke();
}
