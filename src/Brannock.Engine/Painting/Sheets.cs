namespace Brannock.Engine;

/// <summary>A place on a sheet, in pixels from its upper left corner.</summary>
internal readonly record struct Slot(int Sheet, int X, int Y, int Width, int Height);

/// <summary>Keeps the sheets where they are drawn from.</summary>
internal interface ITextures
{
    void Create(int sheet, int width, int height);
    /// <summary>Level 0 is full size, each next one half of it.</summary>
    void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels);
    void Clear();
}

/// <summary>
/// Large sheets onto which sprites and letters are copied when they are first shown. A whole screen, whatever pages its
/// art came from, then needs very few draw calls. Without textures only the places are worked out.
/// </summary>
internal sealed class Sheets(ITextures? textures)
{
    public const int Width = 4096, Height = 2048;
    /// <summary>Smaller copies of each sprite, so that nothing flickers in a small window.</summary>
    public const int Levels = 4;
    private const int Grain = 1 << Levels, GlyphGrain = 4, GlyphSide = 1024, MostSheets = 4, LargePicture = 1200;

    private readonly Dictionary<(Sprite, Look), Slot> _sprites = [];
    private readonly Dictionary<GlyphKey, (Slot Slot, int Left, int Top)> _glyphs = [];
    private readonly List<(Skyline? Room, Vector2 Size)> _sheets = [];
    private (Skyline Room, int Sheet, int X, int Y)? _letters;
    private Slot? _white;

    /// <summary>Changes when all places were given up.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels that are plain white.</summary>
    public Slot White => _white ??= AddWhite();

    public Vector2 SizeOf(int sheet) => _sheets[sheet].Size;

    /// <summary>Between two frames: starts afresh when too much has gathered.</summary>
    public void Tidy()
    {
        if (_sheets.Count(s => s.Room is not null) <= MostSheets) return;
        _sprites.Clear();
        _glyphs.Clear();
        _sheets.Clear();
        textures?.Clear();
        (_letters, _white) = (null, null);
        Version++;
    }

    public Slot Sprite(Sprite sprite, Look look)
    {
        if (_sprites.TryGetValue((sprite, look), out var slot)) return slot;
        var (width, height) = (sprite.Width, sprite.Height);
        var large = width > LargePicture || height > LargePicture;
        slot = large ? new(Create(width, height, null), 0, 0, width, height) : Place(width, height);
        if (textures is not null)
        {
            var (w, h) = large ? (width, height) : (Round(width + Grain), Round(height + Grain));
            var pixels = new uint[w * h];
            SpritePixels.Copy(sprite.Page.Pixels, sprite, look, pixels, w);
            Write(slot, w, h, pixels, large ? int.MaxValue : Levels);
        }
        _sprites.Add((sprite, look), slot);
        return slot;
    }

    public (Slot Slot, int Left, int Top) Glyph(in GlyphKey key)
    {
        if (_glyphs.TryGetValue(key, out var found)) return found;
        var (left, top, width, height) = Glyphs.Measure(key);
        if (width <= 0 || height <= 0) return _glyphs[key] = default;
        var slot = PlaceLetter(width, height);
        if (textures is not null)
        {
            var cover = Glyphs.Draw(key, width, height);
            var (w, h) = (RoundLetter(width), RoundLetter(height));
            var pixels = new uint[w * h];
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++) pixels[y * w + x] = cover[y * width + x] * 0x01010101u;
            Write(slot, w, h, pixels, 2);
        }
        return _glyphs[key] = (slot, left, top);
    }

    private static int Round(int length) => (length + Grain - 1) & -Grain;

    private static int RoundLetter(int length) => (length + 2 + GlyphGrain - 1) & -GlyphGrain;

    private Slot AddWhite()
    {
        var slot = Place(Grain, Grain);
        if (textures is not null)
        {
            var pixels = new uint[4 * Grain * Grain];
            Array.Fill(pixels, uint.MaxValue);
            Write(slot, 2 * Grain, 2 * Grain, pixels, Levels);
        }
        return slot with { X = slot.X + Grain / 2, Y = slot.Y + Grain / 2, Width = 1, Height = 1 };
    }

    private Slot Place(int width, int height)
    {
        var (w, h) = (Round(width + Grain), Round(height + Grain));
        for (var sheet = 0; sheet < _sheets.Count; sheet++)
            if (_sheets[sheet].Room?.Place(w, h) is { } at) return new(sheet, at.X, at.Y, width, height);
        var room = new Skyline(Width, Height, Grain);
        var (x, y) = room.Place(w, h)!.Value;
        return new(Create(Width, Height, room), x, y, width, height);
    }

    /// <summary>Letters stand close together in a corner of a sheet.</summary>
    private Slot PlaceLetter(int width, int height)
    {
        var (w, h) = (RoundLetter(width), RoundLetter(height));
        if (w > GlyphSide || h > GlyphSide) return Place(width, height);
        while (true)
        {
            if (_letters is { } letters && letters.Room.Place(w, h) is { } at)
                return new(letters.Sheet, letters.X + at.X, letters.Y + at.Y, width, height);
            var corner = Place(GlyphSide - Grain, GlyphSide - Grain);
            _letters = (new Skyline(GlyphSide, GlyphSide, GlyphGrain), corner.Sheet, corner.X, corner.Y);
        }
    }

    private int Create(int width, int height, Skyline? room)
    {
        textures?.Create(_sheets.Count, width, height);
        _sheets.Add((room, new(width, height)));
        return _sheets.Count - 1;
    }

    private void Write(in Slot slot, int width, int height, uint[] pixels, int levels)
    {
        for (var (level, x, y) = (0, slot.X, slot.Y); ; level++, x /= 2, y /= 2)
        {
            textures!.Write(slot.Sheet, level, x, y, width, height, pixels);
            if (level == levels || (width == 1 && height == 1)) return;
            pixels = SpritePixels.Halve(pixels, ref width, ref height);
        }
    }
}
