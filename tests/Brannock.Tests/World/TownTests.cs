/*
 * Checks the town as a whole: where its businesses stand, what drawing it costs, and how its
 * panels, neighbours and collectors answer to the state of the game. Most tests open a
 * GalleryHouse on a named page, change currencies or cards through the game's services and then
 * look at the nodes. The two drawing tests instead measure frame by frame, one for allocated bytes
 * and one for batches. LargeTextures gives the latter a painter that needs no graphics device.
 */
using System.Xml.Linq;
using Brannock.App;
using Brannock.Engine;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class TownTests
{
    [Theory]
    [InlineData(1), InlineData(3), InlineData(5), InlineData(6), InlineData(8), InlineData(12)]
    public void A_town_has_its_businesses_from_the_harbour_upwards_and_no_gap_between_them(int businesses)
    {
        using var house = new GalleryHouse($"Town {businesses}");
        var panels = house.Panels.OrderBy(static p => p.Node.WorldPosition.Y).ToArray();
        // Sorted from the lowest up, the panels must follow the order of the game's own
        // businesses.
        Assert.Equal(Enumerable.Range(0, businesses).Select(i => house.Generator(i).generatorData.id), panels.Select(static p => p.GeneratorId));
        // Zipping the list with itself, moved by one, compares each panel with the next one up:
        // 4.5 units higher and facing the other way.
        Assert.All(panels.Zip(panels.Skip(1)), static pair =>
        {
            Assert.Equal(4.5f, pair.Second.Node.WorldPosition.Y - pair.First.Node.WorldPosition.Y, 0.01f);
            Assert.NotEqual(pair.First.FlipX, pair.Second.FlipX);
        });

        var (terrain, bounds) = (house.Town.WorldMap.Tilemaps[0].Tilemap, house.Camera.CameraBounds);
        // The harbour joins at the lower edge
        for (var y = 2.3f; y < bounds.Top; y += 0.7f)
            for (var x = -16f; x < 16; x += 0.7f)
                Assert.True(terrain.HasTile(house.Town.Grid.WorldToCell(new(x, y))), $"There is a hole at {x}, {y}");
        // A second signal would mean that the town was built or announced twice.
        Assert.Single(house.Completed);
        Assert.Empty(house.Faults);
    }

    [Fact]
    public void A_town_at_work_costs_few_draw_calls_and_no_memory()
    {
        using var house = new GalleryHouse("Town 12", 540, 960);
        house.Host.Painter.Records = true;
        house.Host.Run(1);
        Assert.InRange(house.Host.Painter.DrawCalls, 1, 10);
        house.Host.Painter.Records = false;
        // This frame takes whatever the switch of Records costs, before the count begins.
        house.Host.Frame();
        // Two seconds hold four saves of two frames each, and a few small changes. All other frames allocate nothing.
        var allocated = new long[120];
        // The array exists before the loop, so the measuring adds no bytes of its own. The counter
        // only grows and covers this thread alone, hence the difference around each frame.
        for (var frame = 0; frame < allocated.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            house.Host.Frame();
            allocated[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The saves explain 4 * 2 = 8 frames, which leaves 8 for the small changes.
        Assert.InRange(allocated.Count(static bytes => bytes > 0), 0, 16);
    }

    [Fact]
    public void A_full_town_takes_few_draw_calls_from_the_harbour_to_its_last_business()
    {
        const string lastChapter = "stage_006";
        // EditData gives the chapter twelve businesses and Prepare buys them, so that all are at
        // work.
        var page = new GamePage("Full town", lastChapter)
        {
            EditData = static data => GalleryTown.SetBusinesses(data, lastChapter, 12),
            Prepare = static services => GalleryTown.BuyBusinesses(services, 12),
        };
        using var house = new GalleryHouse(page, 540, 960);
        var painter = new Painter(new LargeTextures());
        // Swaps in a painter whose textures may be 16384 pixels long, so that the batches can be
        // counted for such sheets.
        house.Host.Loop.Use<Renderer>().Painter = painter;
        // Clamping the two extremes yields the lowest and the highest place the camera may take.
        var (bottom, top) = (house.Camera.Clamp(float.MinValue), house.Camera.Clamp(float.MaxValue));
        var calls = new int[120];
        for (var frame = 0; frame < calls.Length; frame++)
        {
            // Runs from 0 / 119 to 119 / 119, so both ends are visited. The 1f makes this a float
            // division; with whole numbers it would be 0 until the last frame.
            house.Camera.Height = float.Lerp(bottom, top, frame / (calls.Length - 1f));
            // The loop is run directly and not through the host, so the painter is cleared here;
            // the batches read below then belong to one frame.
            painter.Clear(house.Host.Cameras.Screen);
            house.Host.Loop.Frame(1 / 60f);
            calls[frame] = painter.Batches.Count;
        }
        Assert.InRange(calls.Max(), 1, 5);
    }

    [Fact]
    public void Buying_a_business_gives_it_its_colours_and_its_neighbour()
    {
        using var house = new GalleryHouse("Town 3");
        // The highest panel is the last business, which this page leaves unbought.
        var panel = house.Panels.MaxBy(static p => p.Node.WorldPosition.Y)!;
        var (art, neighbours) = (panel.Node.GetInChildren<MovingPicture>()!, panel.Characters);
        Assert.Equal((Look.Grey, false), (art.Look, art.Producing));
        Assert.All(neighbours, static n => Assert.False(n.Node.ActiveInTree));

        house.Get<ICurrencyManager>().SetCurrencyAmount("idle_currency", panel.Entity!.costToBuy);
        panel.Entity.Buy();
        Assert.Equal((Look.Normal, true), (art.Look, art.Producing));
        // Buying shows both neighbours, but neither is obtained until its card arrives. Bramble's
        // card then obtains the first one only.
        Assert.Equal(2, neighbours.Count(static n => n.Node.ActiveInTree));
        Assert.All(neighbours, static n => Assert.False(n.IsObtained));
        house.Get<ICurrencyManager>().AddCurrencyAmount("character_card_bramble", 1);
        Assert.Equal([true, false], neighbours.Select(static n => n.IsObtained));
    }

    [Fact]
    public void A_better_card_gives_the_business_a_new_look()
    {
        using var house = new GalleryHouse("Town 3");
        var panel = house.Panels.Single(static p => p.GeneratorId == "generator_kettle_cart");
        var view = panel.Node.GetInChildren<GeneratorView>()!;
        string Look() => view.Renderers[0].Sprite!.Name;
        Assert.Equal("generator_kettle_cart_0", Look());
        // Four upgrades lead from look 0 to look 3, so the number of the sprite is not the level.
        for (var level = 1; level <= 4; level++) panel.UpgradeableCurrency!.upgradeableSavedData.Upgrade();
        // The levels were raised in the saved data directly, so the view is told to look again.
        view.UpdateRenderer(checkState: false);
        Assert.Equal("generator_kettle_cart_3", Look());
    }

    [Fact]
    public void Whoever_is_celebrated_comes_to_the_door_meanwhile()
    {
        using var house = new GalleryHouse("Raised helper");
        var helpers = house.Panels.Single(static p => p.GeneratorId == "generator_kettle_cart").Characters;
        // Positions are relative to the parent, and whoever is closest to its x = 0 stands at the
        // door.
        string AtDoor() => helpers.MinBy(static c => MathF.Abs(c.Node.Position.X))!.ID;
        Assert.Equal((true, "character_card_bramble"), (house.Get<GeneratorHeroMomentManager>().IsRunningAnimation, AtDoor()));
        house.EndCelebrations();
        Assert.Equal("character_card_lunetta", AtDoor());
    }

    [Fact]
    public void Collectors_take_the_free_places_in_order()
    {
        using var house = new GalleryHouse("Town 1");
        var bottom = house.Town.Bottom!;
        // The names of the places come from the layout itself, so the test follows when the layout
        // changes.
        var places = XElement.Load(ContentFiles.Need("layouts/Prefabs/WorldMap/Bottom/default_bottom.xml")).Attribute("collectorDummies")!.Value;
        var panels = bottom.Node.GetAllInChildren<CollectorPanel>().ToDictionary(static panel => panel.CollectorEntity);
        // Takes the collectors in the order of the content, keeps those with a panel and names the
        // node each hangs on. Equality also means that no place is left over, which the refusals
        // below rely on.
        Assert.Equal(places.Split(','), house.Get<IContent>().collectorEntities.Where(panels.ContainsKey).Select(c => panels[c].Node.Parent?.Name));
        Assert.NotEmpty(bottom.Node.Find("sundial")!.Children);
        // Announced before the calls that cause it, as both newcomers are refused with a logged
        // error.
        house.ExpectError("no place at the harbour");
        Node collector = new("third"), vip = new("second vip");
        bottom.AddCollector(collector);
        bottom.AddSubscriptionCollector(vip);
        // Whoever finds no place stays without a parent.
        Assert.Equal((null, null), (collector.Parent, vip.Parent));
        Assert.Equal(["\"third\" has no place", "\"second vip\" has no place"], house.Errors.Select(static e => e.Split(" at the harbour")[0]));
        // A character's card gives the name behind its prefix; a costume's card gives an empty
        // one.
        Assert.Equal(("splash", ""), (bottom.GetCharacterId("character_card_splash"), bottom.GetCharacterId("costume_card_splash_diver")));
    }

    /// <summary>Pixels are painted for them as for a window, and dropped.</summary>
    private sealed class LargeTextures : ITextures
    {
        /// <summary>
        /// Sheets are numbered from 0 in the order of their creation, so each gets a number of its
        /// own.
        /// </summary>
        private int _count;

        public bool TakePixels => true;
        public int LongestSide => 16384;

        public int Create(int width, int height) => _count++;

        public void Remove(int sheet) { }

        public void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels, int start) { }
    }
}
