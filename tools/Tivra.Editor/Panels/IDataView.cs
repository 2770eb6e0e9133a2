namespace Tivra.Tools.PlotPoint;

/// <summary>Shows one item of a list.</summary>
public interface IDataView<in T>
{
    void Set(T data, int index);
    void Clear();
}

public static class IDataViewExtensions
{
    /// <summary>
    /// Shows the items in the views below the container, with copies of the first where they are too few; the rest is cleared.
    /// A negative maximum sets no limit.
    /// </summary>
    public static TView[] PopulateViewList<TView, TData>(this Component container, TData[] data, int maximum = -1)
        where TView : Component, IDataView<TData>
    {
        var existing = container.Node.GetAllInChildren<TView>(withInactive: true);
        if (existing.Count == 0)
            throw new InvalidOperationException(
                $"Failed to Populate View List: No IDataView<{typeof(TData).Name}> Found of type {typeof(TView).Name}");
        var views = existing.TakeOrClone(maximum < 0 ? data.Length : Math.Min(maximum, data.Length));
        for (var i = 0; i < views.Length; i++) views[i].Set(data[i], i);
        foreach (var surplus in existing.Skip(views.Length)) surplus.Clear();
        return views;
    }
}
