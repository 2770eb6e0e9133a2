namespace Brannock.Engine;

/// <summary>A place on a sheet, in pixels from its upper left corner. The unit is a pixel's share of the sheet.</summary>
internal readonly record struct Slot(int Sheet, int X, int Y, int Width, int Height, Vector2 Unit);

/// <summary>
/// Large sheets onto which sprites and letters are copied when they are first shown. A whole screen then needs very few
/// draw calls. A sheet weighs up to 90 MB, so when the few that are kept are full, they are filled anew.
/// </summary>
internal sealed class Sheets(ITextures textures, int firstHeight)
{
    /// <summary>Smaller copies of each sprite, so that nothing flickers in a small window.</summary>
    public const int Levels = 4;
    private const int Grain = 1 << Levels, GlyphGrain = 4, GlyphSide = 496, Width = 4096, LargePicture = 1200;
    /// <summary>The world's two hold all of the largest town, so that scrolling through it doesn't fill them anew.</summary>
    private const int KeptSheets = 2, FurtherHeight = 1536;
    /// <summary>Each place brings its own clear edge, so whatever lay on the sheet before needn't be wiped.</summary>
    private const int Margin = Grain / 2;

    private readonly Dictionary<(Sprite Sprite, Look), Copied> _sprites = [], _pictures = [];
    private readonly Dictionary<GlyphKey, (Slot Slot, int Left, int Top)> _glyphs = [];
    private readonly List<(int Sheet, Skyline Room, Vector2 Unit)> _rooms = [];
    private (Skyline Room, Slot Corner)? _letters;
    private Slot? _white;
    private uint[] _scratch = [];
    private long _frame, _freshIn;

    /// <summary>Changes when all places were given up.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels that are plain white.</summary>
    public Slot White => _white ??= AddWhite();

    /// <summary>Something has found no room: the places of this frame are void, and it must start afresh.</summary>
    public bool IsFull { get; private set; }

    private bool TakesPixels => textures.TakePixels && !IsFull;

    /// <summary>Between two frames.</summary>
    public void Tidy()
    {
        if (_pictures.Count > 1) RemoveOldestPicture();
        _frame++;
    }

    /// <summary>Gives up all places. What the same frame still shows gets as many sheets as it needs.</summary>
    public void StartAfresh()
    {
        foreach (var (sheet, _, _) in _rooms.Skip(KeptSheets)) textures.Remove(sheet);
        if (_rooms.Count > KeptSheets) _rooms.RemoveRange(KeptSheets, _rooms.Count - KeptSheets);
        foreach (var (_, room, _) in _rooms) room.Clear();
        _sprites.Clear();
        _glyphs.Clear();
        (_letters, _white, _freshIn, IsFull) = (null, null, _frame, false);
        Version++;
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
        if (TakesPixels)
        {
            var cover = Glyphs.Draw(key, width, height);
            var (w, h) = (RoundLetter(width), RoundLetter(height));
            var pixels = Scratch(w * h);
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++) pixels[y * w + x] = cover[y * width + x] * 0x01010101u;
            Write(slot.Sheet, slot.X, slot.Y, w, h, pixels, 2);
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
        if (_pictures.Remove(oldest, out var removed)) textures.Remove(removed.Slot.Sheet);
    }

    /// <summary>On a sheet of its own.</summary>
    private Slot AddPicture(Sprite sprite, Look look)
    {
        var (width, tall) = (sprite.Width, sprite.Height);
        var slot = new Slot(textures.Create(width, tall), 0, 0, width, tall, Vector2.One / new Vector2(width, tall));
        if (!textures.TakePixels) return slot;
        var pixels = Scratch(width * tall);
        SpritePixels.Read(sprite, look, pixels, width);
        Write(slot.Sheet, 0, 0, width, tall, pixels, int.MaxValue);
        return slot;
    }

    private Slot AddSprite(Sprite sprite, Look look) =>
        Add(sprite.Width, sprite.Height, (pixels, stride) => SpritePixels.Read(sprite, look, pixels, stride));

    private Slot AddWhite()
    {
        // Wide enough for its middle to stay white in the smallest copy
        const int side = 3 * Grain;
        var slot = Add(side, side, static (pixels, stride) =>
        {
            for (var y = 0; y < side; y++) pixels.Slice(y * stride, side).Fill(uint.MaxValue);
        });
        return slot with { X = slot.X + side / 2, Y = slot.Y + side / 2, Width = 1, Height = 1 };
    }

    /// <param name="paint">Gets clear pixels from the upper left corner on, and the length of a row.</param>
    private Slot Add(int width, int tall, Action<Span<uint>, int>? paint)
    {
        var (w, h) = (Round(width + 2 * Margin), Round(tall + 2 * Margin));
        var place = Place(w, h);
        if (TakesPixels)
        {
            var pixels = Scratch(w * h);
            paint?.Invoke(pixels.AsSpan(Margin * w + Margin), w);
            Write(place.Sheet, place.X, place.Y, w, h, pixels, Levels);
        }
        return place with { X = place.X + Margin, Y = place.Y + Margin, Width = width, Height = tall };
    }

    private Slot Place(int width, int tall)
    {
        foreach (var (sheet, room, unit) in _rooms)
            if (room.Place(width, tall) is { } at) return new(sheet, at.X, at.Y, width, tall, unit);
        IsFull = _rooms.Count >= KeptSheets && _freshIn != _frame;
        if (IsFull) return default;
        var height = _rooms.Count == 0 ? firstHeight : FurtherHeight;
        _rooms.Add((textures.Create(Width, height), new Skyline(Width, height, Grain), Vector2.One / new Vector2(Width, height)));
        return Place(width, tall);
    }

    /// <summary>At least so many clear pixels, until the next call.</summary>
    private uint[] Scratch(int length)
    {
        if (_scratch.Length < length) _scratch = new uint[BitOperations.RoundUpToPowerOf2((uint)length)];
        Array.Clear(_scratch, 0, length);
        return _scratch;
    }

    /// <summary>Letters stand close together in a corner of a sheet.</summary>
    private Slot PlaceLetter(int width, int height)
    {
        var (w, h) = (RoundLetter(width), RoundLetter(height));
        if (w > GlyphSide || h > GlyphSide) return Add(w, h, null) with { Width = width, Height = height };
        while (true)
        {
            if (_letters is var (room, letters) && room.Place(w, h) is { } at)
                return letters with { X = letters.X + at.X, Y = letters.Y + at.Y, Width = width, Height = height };
            _letters = (new Skyline(GlyphSide, GlyphSide, GlyphGrain), Add(GlyphSide, GlyphSide, null));
        }
    }

    private void Write(int sheet, int x, int y, int width, int height, uint[] pixels, int levels)
    {
        for (var level = 0; ; level++, x /= 2, y /= 2)
        {
            textures.Write(sheet, level, x, y, width, height, pixels);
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
