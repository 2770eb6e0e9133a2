/*
 * Shows a card about a random business of the latest stage and runs a five-second bar that plays
 * the part of a video. The owner shows the card and then calls Play; until then the bar stands at
 * zero. Update counts the time, reports the end through OnEnded and hides the card, which reports
 * OnClosed.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <param name="OnClosed">Called however the card goes, also with its town.</param>
public sealed record PracticeVideoScreenController(Func<bool> IsPaused, Action OnEnded, Action OnClosed) : IScreenController;

/// <summary>The practice video: a business of the stage with its joke, and a bar that runs for five seconds.</summary>
public sealed class PracticeVideoScreen : UIScreen<PracticeVideoScreenController>
{
    private const float SECONDS = 5;

    private Picture m_businessPicture = null!;
    private Label m_businessText = null!;
    private Label m_jokeText = null!;
    private Slider m_progress = null!;
    private Label m_progressText = null!;

    [Inject] private IContent m_content = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private bool m_isPlaying;
    private float m_played;

    /// <summary>
    /// Must come after Show, because OnBeforeShow sets the flag back to false.
    /// </summary>
    public void Play() => m_isPlaying = true;

    protected override void OnBeforeShow()
    {
        (m_isPlaying, m_played) = (false, 0);
        var businessIds = m_content.latestStage.stageData.generatorEntityIds;
        var business = m_staticDataManager.GetData<IGeneratorEntityData>(businessIds[RandomSeed.dice.Next(businessIds.Length)])!;
        var cardId = m_staticDataManager.GetData<IGeneratorData>(business.generatorDataId)!.GetUpgradeableCurrencyId()!;
        var card = m_currencyManager.GetCurrency(cardId)!.currencyData;
        m_businessPicture.Sprite = m_assetService.GetCurrencySprite(card);
        m_businessText.Text = m_i18N.GetCurrencyName(card);
        m_jokeText.Text = m_i18N.GetCurrencyDescription(card);
        ShowProgress();
    }

    protected override void OnBeforeHide()
    {
        m_isPlaying = false;
        Controller.OnClosed();
    }

    protected override void OnDestroy()
    {
        // A card destroyed while shown may not pass through OnBeforeHide, so its owner is told
        // here. PracticeVideos ignores a second call.
        if (IsShown) Controller.OnClosed();
    }

    protected override void Update()
    {
        if (!m_isPlaying || Controller.IsPaused()) return;
        // Capped at the full length, so that a long frame can't push the bar past its end.
        m_played = MathF.Min(SECONDS, m_played + Time.Delta);
        ShowProgress();
        if (m_played < SECONDS) return;
        // Cleared before the callback, so the end is reported once per showing.
        m_isPlaying = false;
        // The end is told before Hide, because hiding calls OnClosed and the reward has to come
        // before the close.
        Loop.Guard(Controller, static video => video.OnEnded());
        Hide();
    }

    private void ShowProgress()
    {
        m_progress.Value = m_played / SECONDS;
        // Rounded up: after 1.2 seconds 3.8 are left and it reads 4s, and 0s appears only at the
        // very end.
        m_progressText.Text = $"{MathF.Ceiling(SECONDS - m_played)}s";
    }
}
