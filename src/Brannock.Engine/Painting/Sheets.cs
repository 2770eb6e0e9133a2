namespace Brannock.Engine;

/// <summary>A place on a sheet, in pixels from its upper left corner. The unit is a pixel's share of the sheet.</summary>
internal readonly record struct Slot(int Sheet, int X, int Y, int Width, int Height, Vector2 Unit);

/// <summary>
/// Large sheets onto which sprites and letters are copied when they are first shown. A whole screen then needs very few
/// draw calls. A sheet weighs up to 110 MB, so when it is full, it is filled anew.
/// </summary>
/// <param name="height">Of the sheet that is kept. Where the device allows less, a further one is kept too.</param>
internal sealed class Sheets(ITextures textures, Copier copier, int height)
{
    /// <summary>Smaller copies of each sprite, so that nothing flickers in a small window.</summary>
    public const int Levels = 4;
    private const int Grain = 1 << Levels, GlyphGrain = 4, GlyphSide = 496, Width = 4096, LargePicture = 1200;
    private const int FurtherHeight = 1536;
    /// <summary>Backdrops are as high as this or lower. Two fill a wide window, and two more those of a page that comes or goes.</summary>
    private const int PictureWidth = 1080, PictureHeight = 1920, KeptPictures = 4;
    /// <summary>What a frame copies of that which is out of sight: a millisecond or two.</summary>
    private const int PixelsAhead = 250_000;
    /// <summary>Between two tries to read pictures that another program holds.</summary>
    private const int FramesBetweenTries = 30;
    /// <summary>Each place brings its own clear edge, so whatever lay on the sheet before needn't be wiped.</summary>
    private const int Margin = Grain / 2;

    private readonly int _firstHeight = Math.Min(height, textures.LongestSide);
    private readonly Dictionary<(Sprite Sprite, Look), Copied> _sprites = [], _pictures = [];
    /// <summary>Textures for the next backdrops.</summary>
    private readonly Stack<int> _spares = [];
    private readonly Dictionary<GlyphKey, (Slot Slot, int Left, int Top)> _glyphs = [];
    private readonly List<(int Sheet, Skyline Room, Vector2 Unit)> _rooms = [];
    private (Skyline Room, Slot Corner)? _letters;
    private Slot? _white;
    /// <summary>Places that this frame has given away, still without their pixels.</summary>
    private readonly List<Blank> _blanks = [];
    /// <summary>Places whose pictures another program holds.</summary>
    private readonly List<Blank> _late = [];
    private long _frame, _freshIn;
    private int _pixelsToSpare;

    /// <summary>Changes when all places were given up.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels that are plain white.</summary>
    public Slot White => _white ??= AddWhite();

    /// <summary>Little room is left.</summary>
    public bool IsCrowded => _rooms is [var (_, first, _), ..] && first.IsHalfFull;

    /// <summary>Something has found no room: the places of this frame are void, and it must start afresh.</summary>
    public bool IsFull { get; private set; }

    private int KeptSheets => _firstHeight < height ? 2 : 1;

    /// <summary>Between two frames. One that is covered copies all that is there, however long it takes.</summary>
    public void Tidy(bool isCovered)
    {
        // While the loading screen still covers everything: the device takes long to make one
        if (_rooms.Count > 0 && _rooms.Count < KeptSheets) AddSheet();
        if (_pictures.Count > 0 && _pictures.Count + _spares.Count < KeptPictures) _spares.Push(textures.Create(PictureWidth, PictureHeight));
        if (_pictures.Count > KeptPictures && FindIdle(static _ => true) is { } idle) textures.Remove(Release(idle));
        if (_late.Count > 0 && _frame % FramesBetweenTries == 0)
        {
            _blanks.AddRange(_late);
            _late.Clear();
        }
        _frame++;
        _pixelsToSpare = !textures.TakePixels ? 0 : isCovered ? int.MaxValue : PixelsAhead;
    }

    /// <summary>Gives up all places. What the same frame still shows gets as many sheets as it needs.</summary>
    public void StartAfresh()
    {
        // Only backdrops keep theirs
        foreach (var blanks in (List<Blank>[])[_blanks, _late])
            blanks.RemoveAll(blank => _pictures.Values.All(p => p.Slot.Sheet != blank.Place.Sheet));
        foreach (var (sheet, _, _) in _rooms.Skip(KeptSheets)) textures.Remove(sheet);
        if (_rooms.Count > KeptSheets) _rooms.RemoveRange(KeptSheets, _rooms.Count - KeptSheets);
        foreach (var (_, room, _) in _rooms) room.Clear();
        _sprites.Clear();
        _glyphs.Clear();
        (_letters, _white, _freshIn, _pixelsToSpare, IsFull) = (null, null, _frame, 0, false);
        Version++;
    }

    public Slot Sprite(Sprite sprite, Look look)
    {
        var key = (sprite, look);
        var isLarge = IsLarge(sprite);
        var copies = isLarge ? _pictures : _sprites;
        if (!copies.TryGetValue(key, out var copied))
            copies.Add(key, copied = new Copied(isLarge ? AddPicture(sprite, look) : Need(TryAdd(sprite, look))));
        copied.ShownAt = _frame;
        return copied.Slot;
    }

    /// <summary>Copies a sprite that is out of sight, so that no single frame has to copy all that a scroll brings.</summary>
    public void Foresee(Sprite sprite, Look look)
    {
        if (_pixelsToSpare <= 0 || IsLarge(sprite) || _sprites.ContainsKey((sprite, look))) return;
        _pixelsToSpare -= sprite.Width * sprite.Height;
        if (TryAdd(sprite, look) is { } slot) _sprites.Add((sprite, look), new(slot));
        else _pixelsToSpare = 0;
    }

