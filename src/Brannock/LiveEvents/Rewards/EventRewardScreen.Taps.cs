/*
 * Handles two taps on the event screen: entering the event and buying one more prize. An entry
 * passes the checks of event state, other editions, leaderboard and nickname in that order, and
 * the first that fails answers the player; otherwise Enter calls the controller's callback. For a
 * sale, SetSinkObjects shows the prize and its price, the buy button asks for confirmation, and
 * OnConfirmPurchase compares the balance with the cost before the controller adds the reward.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Cards;
using Brannock.Store;
using Brannock.Ui;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

// The nickname before the entry, and the sale of one more prize
public sealed partial class EventRewardScreen
{
    private string m_event = "";

    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FloatingText.Factory m_floatingFactory = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private StoreGuide m_storeGuide = null!;

    private bool m_downloadingBannedWords;

    /// <summary>
    /// Empty both when no player is loaded and when the player has no name, so either case leads to
    /// the nickname screen.
    /// </summary>
    private string Nickname => m_skelmir.Player.Player?.Nickname ?? "";

    private void OnConfirmButtonClick()
    {
        if (IsBusy || !IsShown || IsHiding) return;
        // The order decides which answer the player gets. Only an edition with a leaderboard needs
        // a nickname. If the filter has no source to download from, the name is checked at once;
        // otherwise CheckNickname waits for the update.
        if (Controller.EventState != EventState.IsHappening) Refuse("floating_text.event_not_available_yet");
        else if (Controller.IsHeldUpByOtherEdition) Refuse("floating_text.event_collect_first");
        else if (!Controller.Event.EventEditionHasLeaderboard()) Enter();
        else if (Nickname.Length == 0) AskForNickname(SetNicknameScreenType.NewNickname);
        else if (!m_skelmir.LanguageFilterController.HasSource) CheckNickname(hasLists: true);
        else
        {
            m_downloadingBannedWords = true;
            m_skelmir.LanguageFilterController.UpdateList(CheckNickname);
        }
    }

    private void CheckNickname(bool hasLists)
    {
        m_downloadingBannedWords = false;
        // The download may end after the screen was closed, and the player must not be taken into
        // the event then.
        if (!IsAlive || !IsShown) return;
        if (!hasLists) Controller.OnCheckNickNameFailure();
        else if (m_skelmir.LanguageFilterController.IsWordBanned(Nickname)) AskForNickname(SetNicknameScreenType.InvalidatedNickname);
        else Enter();
    }

    private void Enter()
    {
        m_audioManager.PostEvent(m_event);
        Controller.ConfirmCallback?.Invoke();
    }

    private void Refuse(string textKey)
    {
        m_floatingFactory.Create(new FloatingData(m_i18N.Get(textKey)));
        m_audioManager.PlayLockedSound();
    }

    private void AskForNickname(SetNicknameScreenType reason) =>
        m_screenManager.GetScreen<SetNicknameScreen>().Show(new SetNicknameScreenController(reason));

    private void SetSinkObjects()
    {
        // No milestone for sale and a milestone without a reward both give null, which hides the
        // whole offer.
        var prize = Controller.FindMilestoneForSale() is { } milestone ? Controller.MilestoneRewards[milestone] : null;
        m_nextMilestoneContainer.SetActive(prize is not null);
        if (prize is not { } forSale) return;
        m_nextMilestoneCardView.SetData(Controller.GetCardViewData(forSale.currencyId, forSale.currencyAmount, isReached: false));
        // Outside the main game the prize stays visible but can't be bought.
        m_buyNextMilestoneButton.Node.SetActive(Controller.IsInMainGame);
        m_buyNextMilestoneCurrencyAmountText.Text = Controller.NextMilestoneCost.ToString(CultureInfo.CurrentCulture);
    }

    private void OnBuyNextMilestoneButtonClick()
    {
        // Looked up anew at the tap, and then held by the confirmation, so the milestone bought is
        // the one the dialog showed. The price is read from the label, so both show the same
        // amount.
        if (Controller.FindMilestoneForSale() is not { } milestone) return;
        var (prize, price) = (Controller.MilestoneRewards[milestone]!.Value, m_buyNextMilestoneCurrencyAmountText.Text);
        m_screenManager.GetScreen<GenericRewardScreen>().Show(new GenericRewardScreenController(
            [new(prize.currencyId, prize.currencyAmount)], m_i18N.Get("screen.confirm_purchase.title"),
            m_i18N.Get("screen.event_rewards.confirm_purchase.description", price), () => OnConfirmPurchase(milestone), static () => { },
            explodeOnHide: false, TivraExtensions.HARD_CURRENCY_ID, price));
    }

    private void OnConfirmPurchase(int milestone)
    {
        // Checked only at confirmation, against the balance of that moment. An exact amount is
        // enough: 50 covers a cost of 50. With less, the store guide opens and no reward is added.
        if (m_currencyManager.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID) < Controller.NextMilestoneCost)
        {
            m_storeGuide.ShowShortage(TivraExtensions.HARD_CURRENCY_ID);
            return;
        }
        // The reward is added before the refresh, so the refresh meets the controller's new state.
        Controller.AddNextMilestoneReward(milestone);
        OnRefresh();
    }
}
