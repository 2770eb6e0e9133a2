namespace Brannock.Engine;

/// <summary>Brings pixels to the sheets: painted on all cores, handed over on the main thread.</summary>
internal sealed class Copier(ITextures textures)
{
    /// <summary>Pixels that are painted at once, unless a single picture has more.</summary>
    private const int Most = 2_000_000;

    private readonly List<(Blank Blank, int Start)> _group = [];
    /// <summary>Stays where it is: fresh memory costs more than the painting.</summary>
    private uint[] _pixels = [];

    public void Fill(List<Blank> blanks)
    {
        // What lies within another place is smaller, and must come later
        blanks.Sort(static (a, b) => b.Area.CompareTo(a.Area));
        var length = 0;
        try
        {
            foreach (var blank in blanks)
            {
                if (length > 0 && length + blank.Length > Most) Fill(ref length);
                _group.Add((blank, length));
                length += blank.Length;
            }
            if (length > 0) Fill(ref length);
        }
        finally
        {
            // A place that fails must not come again with every frame
            _group.Clear();
            blanks.Clear();
        }
    }

    private void Fill(ref int length)
    {
        if (_pixels.Length < length) _pixels = GC.AllocateUninitializedArray<uint>(Math.Max(length, Most), pinned: true);
        Workers.Share(_group.Count, i => _group[i].Blank.Fill(_pixels.AsSpan(_group[i].Start)));
        foreach (var (blank, start) in _group) blank.HandOver(textures, _pixels, start);
        _group.Clear();
        length = 0;
    }
}
