/*
 * Extends the upgrade screen for collectors, which have two states. Until the collector is bought,
 * the unlock part shows the price, the savings and the button to buy it; afterwards the level part
 * takes its place. ShowCard looks up the collector for the card and keeps it in m_collectorEntity,
 * which the bonus lines and the purchase rely on. The purchase closes all screens, returns to the
 * town and moves the camera to the collector's panel if there is one.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows a collector. A new one is bought here, later its card is raised.</summary>
public sealed class UpgradeCollectorScreen : UpgradeBaseCollectorScreen
{
    private const string UNLOCKED_COLLECTOR_TEXT_KEY = "screen.upgrade_collector.unlocked_collector_feedback";
    private const string UPGRADE_COLLECTOR_KEY = "floating_text.upgrade_collector_feedback";
    private const string NOT_ENOUGH_CURRENCY_TEXT_KEY = "screen.upgrade_collector.not_enough_currency";
    private const string UNLOCK_COLLECTOR_TEXT_KEY = "screen.upgrade_collector.unlock_collector";
    private const string UNLOCK_PROGRESS_TEXT_KEY = "screen.upgrade_collector.unlock_progress";
    private const string SAVED_KEY = "screen.upgrade_collector.saved", FIRST_ROUND_KEY = "screen.upgrade_collector.first_round";
    private const string CYCLE_KEY = "screen.upgrade_generator.cycle", FIRST_CYCLE_KEY = "screen.upgrade_collector.first_cycle";

    /// <summary>A shorter cycle, in milliseconds, is none of the collector's own.</summary>
    private const long SHORTEST_DURATION = 10;
    private const float CAMERA_OFFSET = 0.1f;

    private Picture m_collectorPreviewImage = null!;
    private Label m_loreText = null!;
    private Picture m_payoutIcon = null!;
    private Label m_payoutLabel = null!;
    private Label m_durationTitle = null!;
    private Label m_firstRoundText = null!;
    private Label m_savedTitle = null!;
    private Label m_durationLabel = null!;
    private RemainingTime m_remainingTime = null!;
    /// <summary>Shown only once the collector is bought.</summary>
    private Node m_levelContainer = null!;
    private Node m_unlockContainer = null!;
    private MultiColorButton m_unlockButton = null!;
    private Label m_unlockButtonText = null!;
    private Picture m_unlockButtonCurrencyIcon = null!;
    private Label m_unlockButtonCurrencyPriceText = null!;
    private UIProgressBar m_unlockProgress = null!;
    private string m_unlockButtonAudio = "";
    private float m_feedbackCameraSpeed = 1;

    [Inject] private IContent m_content = null!;
    [Inject] private TamselCamera m_camera = null!;
    [Inject] private CollectorPictures m_pictures = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;

    private ICollectorEntity m_collectorEntity = null!;

    public MultiColorButton UnlockButton => m_unlockButton;

    protected override void OnInit()
    {
        base.OnInit();
        m_unlockButton.SetListener(OnUnlockButtonClick);
    }

    protected override void ShowCard(IUpgradeableCurrency card)
    {
        // Set before the base call, because that one creates the bonus lines and ShowBonus already
        // reads the field. The card must belong to a collector of this content.
        var collector = m_collectorEntity = m_content.FindCollectorEntityByUpgradeableCurrency(card)!;
        base.ShowCard(card);
        m_collectorPreviewImage.Sprite = AssetService.GetUnlockedAvatar(AssetService.GetResourceFromCurrencyData(card.currencyData));
        m_loreText.Node.SetActive(I18N.HasCollectorLore(card.currencyData));
        // The active state set just above tells whether there is any lore, so no text is looked up
        // for a collector without it.
        if (m_loreText.Node.ActiveSelf) m_loreText.Text = I18N.GetCollectorLore(card.currencyData);
        m_payoutIcon.Sprite = m_pictures.GetCollectorPayoutIcon(collector);
        m_payoutLabel.Text = collector.payout.ToDisplayableStringFloor();
        // Before the purchase its duration is that of the short first round; the usual one is shown instead
        var hasOwnDuration = collector.IsBought() && collector.duration > SHORTEST_DURATION;
        // The limit itself does not count: a bought collector with 10 ms still shows the base
        // duration, one with 11 ms its own.
        double duration = hasOwnDuration ? collector.duration : collector.collectorBalanceData.baseDuration;
        m_durationLabel.Text = duration.ToDisplayableDateTime();
        // The title for the first cycle needs a collector that is bought, has its own duration and
        // has never collected. One not yet bought gets the usual title, to match the base duration
        // shown.
        m_durationTitle.Text = I18N.Get(hasOwnDuration && !collector.collectorEntitySavedData.hasCollected ? FIRST_CYCLE_KEY : CYCLE_KEY);
        m_remainingTime.Show(collector);
        m_levelContainer.SetActive(collector.IsBought());
        m_unlockContainer.SetActive(!collector.IsBought());
        if (!collector.IsBought()) SetUnlockProgress(collector);
    }

    protected override void ShowBonus(GeneratorBonusItem line, IModifierData bonus)
    {
        base.ShowBonus(line, bonus);
        // Only a bonus on the payout concerns the currency that this collector yields, so other
        // lines keep the icon the base gave them.
        if (bonus.modifierCategoryData is CollectorPayoutModifierCategoryData) line.SetCurrencyIcon(m_collectorEntity);
    }

    protected override void OnUpgraded() => FloatingText.Create(new FloatingData(I18N.Get(UPGRADE_COLLECTOR_KEY)));

    private void SetUnlockProgress(ICollectorEntity collector)
    {
        // The currency named in the balance data must exist, as it is used without a check.
        var (currency, price) = (CurrencyManager.GetCurrency(collector.collectorBalanceData.buyCurrencyId)!, collector.costToBuy);
        var saved = CurrencyManager.GetCurrencyAmount(currency.staticDataId);
        m_unlockButtonCurrencyIcon.Sprite = AssetService.GetCurrencySprite(currency.currencyData);
        m_unlockButtonCurrencyPriceText.Text = price.ToDisplayableString();
        m_firstRoundText.Text = I18N.Get(FIRST_ROUND_KEY, ((double)collector.collectorBalanceData.initialDuration).ToLongDateTime());
        m_savedTitle.Text = I18N.Get(SAVED_KEY, I18N.GetCurrencyName(currency.currencyData));
        // Capped at a full bar: 250 of 1000 gives 0.25, and 1500 of 1000 gives 1. The text below
        // is not capped and shows the whole savings.
        m_unlockProgress.SetValue((float)Math.Min(saved / price, 1));
        m_unlockProgress.SetText($"{saved.ToDisplayableStringFloor()}/{price.ToDisplayableString()}");
        m_unlockButtonText.Text = I18N.Get(collector.CanBuy() ? UNLOCK_COLLECTOR_TEXT_KEY : UNLOCK_PROGRESS_TEXT_KEY);
        // CanBuy decides, not the bar. The disabled button still answers a tap, with a message and
        // the locked sound.
        if (collector.CanBuy()) m_unlockButton.SetBase();
        else m_unlockButton.SetDisabled(ShowNotEnoughCurrencyFloatingText);
    }

    private void ShowNotEnoughCurrencyFloatingText()
    {
        FloatingText.Create(new FloatingData(I18N.Get(NOT_ENOUGH_CURRENCY_TEXT_KEY)));
        AudioManager.PlayLockedSound();
    }

    private void OnUnlockButtonClick()
    {
        // The button was set when the card was last drawn, so the condition is checked again at
        // the tap, before anything is spent.
        if (!m_collectorEntity.CanBuy()) return;
        m_collectorEntity.Buy();
        // Adding 0 marks the card as obtained
        Card.Add(0);
        AudioManager.PostEvent(m_unlockButtonAudio);
        // The screens close before the camera moves, so that the move can be seen in the town.
        ScreenManager.HideAllScreens();
        MenuBottomHud.SetButtonSelected(MenuButtonTypes.HOME);
        // A collector may have no panel; the camera then stays where it is, and the message below
        // appears all the same.
        if (m_generatorPanelManager.CollectorPanels.GetValueOrDefault(m_collectorEntity.collectorData.id) is { } panel)
            m_camera.MoveToObject(panel.Node, CAMERA_OFFSET, m_feedbackCameraSpeed);
        FloatingText.Create(new FloatingData(I18N.Get(UNLOCKED_COLLECTOR_TEXT_KEY)));
    }
}
