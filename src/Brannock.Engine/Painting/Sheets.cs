namespace Brannock.Engine;

/// <summary>A place on a sheet, in pixels from its upper left corner. The unit is a pixel's share of the sheet.</summary>
internal readonly record struct Slot(int Sheet, int X, int Y, int Width, int Height, Vector2 Unit);

/// <summary>
/// Large sheets onto which sprites and letters are copied when they are first shown. A whole screen, whatever pages its
/// art came from, then needs very few draw calls.
/// </summary>
internal sealed class Sheets(ITextures textures, int height)
{
    /// <summary>Smaller copies of each sprite, so that nothing flickers in a small window.</summary>
    public const int Levels = 4;
    private const int Grain = 1 << Levels, GlyphGrain = 4, GlyphSide = 1024, Width = 4096, MostSheets = 3, LargePicture = 1200, MostPictures = 12;

    private readonly Dictionary<(Sprite, Look), Slot> _sprites = [];
    private readonly Dictionary<GlyphKey, (Slot Slot, int Left, int Top)> _glyphs = [];
    private readonly List<(int Sheet, Skyline Room)> _rooms = [];
    private readonly Dictionary<(Sprite, Look), Slot> _pictures = [];
    private (Skyline Room, Slot Corner)? _letters;
    private Slot? _white;

    /// <summary>Changes when all places were given up.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels that are plain white.</summary>
    public Slot White => _white ??= AddWhite();

    /// <summary>Between two frames: starts afresh when too much has gathered.</summary>
    public void Tidy()
    {
        if (_pictures.Count > MostPictures) RemovePictures();
        if (_rooms.Count <= MostSheets) return;
        RemovePictures();
        foreach (var (sheet, _) in _rooms) textures.Remove(sheet);
        _sprites.Clear();
        _glyphs.Clear();
        _rooms.Clear();
        (_letters, _white) = (null, null);
        Version++;
    }

    public Slot Sprite(Sprite sprite, Look look)
    {
        var key = (sprite, look);
        if (_sprites.TryGetValue(key, out var slot) || _pictures.TryGetValue(key, out slot)) return slot;
        var (width, tall) = (sprite.Width, sprite.Height);
        if (width > LargePicture || tall > LargePicture)
        {
            slot = new(textures.Create(width, tall), 0, 0, width, tall, Vector2.One / new Vector2(width, tall));
            if (textures.TakePixels) Copy(sprite, look, slot, width, tall, int.MaxValue);
            _pictures.Add(key, slot);
            return slot;
        }
        slot = Place(width, tall);
        if (textures.TakePixels) Copy(sprite, look, slot, Round(width + Grain), Round(tall + Grain), Levels);
        _sprites.Add(key, slot);
        return slot;
    }

    public (Slot Slot, int Left, int Top) Glyph(in GlyphKey key)
    {
        if (_glyphs.TryGetValue(key, out var found)) return found;
        var (left, top, width, height) = Glyphs.Measure(key);
        if (width <= 0 || height <= 0) return _glyphs[key] = default;
        var slot = PlaceLetter(width, height);
        if (textures.TakePixels)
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

    private void RemovePictures()
    {
        foreach (var slot in _pictures.Values) textures.Remove(slot.Sheet);
        _pictures.Clear();
    }

    private void Copy(Sprite sprite, Look look, in Slot slot, int width, int tall, int levels)
    {
        var pixels = new uint[width * tall];
        SpritePixels.Copy(sprite.Page.Pixels, sprite, look, pixels, width);
        Write(slot, width, tall, pixels, levels);
    }

    private Slot AddWhite()
    {
        var slot = Place(Grain, Grain);
        if (textures.TakePixels)
        {
            var pixels = new uint[4 * Grain * Grain];
            for (var y = 0; y < Grain; y++) Array.Fill(pixels, uint.MaxValue, 2 * Grain * y, Grain);
            Write(slot, 2 * Grain, 2 * Grain, pixels, Levels);
        }
        return slot with { X = slot.X + Grain / 2, Y = slot.Y + Grain / 2, Width = 1, Height = 1 };
    }

    private Slot Place(int width, int tall)
    {
        var (w, h) = (Round(width + Grain), Round(tall + Grain));
        var unit = Vector2.One / new Vector2(Width, height);
        foreach (var (sheet, room) in _rooms)
            if (room.Place(w, h) is { } at) return new(sheet, at.X, at.Y, width, tall, unit);
        _rooms.Add((textures.Create(Width, height), new Skyline(Width, height, Grain)));
        var (x, y) = _rooms[^1].Room.Place(w, h)!.Value;
        return new(_rooms[^1].Sheet, x, y, width, tall, unit);
    }

    /// <summary>Letters stand close together in a corner of a sheet.</summary>
    private Slot PlaceLetter(int width, int height)
    {
        var (w, h) = (RoundLetter(width), RoundLetter(height));
        if (w > GlyphSide || h > GlyphSide) return Place(width, height);
        while (true)
        {
            if (_letters is var (room, letters) && room.Place(w, h) is { } at)
                return letters with { X = letters.X + at.X, Y = letters.Y + at.Y, Width = width, Height = height };
            _letters = (new Skyline(GlyphSide, GlyphSide, GlyphGrain), Place(GlyphSide - Grain, GlyphSide - Grain));
        }
    }

    private void Write(in Slot slot, int width, int height, uint[] pixels, int levels)
    {
        for (var (level, x, y) = (0, slot.X, slot.Y); ; level++, x /= 2, y /= 2)
        {
            textures.Write(slot.Sheet, level, x, y, width, height, pixels);
            if (level == levels || (width == 1 && height == 1)) return;
            pixels = SpritePixels.Halve(pixels, ref width, ref height);
        }
    }
}
