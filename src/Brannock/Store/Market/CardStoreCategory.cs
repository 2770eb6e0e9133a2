/*
 * Adds a countdown and a video button to the shelf's cards. Refresh lets the base update the
 * widgets first, then sets the texts and shows the button only while the stall allows it. A
 * watched video restocks the stall and refreshes at once, without waiting for the market's next
 * round.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>The shelf of single cards, with the time until new ones come and the video that brings them sooner.</summary>
public sealed class CardStoreCategory : StoreShelf
{
    private const string PLACEMENT = "refresh_card_ad";

    private Label m_refreshTimeText = null!;
    private LoadingButton m_refreshButton = null!;
    private Label m_refreshTitle = null!;

    [Inject] private CardStall m_cardStall = null!;
    [Inject] private RewardedVideo m_video = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private SignalBus m_signalBus = null!;

    /// <summary>
    /// UIStoreScreen.Prepare passes over such sections, so the cards aren't drawn behind the
    /// loading screen.
    /// </summary>
    public override bool IsDrawn => true;

    protected override IEnumerable<StoreItem> AllItems => StoreManager.ActiveStore.Items;

    public override bool Refresh()
    {
        // Without cards the market hides this section, so the texts needn't be updated.
        if (!base.Refresh()) return false;
        m_refreshTimeText.Text = m_i18N.Get("screen.store.new_cards_in", ((double)m_cardStall.RemainingTime).ToDisplayableDateTime());
        m_refreshButton.Node.SetActive(m_cardStall.CanRefreshByVideo);
        m_refreshTitle.Text = m_i18N.Get(m_video.CanSkip ? "button.skip_ad" : "screen.store.new_cards_now");
        return true;
    }

    protected override void Awake() => m_refreshButton.Button.AddListener(() => m_video.Watch(m_refreshButton, PLACEMENT, OnVideoWatched));

    protected override void OnDisable() => m_refreshButton.ResetTweenerCoroutiner();

    private void OnVideoWatched()
    {
        // Asked again, since the stall's state can change while the video plays.
        if (!m_cardStall.CanRefreshByVideo) return;
        m_cardStall.RefreshByVideo();
        m_signalBus.Fire(new OnCardRefreshButtonUsedSignal());
        m_audioManager.PostEvent("Play_card_reroll");
        Refresh();
    }
}
