/*
 * Shows one letter at a time and turns the page through Move. A letter not yet collected is first
 * confirmed with the manager, and the page turns when OnMessageRequestResponseSignal brings a
 * success; m_isWaiting spans that time. A letter with currencies or baskets then leaves the list
 * and the screen closes, and MessageGiftFeedback plays the gifts and may open the inbox again.
 * Other letters stay in the list as collected, so one can page back to them.
 */
using Brannock.Analytics;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Accounts;

public sealed record MessageGiftScreenController(int StarterIndex = 0) : IScreenController;

/// <summary>Pages through the letters. Moving away from one collects it.</summary>
public sealed class MessageGiftScreen : UIScreen<MessageGiftScreenController>
{
    private const string NO_MESSAGES_KEY = "screen.message_gift.no_messages", DEFAULT_TITLE_KEY = "screen.message_gift.default_title";

    private Label m_titleText = null!;
    private Label m_messageText = null!;
    private Label m_pageText = null!;
    private ScrollView m_scroll = null!;
    private Node m_envelope = null!;
    private Node m_giftContainer = null!;
    private MessageGiftRow m_giftContent = null!;
    private LoadingButton m_collectButton = null!;
    private LoadingButton m_leftArrowButton = null!;
    private LoadingButton m_rightArrowButton = null!;
    private Node m_rightArrowImage = null!;
    private Node m_rightButtonText = null!;
    private UIUrlOpenButton m_linkButton = null!;
    private ImageURLView m_imageURLView = null!;
    private string m_collectMessageSound = "";

    [Inject] private IMessageGiftManager m_manager = null!;
    [Inject] private MessageGiftFeedback m_feedback = null!;
    [Inject] private ImageURLDownloader m_imageURLDownloader = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IContent m_content = null!;

    private MessageGiftFrame? m_currentMessage;
    /// <summary>
    /// The transition is 1 or -1, kept from the press until the backend's answer decides whether
    /// the page turns.
    /// </summary>
    private int m_currentMessageIndex, m_lastMessageTransitionValue;
    private bool m_isWaiting;

    private List<MessageGiftFrame> Frames => m_manager.AllMessagesFormatted;
    private LoadingButton[] Buttons => [m_collectButton, m_leftArrowButton, m_rightArrowButton];

    protected override void OnInit()
    {
        m_leftArrowButton.Button.AddListener(() => Move(-1));
        m_rightArrowButton.Button.AddListener(() => Move(1));
        m_collectButton.Button.AddListener(() => Move(1));
        UntilDestroyed(SignalBus.Listen<OnMessageRequestResponseSignal>(OnCollectAnswer));
    }

    protected override void OnBeforeShow()
    {
        // While an answer is awaited the page stays, because OnCollectAnswer takes
        // m_currentMessage for the letter that was confirmed.
        if (!m_isWaiting) Redraw(Controller.StarterIndex);
    }

    protected override void OnRefresh() => OnBeforeShow();

    protected override void OnAfterHide()
    {
        if (m_currentMessage is not null) Report("closeNews");
    }

    /// <summary>
    /// An index outside the list gives a null letter, which is drawn as the empty inbox.
    /// </summary>
    private void Redraw(int index)
    {
        (m_currentMessageIndex, m_currentMessage) = (index, Frames.ElementAtOrDefault(index));
        var message = m_currentMessage?.CurrentMessage;
        m_titleText.Text = string.IsNullOrEmpty(message?.Title) ? m_i18N.Get(DEFAULT_TITLE_KEY) : message.Title;
        // No letter at all shows the text for an empty inbox, while a letter without a text gets
        // an empty label, hidden on the next line.
        m_messageText.Text = message is null ? m_i18N.Get(NO_MESSAGES_KEY) : message.Msg ?? "";
        m_messageText.Node.SetActive(m_messageText.Text.Length > 0);
        m_pageText.Text = Frames.Count > 1 ? $"{index + 1} / {Frames.Count}" : "";
        m_linkButton.SetUrl(message?.ExternalLink ?? "");
        m_linkButton.Node.SetActive(m_linkButton.Url.Length > 0);
        ShowPicture(m_currentMessage);
        ShowGiftsAndButtons();
        m_scroll.VerticalPosition = 1;
    }

