using System.Collections;

namespace Brannock.World;

/// <summary>Lets what stands on a map overlap from back to front. Tiles that change later are not sorted again.</summary>
public sealed class TilemapSort : Component
{
    private const int LOWEST_ORDER = short.MinValue;

    private ISortData? m_sort;

    /// <summary>Orders for each rank: an object's parts may use so many.</summary>
    public int Step { get; set; } = 10;
    public bool SortOnStart { get; set; }

    private Tilemap Tilemap => Node.Need<Tilemap>();

    public void Sort() => m_sort = IsoTilemapUtility.GetSortValues(Tilemap);

    /// <summary>What belongs to an object keeps its own depth in front of it, up to the next object's order.</summary>
    public void Apply()
    {
        if (m_sort is null) return;
        var highest = int.MinValue;
        var (min, max) = (Tilemap.Bounds.Min, Tilemap.Bounds.Max);
        for (var y = min.Y; y < max.Y; y++)
            for (var x = min.X; x < max.X; x++)
            {
                if (Tilemap.ObjectAt(new(x, y)) is not { } made) continue;
                var order = GetSortValueAt(new(x, y));
                made.Depth = -order;
                highest = Math.Max(highest, order);
            }
        if (highest > short.MaxValue) Log.Warning("Overflow in the Order in Layer");
    }

    /// <summary>Sorts things that stand beside the map's own objects as if they stood in that cell.</summary>
    public void ApplyForSingleBuild(IEnumerable<Node> things, Cell cell)
    {
        foreach (var thing in things) thing.Depth = -GetSortValueAt(cell);
    }

    public void SortAndApply()
    {
        Sort();
        Apply();
    }

    public int GetSortValueAt(Cell cell) =>
        m_sort?.IsSet(cell) == true ? Step * (m_sort.GetValue(cell) - LOWEST_ORDER) + LOWEST_ORDER : LOWEST_ORDER;

    protected override void Start()
    {
        if (SortOnStart) Run(SortLater());
    }

    private IEnumerator SortLater()
    {
        yield return Wait.Seconds(1);
        SortAndApply();
    }
}
