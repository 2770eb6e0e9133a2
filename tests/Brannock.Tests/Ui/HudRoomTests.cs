/*
 * Measures in a running gallery whether parts of the interface cover each other. A test opens a
 * page, brings it into the state in question and hands pairs of nodes to AssertApart, which
 * follows them over many frames. BoxOf makes their boxes comparable by turning them into window
 * pixels. Two tests compare edges in world units instead, where the reach of the art or the boats
 * matter.
 */
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;
using System.Numerics;

namespace Brannock.Tests.Ui;

/// <summary>What floats over the town covers neither its neighbours nor the signs below.</summary>
public sealed class HudRoomTests
{
    [Fact]
    public void The_arrow_down_hops_clear_of_the_button_in_both_of_its_places()
    {
        using var house = new GalleryHouse("Busy town");
        house.Town.Node.AddChild(new Node { Position = new(0, -20) }).Add(new NotifierEntityData());
        // The arrow has one place with a balloon and another without, so both are set in turn.
        foreach (var balloon in (StoreItemCategory[])[StoreItemCategory.TIMED_GACHA, StoreItemCategory.NONE])
        {
            house.Get<BottomNotificationsHelper>().SetNotificationBalloon(balloon);
            house.Host.Frame();
            var arrow = house.Host.Find("NotificationArrowDown");
            AssertApart(house, arrow, house.Host.Find("MaxButton"));
            // BoxOf takes the rect of the node alone and not of its children, so the picture
            // inside the arrow is checked by itself.
            AssertApart(house, arrow.Find("DownPicture")!, house.Host.Find("MaxButton"));
        }
    }

    [Theory]
    [InlineData("Busy town", "EmptyStall//Plate"), InlineData("Trade stall", "TradeOfferButton")]
    public void The_stalls_sign_passes_beside_the_buttons_at_the_edge_and_above_the_boats(string page, string sign)
    {
        using var house = new GalleryHouse(page);
        house.Get<BottomNotificationsHelper>().SetNotificationBalloon(StoreItemCategory.TIMED_GACHA);
        house.Camera.Height = house.Camera.CameraBounds.Y;
        // Recording has to be on before the frames run, because the boats are looked up in the
        // painted frame afterwards.
        house.Host.Painter.Records = true;
        house.Host.Run(0.1f);
        var node = house.Host.Find(sign);
        // Comparing the right edge of the sign with the left edge of the button leaves height out
        // of it, so the two stay apart however far the town is scrolled.
        foreach (var button in (string[])["StoreBalloon", "MaxButton"])
            Assert.True(BoxOf(house, node).Right <= BoxOf(house, house.Host.Find(button)).X, $"The sign can pass below the {button}");
        Assert.DoesNotContain(
            house.Host.Painter.Frame, d => d.What.StartsWith("town/boat", StringComparison.Ordinal) && d.Box.Overlaps(node.Rect!.World));
    }

    [Fact]
    public void The_way_to_the_cloud_leaves_the_names_of_the_businesses_free_when_the_town_opens()
    {
        using var house = new GalleryHouse("New town");
        var button = house.Host.Find("GoalPanel").Find("AscendButton")!;
        // Switched on by hand, so the check does not depend on how far the goals have come.
        button.SetActive(true);
        for (var place = 0; place < house.Panels.Length; place++) AssertApart(house, button, house.Panel(place, "GeneratorTitleLabel"));
    }

    [Fact]
    public void A_message_leaves_the_goals_that_can_be_claimed_and_the_counters_free()
    {
        using var house = new GalleryHouse("New town");
        house.Get<FloatingText.Factory>().Create(new("Not enough Coins yet.", "idle_currency", 123_400, isToExplode: false));
        // The message is created once but looked up in both rounds, so it has to last through 70
        // frames for the button and 70 more for the counter.
        foreach (var node in (Node[])[house.Host.Find("GoalPanel").Find("ClaimButton")!, house.Host.Find("HomeIdleCurrencyText")])
            AssertApart(house, house.Host.Find("FloatingText"), node);
    }

    [Fact]
    public void A_message_leaves_the_title_of_the_screen_below_it_free()
    {
        using var house = new GalleryHouse("Question dialog", hasFixedNumbers: false);
        foreach (var page in (string[])["Settings", "Neighbour list", "Neighbour", "Market", "Start over", "Friends login", "Question dialog"])
        {
            house.Open(page);
            var screen = Assert.IsAssignableFrom<Component>(house.Get<ScreenManager>().GetLastScreen());
            // The title is known by the folder of its sprite. First throws when there is none, so
            // a page added to this list needs a screen with such a picture.
            var title = screen.Node.GetAllInChildren<Picture>().First(static p => p.Sprite?.Name.Contains("/Titles/", StringComparison.Ordinal) == true);
            house.Get<FloatingText.Factory>().Create(new("Not yet."));
            AssertApart(house, house.Host.Find("FloatingText"), title.Node);
        }
    }

    [Fact]
    public void The_strips_and_the_stripes_behind_a_basket_reach_the_edges_of_the_widest_window()
    {
        using var house = new GalleryHouse("Busy town", 540, 960);
        // The view is 1920 units high, from -960 to 960. A window of 5760 by 1080 is therefore
        // 5760 * 1920 / 1080 = 10240 units wide, which gives the edges -5120 and 5120 used below.
        house.Host.Resize(new(5760, 1080));
        house.Host.Run(0.1f);
        foreach (var strip in (string[])["TopStrip", "BottomStrip"])
        {
            var sides = house.Host.Find(strip).GetInChildren<StripSides>()!.Node.Children;
            Assert.True(sides.Min(static s => s.Rect!.World.X) <= -5120 && sides.Max(static s => s.Rect!.World.Right) >= 5120);
        }

        house.Open("Basket");
        var stripes = house.Host.Find("Band").Children;
        foreach (var corner in (Vector2[])[new(-5120, -960), new(-5120, 960), new(5120, -960), new(5120, 960)])
        {
            // The corner is turned into the coordinates of each stripe, where X tells on which
            // side of the stripe's origin it lies. If all values had the same sign, the corner
            // would lie beyond the outermost stripe and stay bare.
            var across = stripes.Select(s => s.ToLocal(corner).X).ToList();
            Assert.True(across.Min() <= 0 && across.Max() >= 0, $"No stripe passes {corner}");
        }
    }

    /// <summary>For as long as the longest of their motions.</summary>
    private static void AssertApart(GalleryHouse house, Node node, Node other)
    {
        for (var frame = 0; frame < 70; frame++)
        {
            // Both boxes are taken anew after each frame, since either node may move. A single
            // overlap on the way fails, even if the nodes come to rest apart.
            house.Host.Frame();
            Assert.False(BoxOf(house, node).Overlaps(BoxOf(house, other)), $"{node.Name} covers {other.Name}");
        }
    }

    /// <summary>In pixels of the window.</summary>
    private static RectF BoxOf(GalleryHouse house, Node node)
    {
        // The nodes may belong to layers with different cameras, so their world boxes cannot be
        // compared directly. Both nodes need a rect.
        var (camera, box) = (house.Host.Loop.Use<Cameras>().For(node.Layer()), node.Rect!.World);
        var (min, max) = (camera.WorldToScreen(box.Min), camera.WorldToScreen(box.Max));
        // The vertical direction may turn over on the way to the screen. If the lower edge lands
        // at 300 and the upper one at 200, the box starts at 200 and is 100 high.
        return new(min.X, MathF.Min(min.Y, max.Y), max.X - min.X, MathF.Abs(max.Y - min.Y));
    }
}