    private void ShowPicture(MessageGiftFrame? frame)
    {
        var url = frame?.CurrentMessage.ImageURL ?? "";
        // Comes first for two reasons: a busy downloader would refuse the new picture, and the old
        // one would land on this letter.
        m_imageURLDownloader.ResetDownloadImageDataCoroutine();
        m_imageURLView.Node.SetActive(url.Length > 0);
        m_envelope.SetActive(url.Length == 0);
        // A fetched picture is kept in its own frame, so paging back needs no download. A failed
        // one leaves null there and is tried again at the next visit.
        if (frame?.ImageDownloaded is { } picture) m_imageURLView.SetImage(picture);
        else if (url.Length > 0) m_imageURLView.DownloadAndSetImage(url, sprite => frame!.ImageDownloaded = sprite, null);
    }

    private void ShowGiftsAndButtons()
    {
        var hasGifts = m_currentMessage is { Collected: false, HasGifts: true };
        // Also true for an empty list, where 0 >= -1, so the right button then shows its text
        // instead of the arrow.
        var isLast = m_currentMessageIndex >= Frames.Count - 1;
        m_giftContent.PopulateGifts(hasGifts ? m_currentMessage : null);
        m_giftContainer.SetActive(hasGifts);
        m_collectButton.Node.SetActive(hasGifts);
        m_leftArrowButton.Node.SetActive(m_currentMessageIndex > 0);
        // The collect button takes the place of the right arrow while gifts wait; both call
        // Move(1).
        m_rightArrowButton.Node.SetActive(!hasGifts);
        m_rightArrowImage.SetActive(!isLast);
        m_rightButtonText.SetActive(isLast);
    }

    private void Move(int transition)
    {
        if (m_isWaiting) return;
        if (m_currentMessage is null)
        {
            Hide();
            return;
        }
        Report("viewNews");
        m_lastMessageTransitionValue = transition;
        // Nothing is left to confirm for a collected letter, or for one that a new fetch has
        // dropped from the list.
        if (m_currentMessage.Collected || !Frames.Contains(m_currentMessage))
        {
            Select(m_currentMessageIndex + transition);
            return;
        }
        // Must be set before the manager is called, since OnCollectAnswer ignores a signal that
        // comes while it is false.
        m_isWaiting = true;
        foreach (var button in Buttons.Where(static b => b.Node.ActiveSelf)) button.TryWaitingAnimation(() => !m_isWaiting, 0, null);
        // The position is looked up again, as a fetch can have moved the letter since it was
        // drawn.
        m_manager.ConfirmMessageCollected(Frames.IndexOf(m_currentMessage));
    }

    private void OnCollectAnswer(OnMessageRequestResponseSignal answer)
    {
        if (!m_isWaiting) return;
        m_isWaiting = false;
        foreach (var button in Buttons) button.ResetTweenerCoroutiner();
        // After a failure the same letter stays, with its buttons usable again.
        if (!answer.IsSuccess) return;

        var frame = m_currentMessage!;
        var next = m_currentMessageIndex + m_lastMessageTransitionValue;
        if (frame.HasGifts) m_audioManager.PostEvent(m_collectMessageSound);
        // Plain rewards have nothing to fly or open, so such a letter, like one without gifts,
        // just turns the page.
        if (frame.GachaGift.Count + frame.CurrencyGift.Count == 0)
        {
            Select(next);
            return;
        }
        // The letter behind this one moves up into its place
        Frames.Remove(frame);
        Hide();
        // With five letters and the third collected, index 2, moving right gives 3, clamped to 2,
        // where the fourth now stands; moving left gives 1. From the last, index 4, the result
        // stays 4, behind the four that remain, so the inbox doesn't reopen.
        m_feedback.Play(frame, m_giftContent.Node.Rect!.World.Center, Math.Clamp(next, 0, m_currentMessageIndex));
    }

    /// <summary>
    /// Going past the end closes the inbox, while going below zero stays on the first letter.
    /// </summary>
    private void Select(int index)
    {
        if (index >= Frames.Count) Hide();
        else Redraw(Math.Max(0, index));
    }

    /// <summary>
    /// Needs a current letter; both callers check for one first.
    /// </summary>
    private void Report(string action) =>
        m_analyticsManager.SendWexmoorActionEvent(m_content, action, m_currentMessage!.CurrentMessage.Id ?? "");
}
