/*
 * Binds each button of the page to an effect, most of them after a real gain of currency. The
 * names in Awake must match the nodes of the layout.
 */
using Brannock.Ui;
using Tivra;

namespace Brannock.Debug;

/// <summary>Currencies that fly to their counters, and messages that float.</summary>
public sealed class CoinsPage : Component
{
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private FloatingTextService m_floatingTextService = null!;

    protected override void Awake()
    {
        foreach (var (name, currencyId, amount) in ((string, string, double)[])
            [("CoinsButton", "idle_currency", 1234.5), ("ButtonsButton", "soft_currency", 30), ("PearlsButton", "hard_currency", 3),
                ("CardButton", "generator_card_kettle_cart", 5)])
        {
            // Button, id and amount are new variables in each round, so each listener keeps its
            // own.
            var button = Node.Need<Button>(name);
            button.AddListener(() =>
            {
                m_currencyManager.AddCurrencyAmount(currencyId, amount);
                // The starting point is read at the click, not when the listener is bound, so it
                // is right even if the button has moved since.
                m_explosionService.DoCurrencyExplosion(currencyId, button.Node.Rect!.World.Center, amount, fromWorldPosition: false);
            });
        }
        Node.Need<Button>("TextButton").AddListener(() => m_floatingText.Create(new FloatingData("Not enough Coins yet.")));
        Node.Need<Button>("RewardsButton").AddListener(() =>
        {
            foreach (var (currencyId, amount) in ((string, double)[])[("soft_currency", 12.2), ("hard_currency", 2),
                ("idle_currency", 5000)])
            {
                m_currencyManager.AddCurrencyAmount(currencyId, amount);
                // The balance has already grown here; only the feedback is delayed, by the same
                // half second for all three currencies.
                m_floatingTextService.DoFloatingFeedback(new FloatingData(currencyId, amount, isToExplode: true), delayToBegin: 0.5f);
            }
        });
    }
}
