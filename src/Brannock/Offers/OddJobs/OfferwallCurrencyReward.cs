/*
 * Polls the offerwall for earned currency, shows the amount that waits, and moves it into the
 * wallet once the player accepts. The manager holds the amount: Poll has it look for more, a
 * signal brings a new figure to ShowAmount, and OnClick opens a reward screen that is given Accept
 * as its callback. Nothing is paid before Accept runs.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Shows the hard currency that waits from the offerwall and pays it. It goes on asking for more while it is hidden.</summary>
public sealed class OfferwallCurrencyReward : Component
{
    private Button m_collectButton = null!;
    private Label m_amountText = null!;

    [Inject] private IOfferwallManager m_offerwallManager = null!;
    [Inject] private IOfferwallService m_service = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private RewardScreenController.Factory m_rewardFactory = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private ISettingsReader m_settings = null!;

    private Routine? m_polling;

    protected override void Awake()
    {
        m_collectButton.AddListener(OnClick);
        UntilDestroyed(m_signalBus.Listen<OfferwallRewardSignal>(waiting => ShowAmount(waiting.Amount)));
        // Started after the listener is in place, since Poll checks before its first wait. It runs
        // on Coroutiner, so hiding this node does not end it and OnDestroy has to.
        m_polling = Coroutiner.DoCoroutine(Poll(m_settings.Get("offerwall_request_time", 60f)));
        ShowAmount(m_offerwallManager.GetPendingCurrency());
    }

    protected override void OnDestroy() => m_polling?.Stop();

    private IEnumerator Poll(float seconds)
    {
        while (true)
        {
            m_offerwallManager.CheckEarnedCurrency();
            yield return Wait.Seconds(seconds);
        }
    }

    private void ShowAmount(int amount)
    {
        m_amountText.Text = $"x{amount}";
        Node.SetActive(amount > 0);
    }

    private void OnClick()
    {
        var amount = m_offerwallManager.GetPendingCurrency();
        if (amount <= 0) return;
        m_screenManager.GetScreen<RewardScreen>().Show(m_rewardFactory.Create(new(
            Accept, "screen.generic.offerwall_reward_title", "screen.generic.offerwall_reward_description",
            m_currencyService.HardCurrency!.currencyData, amount, "button.awesome")));
    }

    private void Accept()
    {
        // Read again, as more may have come in since the click: 20 shown and 5 added pays 25. It
        // must be read before the next line sets it to 0, and clearing it ahead of the payment
        // leaves nothing for a repeated call to pay.
        var (currencyId, amount) = (m_currencyService.HardCurrency!.staticDataId, m_offerwallManager.GetPendingCurrency());
        m_offerwallManager.SetPendingCurrency(0);
        m_wallet.Give([new(currencyId, amount)], new(AnalyticsItemType.Advertise, OfferwallManager.PLACEMENT_NAME));
        m_signalBus.Fire(new OnOfferwallRewardAcceptedSignal(currencyId, amount, OfferwallManager.PLACEMENT_NAME, m_service.Provider));
        var middle = m_screenManager.GetScreen<RewardScreen>().Node.Rect!.World.Center;
        m_explosionService.DoCurrencyExplosion(currencyId, middle, amount, fromWorldPosition: false);
        ShowAmount(0);
    }
}
