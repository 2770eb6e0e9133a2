using Microsoft.Xna.Framework.Graphics;

namespace Brannock.Engine;

/// <summary>What a batch does with the stencil: paint where it lets through, or cut a shape into it and mend it again.</summary>
public enum Stencil { Paint, Cut, Mend }

/// <summary>Quads that one draw call shows.</summary>
public sealed class Batch
{
    private VertexPositionColorTexture[] _corners = new VertexPositionColorTexture[64];

    public int Sheet { get; set; }
    public Stencil Stencil { get; set; }
    /// <summary>How many shapes lie around it.</summary>
    public int Level { get; set; }
    public Cells Cells { get; set; }
    public int Count { get; private set; }
    public ReadOnlySpan<VertexPositionColorTexture> Corners => _corners.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public Span<VertexPositionColorTexture> Add(int corners)
    {
        if (Count + corners > _corners.Length) Array.Resize(ref _corners, Math.Max(2 * _corners.Length, Count + corners));
        Count += corners;
        return _corners.AsSpan(Count - corners, corners);
    }
}

/// <summary>
/// Gathers quads into few draw calls: one joins an earlier batch of its sheet when nothing in between can overlap it.
/// </summary>
public sealed class Batches
{
    private const int LookBack = 24;

    private readonly List<Batch> _batches = [];
    private int _first;
    private Stencil _stencil;
    private int _level;

    public int Count { get; private set; }
    public Batch this[int index] => _batches[index];

    public void Clear()
    {
        (Count, _first, _stencil, _level) = (0, 0, Stencil.Paint, 0);
    }

    /// <summary>What comes next must not move before what is there.</summary>
    public void Begin(Stencil stencil, int level) => (_first, _stencil, _level) = (Count, stencil, level);

    public Span<VertexPositionColorTexture> Add(int sheet, int corners, in Cells cells)
    {
        var batch = Find(sheet, cells);
        batch.Cells = batch.Cells.With(cells);
        return batch.Add(corners);
    }

    private Batch Find(int sheet, in Cells cells)
    {
        for (var i = Count - 1; i >= _first && i >= Count - LookBack; i--)
        {
            if (_batches[i].Sheet == sheet) return _batches[i];
            if (_batches[i].Cells.Touch(cells)) break;
        }
        if (Count == _batches.Count) _batches.Add(new());
        var batch = _batches[Count++];
        batch.Clear();
        (batch.Sheet, batch.Stencil, batch.Level, batch.Cells) = (sheet, _stencil, _level, default);
        return batch;
    }
}
