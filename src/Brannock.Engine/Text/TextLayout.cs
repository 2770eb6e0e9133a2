using System.Text;

namespace Brannock.Engine;

/// <summary>What a text looks like, apart from its colour. Equal specifications give equal layouts.</summary>
/// <param name="Width">Lines are broken there; infinite for no breaks.</param>
public readonly record struct TextSpec(
    string Text, float Size, bool Bold = false, float Outline = 0, float Width = float.PositiveInfinity,
    TextAlign Align = TextAlign.Left, bool Markup = true, bool EqualDigits = false);

/// <summary>X and Y are the place on the baseline, from the lower left corner of the text.</summary>
internal readonly record struct TextGlyph(int Index, bool Bold, float Size, float X, float Y, Color? Color, bool Slanted);

/// <summary>A text with its places worked out: lines, glyphs, links. Measured without a graphics device.</summary>
public sealed class TextLayout
{
    private const float LineHeight = 1.24f, Baseline = 0.35f, DigitCell = 0.58f;

    private readonly List<TextGlyph> _glyphs = [];
    private readonly List<(RectF Box, string Target)> _links = [];

    public TextLayout(TextSpec spec)
    {
        Spec = spec;
        var runes = new List<StyledRune>(spec.Text.Length);
        Markup.Read(spec.Text, spec.Markup, spec.Size, spec.Bold, runes);
        var lines = Break(runes);
        var size = Vector2.Zero;
        foreach (var line in lines) size = new(MathF.Max(size.X, line.Width), size.Y + line.Size * LineHeight);
        Size = size;
        var top = size.Y;
        foreach (var line in lines)
        {
            var left = spec.Align switch
            {
                TextAlign.Left => 0,
                TextAlign.Right => size.X - line.Width,
                _ => (size.X - line.Width) / 2,
            };
            Place(runes, line, left, top);
            top -= line.Size * LineHeight;
        }
        LineCount = lines.Count;
    }

    public TextSpec Spec { get; }
    public Vector2 Size { get; }
    public int LineCount { get; }
    internal IReadOnlyList<TextGlyph> Glyphs => _glyphs;

    /// <summary>The painter's own notes: where the glyphs lie on its pages.</summary>
    internal PlacedText? Placed { get; set; }

    /// <summary>The address of the link at a point, measured from the lower left corner of the text.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var (box, target) in _links)
            if (box.Contains(point)) return target;
        return null;
    }

    private readonly record struct Line(int Start, int End, float Width, float Size);

    /// <summary>How much longer a rune makes the line that begins at <paramref name="start"/>: its own width, kerned against the one before.</summary>
    private float Advance(List<StyledRune> runes, int i, int start) => Width(runes[i]) + (i > start ? Kerning(runes[i - 1], runes[i]) : 0);

    private float Width(in StyledRune rune) => rune.Size * (HasCell(rune) ? DigitCell : Typeface.Of(rune.Bold).Find(rune.Rune).Advance);

    private float Kerning(in StyledRune left, in StyledRune right) =>
        left.Bold != right.Bold || left.Size != right.Size || KeepsItsWidth(left) || KeepsItsWidth(right)
            ? 0
            : right.Size * Typeface.Of(right.Bold).Kerning(left.Rune, right.Rune);

    // The font's space is narrow already; kerned, it lets two words run together
    private bool KeepsItsWidth(in StyledRune rune) => rune.Rune.Value == ' ' || HasCell(rune);

    private bool HasCell(in StyledRune rune) => Spec.EqualDigits && Rune.IsDigit(rune.Rune);

    private List<Line> Break(List<StyledRune> runes)
    {
        var lines = new List<Line>();
        var (start, space, x, tallest) = (0, -1, 0f, 0f);
        for (var i = 0; i < runes.Count; i++)
        {
            var rune = runes[i];
            if (rune.Rune.Value == '\n')
            {
                End(i, i + 1, rune.Size);
                continue;
            }
            x += Advance(runes, i, start);
            tallest = MathF.Max(tallest, rune.Size);
            if (rune.Rune.Value == ' ') space = i;
            else if (x > Spec.Width && i > start)
            {
                // After the last space, or inside a word that is longer than the line
                i = space > start ? space : i - 1;
                End(space > start ? i : i + 1, i + 1, rune.Size);
            }
        }
        End(runes.Count, runes.Count, runes.Count > 0 ? runes[^1].Size : Spec.Size);
        return lines;

        void End(int end, int next, float size)
        {
            var width = 0f;
            tallest = 0;
            for (var i = start; i < end; i++)
            {
                width += Advance(runes, i, start);
                tallest = MathF.Max(tallest, runes[i].Size);
            }
            lines.Add(new(start, end, width, tallest > 0 ? tallest : size));
            (start, space, x, tallest) = (next, -1, 0, 0);
        }
    }

    private void Place(List<StyledRune> runes, in Line line, float left, float top)
    {
        var (x, linkStart) = (left, left);
        var baseline = top - line.Size * (LineHeight / 2 + Baseline);
        for (var i = line.Start; i < line.End; i++)
        {
            var rune = runes[i];
            var (glyph, natural) = Typeface.Of(rune.Bold).Find(rune.Rune);
            if (i == line.Start || runes[i - 1].Link != rune.Link) linkStart = x;
            x += Advance(runes, i, line.Start);
            if (rune.Rune.Value != ' ')
                _glyphs.Add(new(glyph, rune.Bold, rune.Size, x - (Width(rune) + natural * rune.Size) / 2, baseline, rune.Color, rune.Slanted));
            if (rune.Link is { } link && (i + 1 == line.End || runes[i + 1].Link != link))
                _links.Add((new(linkStart, top - line.Size * LineHeight, x - linkStart, line.Size * LineHeight), link));
        }
    }
}
