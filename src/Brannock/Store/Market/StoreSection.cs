namespace Brannock.Store;

/// <summary>One stall of the market. A feature derives its own and puts it into the market's layout.</summary>
public abstract class StoreSection : Component
{
    /// <summary>Scrolling to one of these leads here.</summary>
    public StoreItemCategory[] Categories { get; set; } = [];

    /// <summary>Its widgets that have an item.</summary>
    public virtual IEnumerable<UIStoreItem> Items =>
        Node.GetAllInChildren<UIStoreItem>(withInactive: true).Where(static i => i.StoreItem is not null);

    /// <summary>It draws by lot what it shows, from what the player has when they first look.</summary>
    public virtual bool IsDrawn => false;

    /// <summary>
    /// Shows what is on sale now. Called when the market opens, after a purchase and once a second, also while the section
    /// is inactive and before it has awoken. False when it is empty: it takes no room then.
    /// </summary>
    public abstract bool Refresh();
}
