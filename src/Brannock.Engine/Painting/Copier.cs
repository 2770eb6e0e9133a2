namespace Brannock.Engine;

/// <summary>Brings pixels to the sheets: painted on all cores, handed over on the main thread.</summary>
internal sealed class Copier(ITextures textures)
{
    /// <summary>Pixels that are painted at once, unless a single picture has more.</summary>
    private const int Most = 2_000_000;

    private readonly List<(Blank Blank, int Start)> _group = [];
    /// <summary>Stays where it is: fresh memory costs more than the painting.</summary>
    private uint[] _pixels = [];

    /// <param name="late">Gets those whose files can't be read now.</param>
    public void Fill(List<Blank> blanks, List<Blank> late)
    {
        // What lies within another place is smaller, and must come later
        blanks.Sort(static (a, b) => b.Area.CompareTo(a.Area));
        var length = 0;
        try
        {
            foreach (var blank in blanks)
            {
                if (length > 0 && length + blank.Length > Most) Fill(ref length, late);
                _group.Add((blank, length));
                length += blank.Length;
            }
            if (length > 0) Fill(ref length, late);
        }
        finally
        {
            // A place that fails must not come again with every frame
            _group.Clear();
            blanks.Clear();
        }
    }

    private void Fill(ref int length, List<Blank> late)
    {
        if (_pixels.Length < length) _pixels = GC.AllocateUninitializedArray<uint>(Math.Max(length, Most), pinned: true);
        Workers.Share(_group.Count, i =>
        {
            var (blank, start) = _group[i];
            if (blank.Fill(_pixels.AsSpan(start))) return;
            lock (late) late.Add(blank);
        });
        foreach (var (blank, start) in _group) blank.HandOver(textures, _pixels, start);
        _group.Clear();
        length = 0;
    }
}
