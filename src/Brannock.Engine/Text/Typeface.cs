using System.Collections.Concurrent;
using System.Text;
using StbTrueTypeSharp;

namespace Brannock.Engine;

/// <summary>A font file: measured and rasterised without a graphics device.</summary>
internal sealed unsafe class Typeface
{
    private static readonly Lazy<Typeface> s_semibold = Open("600SemiBold"), s_bold = Open("700Bold");

    private readonly StbTrueType.stbtt_fontinfo _font;
    private readonly KerningTable _kerningTable;
    private readonly float _unit;
    private readonly ConcurrentDictionary<int, (int Glyph, float Advance)> _glyphs = new();
    private readonly ConcurrentDictionary<(int Left, int Right), float> _kernings = new();

    private Typeface(string weight)
    {
        var path = $"fonts/Fredoka_{weight}.ttf";
        var file = ContentFiles.ReadBytes(path);
        _font = StbTrueType.CreateFont(file, 0) ?? throw new InvalidDataException($"{path} is no font");
        _kerningTable = new(file, _font.gpos);
        _unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(_font, 1);
    }

    private static Lazy<Typeface> Open(string weight) => new(() => new(weight), LazyThreadSafetyMode.PublicationOnly);

    public static Typeface Of(bool bold) => (bold ? s_bold : s_semibold).Value;

    /// <summary>The glyph and the way to the next one, as a share of the size.</summary>
    public (int Glyph, float Advance) Find(Rune rune) => _glyphs.GetOrAdd(rune.Value, static (value, face) =>
    {
        var glyph = StbTrueType.stbtt_FindGlyphIndex(face._font, value);
        int advance, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(face._font, glyph, &advance, &bearing);
        return (glyph, advance * face._unit);
    }, this);

    /// <summary>What the font adds to the way between two neighbours, as a share of the size; mostly nothing or less.</summary>
    public float Kerning(Rune left, Rune right) => _kernings.GetOrAdd((Find(left).Glyph, Find(right).Glyph),
        static (pair, face) => face._kerningTable.Between(pair.Left, pair.Right) * face._unit, this);

    /// <summary>The pixels that a glyph touches around its place on the baseline, y down.</summary>
    public (int Left, int Top, int Width, int Height) Measure(int glyph, float size, float shift)
    {
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(_font, glyph, size * _unit, size * _unit, shift, 0, &left, &top, &right, &bottom);
        return (left, top, right - left, bottom - top);
    }

    /// <summary>How much of each pixel the glyph covers.</summary>
    public void Draw(int glyph, float size, float shift, Span<byte> into, int width, int height, int stride)
    {
        fixed (byte* pixels = into)
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(_font, pixels, width, height, stride, size * _unit, size * _unit, shift, 0, glyph);
    }
}
