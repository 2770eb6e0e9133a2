/*
 * Checks how the painter uses its sheets, the large textures onto which it copies sprites and
 * letters. Instead of a graphics device it gets CountedTextures, which counts the sheets made and
 * the pixels written. Frame plays one picture as the host would, drawing it again for as long as
 * StartOver asks for it. The tests then look at how many sheets there are, how many draws a frame
 * took and when the pixels were copied.
 */
using System.Numerics;
using Color = Microsoft.Xna.Framework.Color;

namespace Brannock.Engine.Tests;

/// <summary>How much the painter keeps on the graphics device.</summary>
public sealed class SheetTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CountedTextures _textures = new();
    private readonly Painter _painter;

    public SheetTests() => _painter = new(_textures);

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(1000, 2)]
    [InlineData(1900, 4)]
    public void Sprites_that_are_no_longer_shown_do_not_gather(int side, int kept)
    {
        for (var i = 0; i < 100; i++)
        {
            // Brings a new sprite in every frame. Created counts all sheets ever made, so a low
            // number after 100 frames means that the room of old sprites is used again.
            Frame(Sprites(1, side));
            Assert.InRange(_textures.Created, 1, kept);
        }
    }

    [Fact]
    public void A_frame_in_which_the_sheets_run_full_shows_each_sprite_from_a_place_of_its_own()
    {
        var staying = Sprites(3, 1000);
        for (var i = 0; i < 20; i++)
        {
            Frame([.. staying, .. Sprites(2, 1000)]);

            var batches = Enumerable.Range(0, _painter.Batches.Count).Select(k => _painter.Batches[k]);
            // The sheet and the first corner's texture coordinate stand for a sprite's place. If a
            // place were given away in the middle of a frame without drawing it again, two quads
            // would share one.
            var places = batches.SelectMany(b => b.Corners.ToArray().Chunk(4).Select(quad => (b.Sheet, quad[0].TextureCoordinate)));
            Assert.Equal(5, places.Count());
            Assert.Distinct(places);
        }
        Assert.Equal(1, _textures.Created);
    }

    [Theory]
    [InlineData(40, 1000)]
    [InlineData(4, 1900)]
    public void A_frame_that_needs_more_than_is_usually_kept_is_not_copied_again_and_again(int count, int side)
    {
        Frame([]);
        var sprites = Sprites(count, side);
        // These frames let the painter settle on the sheets it needs; from then on the same
        // sprites must not cost a new one.
        for (var i = 0; i < 3; i++) Frame(sprites);
        var created = _textures.Created;

        for (var i = 0; i < 10; i++) Frame(sprites);

        Assert.Equal(created, _textures.Created);
    }

    [Fact]
    public void The_next_world_takes_the_sheet_of_the_last_one()
    {
        for (var i = 0; i < 5; i++)
        {
            Frame(Sprites(12, 1000), _stage.Host.Cameras.World);
            // Five worlds of new sprites follow each other, and without this call the painter
            // would not know that the last one's are finished with.
            _painter.ForgetWorld();
        }

        Assert.Equal(1, _textures.Created);
    }

    [Theory]
    [InlineData(16384, 1)]
    [InlineData(4096, 2)]
    public void A_large_world_lies_on_as_few_sheets_as_the_device_allows(int longestSide, int sheets)
    {
        _textures.LongestSide = longestSide;
        // A painter of its own, made after LongestSide was set. A side of 4,096 holds four sprites
        // of 1,000, so one sheet takes 16 of the 20 and a second is needed; 16,384 has room for
        // them all.
        var (painter, world) = (new Painter(_textures), Sprites(20, 1000));
        for (var i = 0; i < 3; i++) Assert.Equal(1, Frame(world, _stage.Host.Cameras.World, painter: painter));

        Assert.Equal((sheets, sheets), (_textures.Created, painter.Batches.Count));
    }

    [Fact]
    public void All_that_is_out_of_sight_is_copied_at_once_while_nobody_sees_it()
    {
        _textures.TakePixels = true;
        var town = Town();
        // At x = 5000 the town is out of sight, but a covered frame may take its time and copies
        // everything. Showing it afterwards writes no more pixels.
        Frame(town, _stage.Host.Cameras.World, 5000, isCovered: true);
        Assert.Equal(0, PixelsOf(town, 0));
    }

    [Fact]
    public void A_change_of_scene_makes_room_for_the_next_pages()
    {
        Frame(Sprites(9, 1000));
        _painter.ForgetWorld();
        Frame(Sprites(1, 1000));

        // One draw means that the eleven new sprites found room without the frame having to start
        // over.
        Assert.Equal(1, Frame(Sprites(11, 1000)));
    }

    [Fact]
    public void What_is_out_of_sight_is_copied_little_by_little_and_needs_nothing_more_when_it_comes()
    {
        _textures.TakePixels = true;
        var town = Town();
        // ToArray plays the 60 frames once, here; a lazy query would play them again for Max and
        // again for Sum.
        var shares = Enumerable.Range(0, 60).Select(_ => PixelsOf(town, 5000)).ToArray();

        // At least something is copied, but no single frame bears more than a quarter of the
        // whole.
        Assert.InRange(shares.Max(), 1, shares.Sum() / 4);
        Assert.Equal(0, PixelsOf(town, 0));
    }

    [Theory]
    [InlineData("PlotPoints/Backgrounds/terrace")]
    [InlineData("town/bench")]
    public void A_picture_that_another_program_holds_comes_when_it_is_free(string name)
    {
        _textures.TakePixels = true;
        var (file, tries) = (new Sprites().Find(name)!, 0);
        var sprite = new Sprite
        {
            Name = "held", Width = file.Width, Height = file.Height, ReadFile = () => ++tries < 3 ? throw new IOException("held") : file.ReadFile(),
        };
        for (var i = 0; i < 200; i++) Frame([sprite]);

        Assert.Equal((3, true), (tries, _textures.HasColour));
    }

    [Fact]
    public void A_backdrop_that_comes_as_the_sheets_run_full_gets_its_pixels()
    {
        _textures.TakePixels = true;
        var all = new Sprites();
        // The largest sprites come first, 25 a round, to fill the sheets quickly.
        var others = all.Names.Select(n => all.Find(n)!).OrderByDescending(static s => s.Width * s.Height).Chunk(25).GetEnumerator();
        foreach (var (i, name) in ((string[])["puddle_lane", "puddle_lane_side", "rooftops", "terrace", "terrace_side"]).Index())
        {
            others.MoveNext();
            // A new size in each round, so that the letters too need new room.
            var letters = new TextLayout(new("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ", 300 + i));
            Frame([all.Find($"PlotPoints/Backgrounds/{name}")!, .. others.Current], letters: letters);

            // Painted is emptied after each round, so every sheet that is drawn from must have had
            // pixels written in this very round.
            for (var k = 0; k < _painter.Batches.Count; k++) Assert.Contains(_painter.Batches[k].Sheet, _textures.Painted);
            _textures.Painted.Clear();
        }
    }

    /// <summary>
    /// Each one is an object of its own, so the painter sees them as different sprites although
    /// they share an empty name. Their files are empty, which suits tests about room and not about
    /// pixels.
    /// </summary>
    private static Sprite[] Sprites(int count, int side) =>
        [.. Enumerable.Range(0, count).Select(_ => new Sprite { Name = "", ReadFile = () => [], Width = side, Height = side })];

    private static Sprite[] Town()
    {
        var all = new Sprites();
        return [.. all.Names.Where(static n => n.StartsWith("town/", StringComparison.Ordinal)).Select(n => all.Find(n)!)];
    }

    /// <summary>
    /// The pixels written by this one frame; 0 means that all it shows was there already.
    /// </summary>
    private long PixelsOf(Sprite[] sprites, float x)
    {
        var before = _textures.Written;
        Frame(sprites, _stage.Host.Cameras.World, x);
        return _textures.Written - before;
    }

    /// <summary>Answers how often it had to be drawn.</summary>
    private int Frame(
        Sprite[] sprites, Camera? camera = null, float x = 0, TextLayout? letters = null, bool isCovered = false, Painter? painter = null)
    {
        var draws = 0;
        painter ??= _painter;
        // Cleared once for each frame, but Use and all drawing stand inside the loop: when
        // StartOver answers true, everything has to be handed over again.
        painter.Clear(_stage.Host.Cameras.Screen, isCovered);
        do
        {
            draws++;
            painter.Use(camera ?? _stage.Host.Cameras.Interface, 1);
            foreach (var sprite in sprites)
                painter.Sprite(sprite, new(0, 0, 1, 1), new(0, 0, 1, 1), Matrix3x2.CreateTranslation(x, 0), Color.White, Look.Normal);
            if (letters is not null) painter.Text(letters, Matrix3x2.Identity, Color.White);
        }
        while (painter.StartOver());
        // Only the last draw counts, and none of its batches may point to a sheet that was removed
        // on the way.
        for (var i = 0; i < painter.Batches.Count; i++) Assert.Contains(painter.Batches[i].Sheet, _textures.Alive);
        return draws;
    }

    /// <summary>
    /// Stands in for the graphics device and checks its use as well: sides within LongestSide, and
    /// no writing to or removing of a sheet that is not alive.
    /// </summary>
    private sealed class CountedTextures : ITextures
    {
        public HashSet<int> Alive { get; } = [];
        public int Created { get; private set; }
        public long Written { get; private set; }
        public HashSet<int> Painted { get; } = [];
        public bool TakePixels { get; set; }
        public int LongestSide { get; set; } = 16384;
        public bool HasColour { get; private set; }

        public int Create(int width, int height)
        {
            Assert.InRange(Math.Max(width, height), 1, LongestSide);
            // Numbers are not given out twice, so a sheet that was removed cannot be mistaken for
            // a later one.
            Alive.Add(++Created);
            return Created;
        }

        public void Remove(int sheet) => Assert.True(Alive.Remove(sheet));

        public void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels, int start)
        {
            Assert.Contains(sheet, Alive);
            Written += width * height;
            Painted.Add(sheet);
            // Stays true once a pixel other than 0 has been written.
            HasColour |= pixels.AsSpan(start, width * height).ContainsAnyExcept(0u);
        }
    }
}
