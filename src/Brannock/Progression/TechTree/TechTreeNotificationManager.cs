/*
 * Keeps the number on the Almanac's tab up to date. Start subscribes to changes of the ascension
 * currency and to upgrades and resets of pages, and each event makes Refresh count the inviting
 * pages anew, so no running total can drift.
 */
using System.Globalization;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Progression;

/// <summary>The badge of the Almanac's tab: how many pages invite the player.</summary>
public sealed class TechTreeNotificationManager : Component
{
    private Node m_techTreeNotificationBox = null!;
    private Label m_techTreeNotificationBoxText = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private NodeItemInfo m_nodeItemInfo = null!;

    protected override void Start()
    {
        UntilDestroyed(m_eventManager.Listen<CurrencyChangedEvent>(_ => Refresh(), m_currencyService.AscensionCurrency));
        // The Sunbeams change before the level does
        UntilDestroyed(m_eventManager.Listen<UpgradeNodePlayerEvent>(_ => Refresh()));
        UntilDestroyed(m_eventManager.Listen<ResetNodePlayerEvent>(_ => Refresh()));
        // Shows the right number at once, before a first event arrives.
        Refresh();
    }

    private void Refresh()
    {
        // Pages whose business is away are left out, even if they can be bought.
        var count = m_nodeManager.Nodes.Values.Count(m_nodeItemInfo.IsInviting);
        m_techTreeNotificationBox.SetActive(count > 0);
        m_techTreeNotificationBoxText.Text = count.ToString(CultureInfo.CurrentCulture);
    }
}
