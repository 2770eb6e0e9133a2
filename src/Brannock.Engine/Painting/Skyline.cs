namespace Brannock.Engine;

/// <summary>Finds room on a page for one rectangle after another, in steps of a grain.</summary>
internal sealed class Skyline(int width, int height, int grain)
{
    private readonly int[] _used = new int[width / grain];

    public bool IsHalfFull => _used.Sum() > _used.Length * height / 2;

    public void Clear() => Array.Clear(_used);

    /// <summary>The highest free place, or null when the page is full.</summary>
    public (int X, int Y)? Place(int w, int h)
    {
        var columns = (w + grain - 1) / grain;
        var (best, top) = (-1, height - h + 1);
        for (var x = 0; x + columns <= _used.Length; x++)
        {
            var y = 0;
            for (var i = 0; i < columns && y < top; i++) y = Math.Max(y, _used[x + i]);
            if (y < top) (best, top) = (x, y);
        }
        if (best < 0) return null;
        Array.Fill(_used, top + (h + grain - 1) / grain * grain, best, columns);
        return (best * grain, top);
    }
}