    /// <summary>At the end of a frame: all that has found a place in it gets its pixels.</summary>
    public void Fill() => copier.Fill(_blanks, _late);

    public (Slot Slot, int Left, int Top) Glyph(in GlyphKey key)
    {
        if (_glyphs.TryGetValue(key, out var found)) return found;
        var (left, top, width, height) = Glyphs.Measure(key);
        if (width <= 0 || height <= 0) return _glyphs[key] = default;
        var slot = PlaceLetter(width, height);
        Await(slot with { Width = RoundLetter(width), Height = RoundLetter(height) }, levels: 2, PainterOf(key, width, height));
        return _glyphs[key] = (slot, left, top);
    }

    private static Paint PainterOf(GlyphKey key, int width, int height) => (pixels, stride) =>
    {
        var cover = Glyphs.Draw(key, width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) pixels[y * stride + x] = cover[y * width + x] * 0x01010101u;
    };

    private static int Round(int length) => (length + Grain - 1) & -Grain;

    private static int RoundLetter(int length) => (length + 2 + GlyphGrain - 1) & -GlyphGrain;

    private static bool IsLarge(Sprite sprite) => sprite.Width > LargePicture || sprite.Height > LargePicture;

    /// <summary>On a sheet of its own, which the next one of that size takes over.</summary>
    private Slot AddPicture(Sprite sprite, Look look)
    {
        var (width, tall, height) = (sprite.Width, sprite.Height, Math.Max(sprite.Height, PictureHeight));
        var unit = Vector2.One / new Vector2(width, height);
        var sheet = FindIdle(slot => slot.Unit == unit) is { } idle ? Release(idle)
            : (width, height) == (PictureWidth, PictureHeight) && _spares.TryPop(out var spare) ? spare
            : textures.Create(width, height);
        var read = SpritePixels.Reader(sprite, look);
        var place = new Slot(sheet, 0, 0, width, Math.Min(tall + Grain, height), unit);
        Await(place, int.MaxValue, (pixels, stride) =>
        {
            read(pixels, stride);
            // Whatever lies below it must not shine through at its edge
            for (var y = tall; y < place.Height; y++) pixels.Slice((tall - 1) * stride, width).CopyTo(pixels[(y * stride)..]);
        });
        return place with { Height = tall };
    }

    /// <summary>The picture that has not been shown for longest, also not in the last frame.</summary>
    private (Sprite, Look)? FindIdle(Func<Slot, bool> suits)
    {
        var (oldest, shownAt) = (default((Sprite, Look)?), _frame - 1);
        foreach (var (key, copied) in _pictures)
            if (copied.ShownAt < shownAt && suits(copied.Slot)) (oldest, shownAt) = (key, copied.ShownAt);
        return oldest;
    }

    private int Release((Sprite, Look) picture)
    {
        _pictures.Remove(picture, out var released);
        _late.RemoveAll(blank => blank.Place.Sheet == released!.Slot.Sheet);
        return released!.Slot.Sheet;
    }

    private Slot AddWhite()
    {
        // Wide enough for its middle to stay white in the smallest copy
        const int side = 3 * Grain;
        var slot = Need(TryAdd(side, side, static (pixels, stride) =>
        {
            for (var y = 0; y < side; y++) pixels.Slice(y * stride, side).Fill(uint.MaxValue);
        }));
        return slot with { X = slot.X + side / 2, Y = slot.Y + side / 2, Width = 1, Height = 1 };
    }

    private Slot Need(Slot? slot)
    {
        IsFull |= slot is null;
        return slot ?? default;
    }

    private Slot? TryAdd(Sprite sprite, Look look) => TryAdd(sprite.Width, sprite.Height, SpritePixels.Reader(sprite, look));

    /// <summary>Null when the kept sheets have no room.</summary>
    private Slot? TryAdd(int width, int tall, Paint? paint)
    {
        if (Place(Round(width + 2 * Margin), Round(tall + 2 * Margin)) is not { } place) return null;
        Await(place, Levels, (pixels, stride) => paint?.Invoke(pixels[(Margin * stride + Margin)..], stride));
        return place with { X = place.X + Margin, Y = place.Y + Margin, Width = width, Height = tall };
    }

    private Slot? Place(int width, int tall)
    {
        foreach (var (sheet, room, unit) in _rooms)
            if (room.Place(width, tall) is { } at) return new(sheet, at.X, at.Y, width, tall, unit);
        if (_rooms.Count >= KeptSheets && _freshIn != _frame) return null;
        AddSheet();
        return Place(width, tall);
    }

    private void AddSheet()
    {
        var tall = _rooms.Count == 0 ? _firstHeight : FurtherHeight;
        _rooms.Add((textures.Create(Width, tall), new Skyline(Width, tall, Grain), Vector2.One / new Vector2(Width, tall)));
    }

    private void Await(in Slot place, int levels, Paint paint)
    {
        if (textures.TakePixels) _blanks.Add(new(place, levels, paint));
    }

    /// <summary>Letters stand close together in a corner of a sheet.</summary>
    private Slot PlaceLetter(int width, int height)
    {
        var (w, h) = (RoundLetter(width), RoundLetter(height));
        if (w > GlyphSide || h > GlyphSide) return Need(TryAdd(w, h, null)) with { Width = width, Height = height };
        while (true)
        {
            if (_letters is var (room, letters) && room.Place(w, h) is { } at)
                return letters with { X = letters.X + at.X, Y = letters.Y + at.Y, Width = width, Height = height };
            _letters = (new Skyline(GlyphSide, GlyphSide, GlyphGrain), Need(TryAdd(GlyphSide, GlyphSide, null)));
        }
    }

    private sealed class Copied(Slot slot)
    {
        public Slot Slot => slot;
        public long ShownAt { get; set; }
    }
}
