namespace Brannock.Engine;

/// <summary>A place on a sheet, in pixels from its upper left corner. The unit is a pixel's share of the sheet.</summary>
internal readonly record struct Slot(int Sheet, int X, int Y, int Width, int Height, Vector2 Unit);

/// <summary>
/// Large sheets onto which sprites and letters are copied when they are first shown. A whole screen, whatever pages its
/// art came from, then needs very few draw calls. A sheet weighs up to 90 MB, so few of them are kept.
/// </summary>
internal sealed class Sheets(ITextures textures, int firstHeight, int mostSheets)
{
    /// <summary>Smaller copies of each sprite, so that nothing flickers in a small window.</summary>
    public const int Levels = 4;
    private const int Grain = 1 << Levels, GlyphGrain = 4, GlyphSide = 1024, Width = 4096, LargePicture = 1200;
    private const int FurtherHeight = 2048, Strip = 128;

    private readonly Dictionary<(Sprite Sprite, Look), Copied> _sprites = [], _pictures = [];
    private readonly Dictionary<GlyphKey, (Slot Slot, int Left, int Top)> _glyphs = [];
    private readonly List<(int Sheet, Skyline Room, Vector2 Unit)> _rooms = [];
    private (Skyline Room, Slot Corner)? _letters;
    private Slot? _white;
    private int? _spare;
    private uint[] _scratch = [];
    private long _frame, _freshSince;
    /// <summary>The sheets that one frame filled after the last fresh start; starting afresh again would not make them fewer.</summary>
    private int _needed;
    private bool _isGivenUp;

    /// <summary>Changes when all places were given up.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels that are plain white.</summary>
    public Slot White => _white ??= AddWhite();

    /// <summary>Between two frames: starts afresh when too much has gathered.</summary>
    public void Tidy()
    {
        if (_pictures.Count > 1) RemoveOldestPicture();
        if (_frame == _freshSince) _needed = _rooms.Count;
        if (_isGivenUp || (_rooms.Count > Math.Max(mostSheets, _needed) && PrepareShownPages())) StartAfresh();
        _frame++;
    }

    /// <summary>The next frame starts afresh; sprites that are asked for until then are decoded ahead again.</summary>
    public void GiveUp()
    {
        foreach (var (sprite, _) in _sprites.Keys) sprite.IsOnSheet = false;
        _isGivenUp = true;
    }

