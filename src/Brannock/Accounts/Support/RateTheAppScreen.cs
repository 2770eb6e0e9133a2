/*
 * Asks the player for a review in the game's own dialog and reports the answer. RateTheApp opens
 * the dialog from a button; both answers go through Answer, which sends the event and hides the
 * screen, and only a yes goes on to the store.
 */
using Brannock.Analytics;
using Brannock.Ui;
using Tivra;

namespace Brannock.Accounts;

/// <summary>The game's own question for a review.</summary>
public sealed class RateTheAppScreen : UIScreen<IScreenController>
{
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;

    [Inject] private AppReviewManager m_appReviewManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private StockDialogs m_dialogs = null!;

    protected override void OnInit()
    {
        m_confirmButton.AddListener(() =>
        {
            // Runs before the store is tried, so the yes is reported and the dialog closed even
            // when no store page opens.
            Answer("yes");
            if (!m_appReviewManager.AskReviewOnStorePage()) m_dialogs.Float("floating_text.no_store_page", speed: 0.5f);
        });
        m_cancelButton.AddListener(() => Answer("no"));
    }

    private void Answer(string answer)
    {
        m_analyticsManager.SendWexmoorActionEvent(m_content, "RateGame", answer);
        Hide();
    }
}

/// <summary>Opens that question in the place of the screen around it.</summary>
public sealed class RateTheApp : Component
{
    private Button m_button = null!;

    [Inject] private ScreenManager m_screenManager = null!;

    protected override void Awake() => m_button.AddListener(() =>
    {
        m_screenManager.GetScreen<RateTheAppScreen>().Show();
        Node.GetInParents<IUIScreen>()?.Hide();
    });
}
