namespace Brannock.Engine;

/// <summary>A glyph, or its outline, on a page; X and Y lead from the lower left corner of the text, in pixels, y down.</summary>
internal readonly record struct PlacedGlyph(Slot Slot, float X, float Y, bool IsOutline, Color? Color);

/// <summary>A text rasterised for one scale: outlines first, so that none covers its neighbour's letter.</summary>
internal sealed record PlacedText(float Scale, Sheets Sheets, int Version, PlacedGlyph[] Glyphs)
{
    /// <summary>The scale of the last frame: while it changes, the text is stretched instead of drawn anew.</summary>
    public float LastScale { get; set; } = Scale;

    public bool Serves(float scale, Sheets sheets)
    {
        var settled = scale == LastScale;
        LastScale = scale;
        return Sheets == sheets && Version == sheets.Version && (MathF.Abs(scale / Scale - 1) < 0.001f || (!settled && scale / Scale is > 0.6f and < 1.7f));
    }

    public static PlacedText Make(TextLayout text, float scale, Sheets sheets)
    {
        var outlined = text.Spec.Outline > 0;
        var placed = new List<PlacedGlyph>(text.Glyphs.Count * (outlined ? 2 : 1));
        if (outlined)
            foreach (var glyph in text.Glyphs) Add(glyph, text.Spec.Outline);
        foreach (var glyph in text.Glyphs) Add(glyph, 0);
        return new(scale, sheets, sheets.Version, [.. placed]);

        void Add(in TextGlyph glyph, float outline)
        {
            // A letter that only holds its place has no outline either
            if (glyph.Color is { A: 0 }) return;
            var x = glyph.X * scale + 0.5f / GlyphKey.Steps;
            var whole = MathF.Floor(x);
            var step = (int)((x - whole) * GlyphKey.Steps);
            var (slot, left, top) = sheets.Glyph(new(glyph.Index, glyph.Bold, glyph.Size * scale, step, outline, glyph.Slanted));
            if (slot.Width > 0) placed.Add(new(slot, whole + left, MathF.Round(-glyph.Y * scale) + top, outline > 0, glyph.Color));
        }
    }
}
