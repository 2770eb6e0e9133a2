/*
 * Carries level changes of the Almanac as reusable events. Initialize fills an event with its page
 * and numbers before it is dispatched, and Apply then moves the currency and changes the saved
 * level. Node sends the upgrade and the reset of a single page. ResetAllNodesEvent stands apart:
 * it takes the hard currency and only reports the refunded Sunbeams, which the resets of the
 * single pages pay out.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>A page changed its level. Producers hear it as a changed modifier.</summary>
public abstract class NodePlayerEvent(ICurrencyManager currencyManager, Type type)
    : ModifierIndexChangedEvent(type, typeof(ModifierIndexChangedEvent)), IPlayerStateEvent
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected INode _node = null!;

    public INode node => _node;

    public abstract void Apply();

    /// <summary>
    /// Lets go of the page, so a listener must not read it from an event that has gone back to the
    /// pool.
    /// </summary>
    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _node = null!;
    }

    protected void Initialize(INode changed, int previous, int next)
    {
        _node = changed;
        (previousIndex, newIndex) = (previous, next);
        entity = changed;
    }
}

/// <summary>Pays for the next level, then raises it.</summary>
public class UpgradeNodePlayerEvent(ICurrencyManager currencyManager) : NodePlayerEvent(currencyManager, typeof(UpgradeNodePlayerEvent))
{
    /// <summary>
    /// Both numbers are taken before Apply raises the level: a page at level 2 reports 2 and 3.
    /// </summary>
    public void Initialize(INode nodeType) => Initialize(nodeType, nodeType.CurrentLevel, nodeType.CurrentLevel + 1);

    public override void Apply()
    {
        // Must come before the level rises, because the price is looked up by the current level.
        // Afterwards it would be that of the following level, or the unaffordable one at the
        // maximum.
        _currencyManager.RemoveCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, node.GetCurrentCost());
        node.IncrementNodeLevel();
    }
}

/// <summary>Gives back what the page has cost.</summary>
public class ResetNodePlayerEvent(ICurrencyManager currencyManager) : NodePlayerEvent(currencyManager, typeof(ResetNodePlayerEvent))
{
    private INodeSavedData? m_nodeSavedData;
    private double m_refundAscensionCurrency;

    public void Initialize(INode nodeType, INodeSavedData nodeSavedData, double refundAscensionCurrency)
    {
        Initialize(nodeType, 0, 0);
        (m_nodeSavedData, m_refundAscensionCurrency) = (nodeSavedData, refundAscensionCurrency);
    }

    public override void Apply()
    {
        // A page without a level has nothing to give back, so no Sunbeams are paid for it.
        if (node.CurrentLevel <= 0) return;
        _currencyManager.AddCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, m_refundAscensionCurrency);
        if (m_nodeSavedData is null) Log.Error("[ResetNodePlayerEvent] NodeSavedData is null");
        else m_nodeSavedData.Reset();
    }
}

/// <summary>The price of starting the Almanac afresh.</summary>
public class ResetAllNodesEvent(ICurrencyManager currencyManager) : PlayerStateEvent(typeof(ResetAllNodesEvent))
{
    public int HCCost { get; private set; }
    public int AscensionRefunded { get; private set; }

    public void Initialize(int hcCost, int ascensionRefunded) => (HCCost, AscensionRefunded) = (hcCost, ascensionRefunded);

    public override void Apply() => currencyManager.RemoveCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, HCCost);

    public override void OnReturnToPool() => (HCCost, AscensionRefunded) = (0, 0);
}
