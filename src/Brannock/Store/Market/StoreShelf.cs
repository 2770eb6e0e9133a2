/*
 * Filters the active store's items by Categories and keeps one widget for each in m_items, in the
 * same order. Refresh updates the widgets in place while the ids match, and otherwise rebuilds
 * them all.
 */
namespace Brannock.Store;

/// <summary>A section with one widget for each item of its categories.</summary>
public class StoreShelf : StoreSection
{
    private Node m_itemContainer = null!;
    /// <summary>The path of the layout that shows one item.</summary>
    private string m_itemLayout = "";

    [Inject] protected IStoreManager StoreManager { get; set; } = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private readonly List<UIStoreItem> m_items = [];

    public override IEnumerable<UIStoreItem> Items => m_items;

    protected virtual IEnumerable<StoreItem> AllItems => StoreManager.ActiveStore.FixedItems;

    public override bool Refresh()
    {
        var onSale = AllItems.Where(item => Categories.Contains(item.Category)).ToArray();
        // Ids and their order decide: a, b turning into b, a rebuilds. On a match each widget
        // keeps the StoreItem it was set up with.
        if (onSale.Select(static i => i.Id).SequenceEqual(m_items.Select(static w => w.StoreItem.Id)))
            m_items.ForEach(static w => w.RefreshInfo());
        else Rebuild(onSale);
        return onSale.Length > 0;
    }

    private void Rebuild(StoreItem[] onSale)
    {
        m_itemContainer.DestroyChildren();
        // Cleared along with the nodes, or Items would still return destroyed widgets.
        m_items.Clear();
        foreach (var item in onSale)
        {
            var widget = m_instantiator.CreateLayout<UIStoreItem>(m_itemLayout, m_itemContainer);
            widget.Node.Name = item.Id;
            widget.Setup(item);
            m_items.Add(widget);
        }
    }
}