    public Slot Sprite(Sprite sprite, Look look)
    {
        var key = (sprite, look);
        var isLarge = sprite.Width > LargePicture || sprite.Height > LargePicture;
        var copies = isLarge ? _pictures : _sprites;
        if (!copies.TryGetValue(key, out var copied))
            copies.Add(key, copied = new Copied(isLarge ? AddPicture(sprite, look) : AddSprite(sprite, look)));
        copied.ShownAt = _frame;
        return copied.Slot;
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
            var pixels = Scratch(w * h);
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++) pixels[y * w + x] = cover[y * width + x] * 0x01010101u;
            Write(slot, w, h, pixels, 2);
        }
        return _glyphs[key] = (slot, left, top);
    }

    private static int Round(int length) => (length + Grain - 1) & -Grain;

    private static int RoundLetter(int length) => (length + 2 + GlyphGrain - 1) & -GlyphGrain;

    /// <summary>Unless it is still shown.</summary>
    private void RemoveOldestPicture()
    {
        var (oldest, shownAt) = (default((Sprite Sprite, Look)), _frame);
        foreach (var (key, copied) in _pictures)
            if (copied.ShownAt < shownAt) (oldest, shownAt) = (key, copied.ShownAt);
        if (!_pictures.Remove(oldest, out var removed)) return;
        textures.Remove(removed.Slot.Sheet);
        oldest.Sprite!.IsOnSheet = false;
    }

    /// <summary>True when all that the last frame showed is decoded, so that copying it again doesn't hold up the next one.</summary>
    private bool PrepareShownPages()
    {
        if (!textures.TakePixels) return true;
        var isReady = true;
        foreach (var ((sprite, _), copied) in _sprites)
            if (copied.ShownAt == _frame) isReady &= sprite.Page.Prepare().IsCompleted;
        return isReady;
    }

    private void StartAfresh()
    {
        foreach (var (sheet, _, _) in _rooms.Skip(1)) textures.Remove(sheet);
        // A driver frees a removed sheet only some frames later, so the first one is used again
        if (_rooms is [var first, ..]) _spare = first.Sheet;
        foreach (var (sprite, _) in _sprites.Keys) sprite.IsOnSheet = false;
        _sprites.Clear();
        _glyphs.Clear();
        _rooms.Clear();
        (_letters, _white, _freshSince, _isGivenUp) = (null, null, _frame + 1, false);
        Version++;
    }

    /// <summary>On a sheet of its own.</summary>
    private Slot AddPicture(Sprite sprite, Look look)
    {
        var (width, tall) = (sprite.Width, sprite.Height);
        var slot = new Slot(textures.Create(width, tall), 0, 0, width, tall, Vector2.One / new Vector2(width, tall));
        if (textures.TakePixels) Copy(sprite, look, slot, width, tall, int.MaxValue);
        return slot;
    }

    private Slot AddSprite(Sprite sprite, Look look)
    {
        var slot = Place(sprite.Width, sprite.Height);
        if (textures.TakePixels) Copy(sprite, look, slot, Round(sprite.Width + Grain), Round(sprite.Height + Grain), Levels);
        return slot;
    }

    /// <summary>At least so many clear pixels, until the next call.</summary>
    private uint[] Scratch(int length)
    {
        if (_scratch.Length < length) _scratch = new uint[BitOperations.RoundUpToPowerOf2((uint)length)];
        Array.Clear(_scratch, 0, length);
        return _scratch;
    }

    private void Copy(Sprite sprite, Look look, in Slot slot, int width, int tall, int levels)
    {
        var pixels = Scratch(width * tall);
        sprite.Page.Use(page => SpritePixels.Copy(page, sprite, look, pixels, width));
        sprite.IsOnSheet = true;
        Write(slot, width, tall, pixels, levels);
    }

    private Slot AddWhite()
    {
        var slot = Place(Grain, Grain);
        if (textures.TakePixels)
        {
            var pixels = Scratch(4 * Grain * Grain);
            for (var y = 0; y < Grain; y++) Array.Fill(pixels, uint.MaxValue, 2 * Grain * y, Grain);
            Write(slot, 2 * Grain, 2 * Grain, pixels, Levels);
        }
        return slot with { X = slot.X + Grain / 2, Y = slot.Y + Grain / 2, Width = 1, Height = 1 };
    }

    private Slot Place(int width, int tall)
    {
        var (w, h) = (Round(width + Grain), Round(tall + Grain));
        foreach (var (sheet, room, unit) in _rooms)
            if (room.Place(w, h) is { } at) return new(sheet, at.X, at.Y, width, tall, unit);
        var height = _rooms.Count == 0 ? firstHeight : FurtherHeight;
        var added = TakeSpare() ?? textures.Create(Width, height);
        _rooms.Add((added, new Skyline(Width, height, Grain), Vector2.One / new Vector2(Width, height)));
        var (x, y) = _rooms[^1].Room.Place(w, h)!.Value;
        return new(_rooms[^1].Sheet, x, y, width, tall, _rooms[^1].Unit);
    }

    /// <summary>Wipes it, since the edges of new sprites would show what lay beside them.</summary>
    private int? TakeSpare()
    {
        if (_spare is not { } sheet) return null;
        _spare = null;
        for (var level = 0; level <= Levels && textures.TakePixels; level++)
        {
            var clear = Scratch(Width * Strip);
            for (var y = 0; y < firstHeight >> level; y += Strip) textures.Write(sheet, level, 0, y, Width >> level, Strip, clear);
        }
        return sheet;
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
            SpritePixels.Halve(pixels, ref width, ref height);
        }
    }

    private sealed class Copied(Slot slot)
    {
        public Slot Slot => slot;
        public long ShownAt { get; set; }
    }
}
