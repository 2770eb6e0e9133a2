/*
 * Adds a use button, the number held and the current payout to the base widget. Each refresh sets
 * the button either to Use or to Explain, which tells the player what is missing.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>A time skip: what it would pay now, how many are in the pocket, and the button that uses one.</summary>
public sealed class UIStoreTimeSkipItem : UIStoreItem
{
    private Node m_pocket = null!;
    private Label m_pocketText = null!;
    private Picture m_payoutIcon = null!;
    private Label m_payoutText = null!;
    private MultiColorButton m_useButton = null!;

    [Inject] private TimeSkipService m_timeSkipService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;

    public CorvaneTimeSkipCurrency TimeSkipCurrency => ((StoreItemTimeSkipReward)StoreItem.Reward).TimeSkipCurrency;

    /// <summary>
    /// Worked out for one skip at each read, because the payout changes over time.
    /// </summary>
    private double Payout => StoreItem.Reward.GetIdleCurrencyForTimeSkip(1);

    public override void Setup(StoreItem storeItem)
    {
        // Listener and icon are in place before base.Setup, whose refresh then picks the button's
        // state.
        m_useButton.SetListener(Use);
        m_payoutIcon.Sprite = AssetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
        base.Setup(storeItem);
    }

    protected override void RefreshReward()
    {
        base.RefreshReward();
        var held = TimeSkipCurrency.Get();
        m_pocket.SetActive(held > 0);
        m_pocketText.Text = $"x{held}";
        m_payoutText.Text = Payout.ToDisplayableString();
        if (held >= 1 && Payout > 0) m_useButton.SetBase();
        else m_useButton.SetDisabled(Explain);
    }

    private void Use()
    {
        // TryUse can still refuse, as the button's state is only as fresh as the last refresh. The
        // second half of a double click ends without a message.
        if (TakeClick() && !m_timeSkipService.TryUse(TimeSkipCurrency)) Explain();
    }

    private void Explain()
    {
        AudioManager.PlayLockedSound();
        // The payout is checked first: at 0 the message is about automation, even if no skip is
        // held either.
        m_floatingText.Create(new FloatingData(I18N.Get(Payout > 0 ? "floating_text.no_time_skip" : "floating_text.nothing_automated")));
    }
}
