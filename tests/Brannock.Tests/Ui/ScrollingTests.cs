/*
 * Runs scroll views on a bare UiStage with simulated time and pointer moves, and checks where they
 * come to rest and what gets pressed. Each test hangs its nodes under the stage's root, acts
 * through the host and reads the result after letting time pass. xUnit makes a new instance for
 * each test, so no stage is shared.
 */
using Autofac;
using Brannock.Engine;
using Brannock.Ui;
using Vector2 = System.Numerics.Vector2;

namespace Brannock.Tests.Ui;

public sealed class ScrollingTests : IDisposable
{
    private readonly UiStage _stage = new(static b =>
    {
        // ExternallyOwned keeps the container from disposing an object that belongs to the loop.
        b.Register(static _ => Loop.Current.Use<Sounds>()).ExternallyOwned();
        b.RegisterInstance<IPreferences>(new Preferences(Path.Combine(Path.GetTempPath(), "brannock-nowhere", "preferences")));
        b.Register(static _ => Loop.Current).ExternallyOwned();
        b.RegisterType<AudioManager>().SingleInstance();
    });

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_carousel_turns_by_itself_and_by_swipes_up_to_its_ends()
    {
        _stage.Root.AddChild(_stage.Get<IResources>().CreateLayout("gallery/Carousel"));
        var carousel = _stage.Host.Find("Carousel").Need<BaseCarouselScrollView>();
        var view = _stage.Host.Find("Carousel").Need<ScrollView>();
        int Page(float seconds)
        {
            _stage.Host.Run(seconds);
            // Positions run from 0 to 1; whole percents hide small float remainders, so three
            // pages rest at 0, 50 and 100.
            return (int)MathF.Round(view.HorizontalPosition * 100);
        }

        // It turns after three seconds, then three after each turn, and begins anew
        Assert.Equal([0, 50, 100, 0], [Page(2.9f), Page(0.5f), Page(3.3f), Page(3.3f)]);

        // A swipe starts the wait again: 3.1 seconds later the page is still 50, and 0.6 more
        // bring 100.
        _stage.Host.Drag("Carousel", new(-100, 0));
        Assert.Equal([50, 50], [Page(0.5f), Page(2.6f)]);
        Assert.Equal(100, Page(0.6f));
        // Swiped beyond its last page, the carousel stays: seven seconds would hold two turns.
        _stage.Host.Drag("Carousel", new(-100, 0));
        Assert.Equal((100, false), (Page(7), carousel.CanAutoSwipping));
        // A drag of 20 falls back to the same page, one of 100 turns it.
        _stage.Host.Drag("Carousel", new(20, 0));
        Assert.Equal(100, Page(0.5f));
        _stage.Host.Drag("Carousel", new(100, 0));
        Assert.Equal(50, Page(0.5f));
    }

    [Fact]
    public void A_place_in_a_list_is_shown_in_the_middle_as_far_as_the_ends_allow()
    {
        var list = Box(_stage.Root, "List", 500);
        var content = Box(list, "Content", 2500);
        var view = list.Add<ScrollView>();
        view.VerticalPosition = 1;
        // The list can scroll 2500 - 500 = 2000. Row 0 would need 0.5 + 1200 / 2000 = 1.1 and is
        // held at 1.
        var rows = Enumerable.Range(0, 25).Select(i => Box(content, $"{i}", 100, y: 1200 - 100 * i)).ToList();
        Assert.Equal([1, 0.5f, 0], [view.ScrollToCenter(rows[0]), view.ScrollToCenter(rows[12]), view.ScrollToCenter(rows[24])]);
        Assert.Equal(0.25f, view.NormalizeScrollDistance(axis: 1, distance: 500));

        // Content no larger than its list leaves nothing to scroll, so the position stays and the
        // distance is 0 instead of a division by zero.
        content.Rect!.SizeDelta = new(500);
        Assert.Equal((view.VerticalPosition, 0), (view.ScrollToCenter(rows[12]), view.NormalizeScrollDistance(axis: 1, distance: 500)));
    }

    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(1.5f, 0)]
    public void A_finger_that_moved_the_town_presses_nothing(float way, int expectedClicks)
    {
        var (button, clicks) = (Box(_stage.Root, "House", 200).Add<Button>(), 0);
        button.AddListener(() => clicks++);
        button.Node.Add<DragTouchHandler>();
        var (camera, at) = (_stage.Host.Loop.Use<Cameras>().World.Node, _stage.Host.ScreenPoint(button.Node));
        _stage.Host.MovePointer(at, down: true);
        // The finger keeps its screen point, so the camera's way alone decides whether the press
        // still counts.
        camera.Position += new Vector2(0, way);
        _stage.Host.MovePointer(at);
        Assert.Equal(expectedClicks, clicks);
        _stage.Host.Run(0.1f);
        _stage.Host.Tap(button.Node);
        Assert.Equal(expectedClicks + 1, clicks);
    }

    private static Node Box(Node parent, string name, float size, float y = 0) =>
        parent.AddChild(new Node(name) { Rect = new LayoutRect { SizeDelta = new(size), Position = new(0, y) } });
}
