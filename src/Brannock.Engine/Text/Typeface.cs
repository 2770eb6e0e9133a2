using System.Collections.Concurrent;
using System.Text;
using StbTrueTypeSharp;

namespace Brannock.Engine;

/// <summary>A font file: measured and rasterised without a graphics device.</summary>
internal sealed unsafe class Typeface
{
    private static readonly Lazy<Typeface> s_semibold = Open("600SemiBold"), s_bold = Open("700Bold");

    /// <summary>Of the system. Their glyphs carry the place in this list above the lower sixteen bits, counted from one.</summary>
    private static readonly List<Typeface> s_borrowed = [];

    private readonly StbTrueType.stbtt_fontinfo _font;
    private readonly KerningTable _kerningTable;
    private readonly float _unit;
    private readonly ConcurrentDictionary<int, (int Glyph, float Advance)> _glyphs = new();
    private readonly ConcurrentDictionary<(int Left, int Right), float> _kernings = new();

    private Typeface(byte[] file)
    {
        // A collection begins with a list of its fonts
        int start;
        fixed (byte* bytes = file) start = StbTrueType.stbtt_GetFontOffsetForIndex(bytes, 0);
        _font = StbTrueType.CreateFont(file, start) ?? throw new InvalidDataException("That is no font");
        _kerningTable = new(file, _font.gpos);
        _unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(_font, 1);
    }

    /// <summary>From this assembly: what goes wrong with the files beside the program must still be told.</summary>
    private static Lazy<Typeface> Open(string weight) => new(() =>
    {
        using var file = typeof(Typeface).Assembly.GetManifestResourceStream($"Fredoka_{weight}.ttf")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return new(bytes);
    }, LazyThreadSafetyMode.PublicationOnly);

    public static Typeface Of(bool bold) => (bold ? s_bold : s_semibold).Value;

    /// <summary>
    /// Lets a text be written as it is, though our font lacks some of its letters: a font of the system lends them. Takes too long for
    /// a frame of the game.
    /// </summary>
    public static void Borrow(string text)
    {
        var missing = text.EnumerateRunes().Where(static rune => !Rune.IsControl(rune) && Of(false).Find(rune).Glyph == 0).ToHashSet();
        if (missing.Count == 0) return;
        foreach (var lender in SystemFonts())
        {
            Rune[] found = [.. missing.Where(rune => lender.Find(rune).Glyph != 0)];
            if (found.Length == 0) continue;
            s_borrowed.Add(lender);
            foreach (var rune in found)
            {
                var (glyph, advance) = lender.Find(rune);
                s_semibold.Value._glyphs[rune.Value] = (s_borrowed.Count << 16 | glyph, advance);
            }
            missing.ExceptWith(found);
            if (missing.Count == 0) return;
        }
    }

    private static IEnumerable<Typeface> SystemFonts()
    {
        string[] folders = OperatingSystem.IsWindows() ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Fonts", "/Library/Fonts"]
            : ["/usr/share/fonts", "/usr/local/share/fonts", "/run/host/fonts"];
        var all = new EnumerationOptions { RecurseSubdirectories = true };
        foreach (var file in folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*.tt?", all)).OrderBy(IsOdd))
        {
            Typeface? font = null;
            try
            {
                font = new(File.ReadAllBytes(file));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                // The next one may do
            }
            if (font is not null) yield return font;
        }

        // Plain letters first
        static bool IsOdd(string file) => Path.GetFileName(file) is not ("DejaVuSans.ttf" or "NotoSans-Regular.ttf" or "segoeui.ttf" or "Arial.ttf");
    }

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
        if (glyph > ushort.MaxValue) return s_borrowed[(glyph >> 16) - 1].Measure(glyph & ushort.MaxValue, size, shift);
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(_font, glyph, size * _unit, size * _unit, shift, 0, &left, &top, &right, &bottom);
        return (left, top, right - left, bottom - top);
    }

    /// <summary>How much of each pixel the glyph covers.</summary>
    public void Draw(int glyph, float size, float shift, Span<byte> into, int width, int height, int stride)
    {
        if (glyph > ushort.MaxValue) s_borrowed[(glyph >> 16) - 1].Draw(glyph & ushort.MaxValue, size, shift, into, width, height, stride);
        else fixed (byte* pixels = into)
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(_font, pixels, width, height, stride, size * _unit, size * _unit, shift, 0, glyph);
    }
}
