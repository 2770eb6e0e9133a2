namespace Tivra.Tools.Common;

/// <summary>The base of the sample's views.</summary>
public abstract class CanvasView : ListeningComponent
{
    /// <summary>
    /// Shows so many views of a kind. Those below this one are reused, missing ones are cloned from the first, the rest is hidden.
    /// Without any to start from the list is empty.
    /// </summary>
    public virtual T[] CreateViews<T>(int count) where T : Component
    {
        var templates = Node.GetAllInChildren<T>(withInactive: true);
        if (templates.Count == 0) return [];
        var views = templates.TakeOrClone(count);
        foreach (var view in views) view.Node.SetActive(true);
        foreach (var surplus in templates.Skip(count)) surplus.Node.SetActive(false);
        return views;
    }

    /// <summary>Creates a view for each item and initialises it.</summary>
    protected TView[] Populate<TView, TItem>(IReadOnlyList<TItem> items, Action<TView, TItem> initialize) where TView : Component
    {
        var views = CreateViews<TView>(items.Count);
        for (var i = 0; i < views.Length; i++) initialize(views[i], items[i]);
        return views;
    }

    protected static void CleanupAll(IEnumerable<CanvasView> views)
    {
        foreach (var view in views) view.Cleanup();
    }
}
