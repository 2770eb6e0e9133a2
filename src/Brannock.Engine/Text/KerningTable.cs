using System.Buffers.Binary;

namespace Brannock.Engine;

/// <summary>
/// The pair adjustments in a font's GPOS table. The font library has such a reader too, but it stops at the first lookup
/// that knows the left letter, and our font spreads its pairs over several that add up.
/// </summary>
/// <param name="start">Where the table begins in the file; 0 for a font without one.</param>
internal sealed class KerningTable(byte[] font, int start)
{
    private const int PairLookup = 2, ListedPairs = 1, GlyphList = 1, OnlyAdvance = 4;

    /// <summary>In units of the font.</summary>
    public int Between(int left, int right)
    {
        if (start == 0) return 0;
        var (lookups, sum) = (Follow(start, 8), 0);
        for (var i = 0; i < Word(lookups); i++)
        {
            var lookup = Follow(lookups, 2 + 2 * i);
            if (Word(lookup) == PairLookup) sum += InLookup(lookup, left, right);
        }
        return sum;
    }

    /// <summary>The first subtable that knows the pair decides.</summary>
    private int InLookup(int lookup, int left, int right)
    {
        for (var i = 0; i < Word(lookup + 4); i++)
        {
            var table = Follow(lookup, 6 + 2 * i);
            if (Word(table + 4) != OnlyAdvance || Word(table + 6) != 0 || PlaceIn(Follow(table, 2), left) is not { } place) continue;
            if (Word(table) != ListedPairs)
                return Signed(table + 16 + 2 * (ClassOf(Follow(table, 8), left) * Word(table + 14) + ClassOf(Follow(table, 10), right)));
            if (FindRecord(Follow(table, 10 + 2 * place), size: 4, right) is { } pair) return Signed(pair + 2);
        }
        return 0;
    }

    private int? PlaceIn(int coverage, int glyph) => Word(coverage) == GlyphList
        ? (FindRecord(coverage + 2, size: 2, glyph) - coverage - 4) / 2
        : FindRange(coverage + 2, glyph) is { } range ? Word(range + 4) + glyph - Word(range) : null;

    private int ClassOf(int classes, int glyph)
    {
        if (Word(classes) != GlyphList) return FindRange(classes + 2, glyph) is { } range ? Word(range + 4) : 0;
        var place = glyph - Word(classes + 2);
        return place >= 0 && place < Word(classes + 4) ? Word(classes + 6 + 2 * place) : 0;
    }

    /// <summary>In a counted list of records that begin with a glyph.</summary>
    private int? FindRecord(int list, int size, int glyph)
    {
        for (var at = list + 2; at < list + 2 + size * Word(list); at += size)
            if (Word(at) == glyph) return at;
        return null;
    }

    /// <summary>In a counted list of first glyph, last glyph and a value.</summary>
    private int? FindRange(int list, int glyph)
    {
        for (var at = list + 2; at < list + 2 + 6 * Word(list); at += 6)
            if (Word(at) <= glyph && glyph <= Word(at + 2)) return at;
        return null;
    }

    private int Follow(int table, int field) => table + Word(table + field);

    private int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(font.AsSpan(at));

    private int Signed(int at) => (short)Word(at);
}
