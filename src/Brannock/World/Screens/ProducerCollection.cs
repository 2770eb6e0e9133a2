/*
 * Holds what the lists of collectors and businesses share. A subclass finds the card of each
 * producer with CardOf, skips those that give null, and adds the rest with AddItem. Refresh works
 * on the items added so far and creates none, so the setup has to come first.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A part of the list of all that earns.</summary>
public abstract class ProducerCollection : UIBaseCollection<UpgradeableBaseCollectorItem>
{
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UpgradeableBaseCollectorItem.Factory m_upgradeableItemFactory = null!;
    [Inject] protected IContent Content { get; set; } = null!;

    public void Refresh()
    {
        foreach (var item in m_items) item.OnUpdate();
        // Counted anew each time, as cards may have been obtained since the last call.
        ShowRatio(m_items.Count(static i => i.UpgradeableCurrency.obtained));
    }

    /// <summary>
    /// The producer may be null: a card can be listed while its business doesn't stand in the
    /// stage.
    /// </summary>
    protected void AddItem(IUpgradeableCurrency card, IBaseCollectorEntity? producer, Node container)
    {
        var item = m_upgradeableItemFactory.Create(container);
        item.Setup(card, producer);
        m_items.Add(item);
    }

    /// <summary>Null when it has none, or one of another content.</summary>
    protected IUpgradeableCurrency? CardOf(IBaseCollectorData producer) =>
        producer.GetUpgradeableCurrencyId() is { Length: > 0 } id && m_currencyManager.GetCurrency<IUpgradeableCurrency>(id) is { } card
        && card.currencyData is CorvaneUpgradeableCurrencyData data && (!data.isContentSpecific || data.contentId == Content.contentData.id)
            ? card : null;
}
