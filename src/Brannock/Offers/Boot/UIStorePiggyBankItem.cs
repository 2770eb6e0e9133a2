/*
 * Draws the piggy bank's entry in the market from two sources: the level comes from the store
 * item's reward, the amount held and the extras from PiggyBankManager. RefreshRequirement shows
 * how full it is, RefreshReward shows the target and the extras. A press on the buy button leads
 * to the info screen, a question or the purchase itself, depending on how much is held and whether
 * more can come.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>The piggy bank in the market: how full it is, what comes with it, and the button that empties it.</summary>
public sealed class UIStorePiggyBankItem : UIStoreItem
{
    private const string PIGGY_BANK_CONFIRM_PURCHASE_TITLE = "screen.store.piggy_bank.confirm_purchase.title";
    private const string PIGGY_BANK_CONFIRM_PURCHASE_BODY = "screen.store.piggy_bank.confirm_purchase.description";

    private Slider m_piggyBankProgress = null!;
    private Label m_piggyBankProgressText = null!, m_piggyBankLevelText = null!, m_piggyBankHint = null!, m_targetText = null!;
    private Button m_infoButton = null!;
    private Picture m_piggyBankImage = null!;
    private Node m_rewardItemsSmall = null!;

    [Inject] private PiggyBankManager m_manager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;

    /// <summary>
    /// The cast throws for any other kind of reward, so this item may be set up only with products
    /// of the piggy bank.
    /// </summary>
    private StoreItemPiggyBankReward Reward => (StoreItemPiggyBankReward)StoreItem.Reward;
    private double Target => Reward.PiggyBankLevel.amount;

    protected override void Awake()
    {
        base.Awake();
        m_infoButton.AddListener(OnInfoButtonClick);
    }

    protected override void RefreshRequirement()
    {
        base.RefreshRequirement();
        // Held over target drives the bar, the picture and the button. With a target of 100,
        // holding 30 gives picture 1 and yellow, 50 gives picture 2 and yellow, 100 gives picture
        // 3 and green, and 0 gives picture 1 and grey.
        var (held, progress) = (m_manager.CurrentAmount, m_manager.CurrentAmount / Target);
        m_piggyBankLevelText.Text = m_manager.PiggyBank!.currentLevel.ToString(CultureInfo.CurrentCulture);
        m_piggyBankHint.Text = I18N.Get(m_manager.CanGetMore ? "screen.store.piggy_bank_hint" : "screen.store.piggy_bank_hint_last");
        m_piggyBankProgress.Value = (float)progress;
        // The held amount can be a fraction and is rounded down, as it is when paid out: 99.7 of
        // 100 reads as 99.
        m_piggyBankProgressText.Text = $"{held.ToDisplayableStringFloor()} / {Target.ToDisplayableString()}";
        m_piggyBankImage.Sprite = AssetService.GetStoreItemSprite($"piggy_bank_{(progress < 0.5 ? 1 : progress < 1 ? 2 : 3)}");
        var color = progress >= 1 ? "green" : progress > 0 ? "yellow" : "grey";
        // The normal and the pressed sprite are built from the same colour name and must change
        // together, or the button would switch colour under the finger.
        BuyButton.Node.Need<Picture>().Sprite = AssetService.GetButtonSprite(color);
        BuyButton.Pressed = AssetService.GetButtonSprite($"{color}_pressed");
    }

    protected override void RefreshReward()
    {
        m_targetText.Text = I18N.Get("screen.store.piggy_bank.up_to", Target.ToDisplayableString());
        // The parent is switched rather than the label, so whatever surrounds the text goes with
        // it. Once no goal is left, the promise of a higher amount is hidden.
        m_targetText.Node.Parent!.SetActive(Target > 0 && m_manager.CanGetMore);
        var extras = MergeExtraRewards();
        // The slots are fixed children of the layout. With 2 extras and 4 slots the last two are
        // hidden; extras beyond the number of slots are not drawn.
        foreach (var (place, item) in m_rewardItemsSmall.Children.Index())
        {
            item.SetActive(place < extras.Length);
            if (place >= extras.Length) continue;
            item.Need<Picture>("ItemIcon").Sprite = IconOf(extras[place].Currency);
            item.Need<Label>("ItemAmount").Text = $"x{extras[place].Amount.ToDisplayableString()}";
        }
    }

    /// <summary>An empty bank explains itself; one that can still fill asks first.</summary>
    protected override void ShowConfirmPurchaseScreen()
    {
        // The order matters: an empty bank must be caught first, since it would otherwise reach
        // the purchase directly when no goal is left. The question is asked only when waiting
        // could still bring more.
        if (m_manager.CurrentAmount <= 0) OnInfoButtonClick();
        else if (m_manager.IsFull || !m_manager.CanGetMore) ConfirmPurchase();
        else ScreenManager.Ask(
            new(ConfirmPurchase, static () => { }, PIGGY_BANK_CONFIRM_PURCHASE_TITLE, PIGGY_BANK_CONFIRM_PURCHASE_BODY));
    }

    /// <summary>The pack screen lets the contents fly when it closes.</summary>
    protected override void OnBought(StoreItem item) => AudioManager.PostEvent("Play_piggy_open");

    /// <summary>
    /// A currency counts as a card when it has a rarity other than the null one. This decides both
    /// how extras are grouped and which icon they get.
    /// </summary>
    private static bool IsCard(ICurrency currency) => currency.rarityData is { id: not TivraExtensions.TAG_RARITY_NULL };

    private void OnInfoButtonClick() => ScreenManager.GetScreen<PiggyBankInfoScreen>().Show();

    /// <summary>Cards of one rarity count as one entry; the rarest comes first.</summary>
    private Extra[] MergeExtraRewards() =>
    [
        .. m_manager.ExtraRewards.Select(extra => new Extra(m_currencyManager.GetCurrency(extra.currencyId)!, extra.currencyAmount))
            .GroupBy(static extra => IsCard(extra.Currency) ? extra.Currency.rarityData!.id : extra.Currency.staticDataId)
            .Select(static same => same.First() with { Amount = same.Sum(static extra => extra.Amount) })
            .OrderByDescending(static entry => entry.Currency.rarityData.GetPriorityId()),
    ];

    private Sprite? IconOf(ICurrency currency)
    {
        // A card shows the icon of its rarity, not its own face, because one entry may stand for
        // several cards. An id such as "rarity_x" becomes "icon_goal_card_x".
        if (IsCard(currency)) return AssetService.GetIcon(currency.rarityData!.id.Replace("rarity_", "icon_goal_card_",
            StringComparison.Ordinal));
        return currency.currencyData is CorvaneTimeSkipCurrencyData skip
            ? AssetService.GetStoreItemSprite($"{skip.resource}_icon")
            : AssetService.GetCurrencySprite(currency.currencyData);
    }

    /// <summary>
    /// After merging, Amount is the sum of the group and Currency is its first member, so for cards
    /// only the rarity of Currency holds for the whole entry.
    /// </summary>
    private sealed record Extra(ICurrency Currency, double Amount);
}
