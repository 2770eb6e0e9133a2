/*
 * Checks scrolling with keys, drags and clicks on one page that holds a horizontal list inside a
 * vertical one. xUnit makes a new instance for each test, so each starts with a fresh stage and
 * both lists unscrolled. VerticalPosition is 1 at the top and 0 at the bottom, and goes beyond
 * these while a list is pulled over its end. Drags that end with letGo: false leave the pointer
 * down, so the position is read as the finger still holds the list.
 */
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine.Tests;

public sealed class ScrollTests : IDisposable
{
    /// <summary>A vertical list of 12 rows, 300 high; the row "Shelf" is a horizontal list of 10 cards with a button each.</summary>
    private const string Page = """
        <Screen>
          <ScrollView name="List" size="1000,1500">
            <Stack name="Content" dir="column" anchor="top" size="1000,100" fitHeight="true" spacing="20">
              <Group size="1000,300"/><Group size="1000,300"/><Group size="1000,300"/><Group size="1000,300"/>
              <Group size="1000,300"/><Group size="1000,300"/><Group size="1000,300"/>
              <ScrollView name="Shelf" size="1000,300" horizontal="true" vertical="false">
                <Stack name="Content" dir="row" anchor="left" size="100,300" fitWidth="true">
                  <Button name="Card1" size="280,300"/><Button name="Card2" size="280,300"/><Button name="Card3" size="280,300"/>
                  <Button name="Card4" size="280,300"/><Button name="Card5" size="280,300"/><Button name="Card6" size="280,300"/>
                  <Button name="Card7" size="280,300"/><Button name="Card8" size="280,300"/><Button name="Card9" size="280,300"/>
                </Stack>
              </ScrollView>
              <Group size="1000,300"/><Group size="1000,300"/><Group size="1000,300"/><Group size="1000,300"/>
            </Stack>
          </ScrollView>
        </Screen>
        """;

    private readonly Stage _stage = new(root => root.AddChild(new Layouts(_ => Page, _ => null).Create("page")));
    private readonly ScrollView _list, _shelf;
    private int _clicks;

    public ScrollTests()
    {
        _list = _stage.Host.Find("List").Need<ScrollView>();
        _shelf = _stage.Host.Find("Shelf").Need<ScrollView>();
        _stage.Host.Find("Card6").Need<Button>().AddListener(() => _clicks++);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_arrow_keys_move_a_list_unless_something_covers_it()
    {
        foreach (var key in (Keys[])[Keys.Up, Keys.Down, Keys.Down, Keys.Up]) _stage.Host.Press(key);
        // Position times hidden height gives the distance scrolled. The first Up finds the list at
        // its top and does nothing; two steps down and one up leave a single step of 160. An Up
        // that counted would have brought the sum to 0.
        Assert.Equal(160, (1 - _list.VerticalPosition) * _list.Hidden.Y, 0.1);

        Stage.Box(_stage.Root, "Dialog", 0, 0, 1080, 1920).Add(new HitArea());
        _stage.Host.Frame();
        _stage.Host.Press(Keys.Down);
        Assert.Equal(160, (1 - _list.VerticalPosition) * _list.Hidden.Y, 0.1);
    }

    [Fact]
    public void A_click_reaches_a_button_in_a_scrolled_list_inside_a_scrolled_one()
    {
        Assert.Equal(1, _list.VerticalPosition);
        // Seven rows of 300 with gaps of 20 put the shelf 2,240 below the top of the content, but
        // the list shows only 1,500. The tap lands outside and must not get through.
        _stage.Host.Tap("Card6");
        Assert.Equal(0, _clicks);

        _list.ScrollTo(_shelf.Node);
        _shelf.ScrollTo(_stage.Host.Find("Card6"));
        _stage.Host.Frame();
        _stage.Host.Tap("Card6");
        Assert.Equal(1, _clicks);
        // Card6 begins at 1,400 on a shelf 1,000 wide, so showing it has pushed Card1 out of
        // sight.
        _stage.Host.Tap("Card1");
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData(-150, 20, false, true)]
    [InlineData(20, 150, true, false)]
    [InlineData(-100, 100, false, true)]
    public void A_drag_moves_the_list_of_its_direction(int x, int y, bool movesList, bool movesShelf)
    {
        // The shelf must be in view before one of its cards can be dragged. The larger direction
        // decides which list moves; equal ones, as in -100, 100, go to the shelf.
        _list.ScrollTo(_shelf.Node);
        var (list, shelf) = (_list.VerticalPosition, _shelf.HorizontalPosition);
        _stage.Host.Drag("Card2", new(x, y), letGo: false);
        Assert.Equal((movesList, movesShelf), (_list.VerticalPosition != list, _shelf.HorizontalPosition != shelf));
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void A_list_follows_a_drag_that_leaves_it_and_the_window()
    {
        _stage.Host.Drag("List", new(0, 200), letGo: false);
        var inside = _list.VerticalPosition;
        // Left of the window and far above it; the list that took the drag keeps following the
        // pointer.
        _stage.Host.MovePointer(new(-50, 5000), down: true);
        _stage.Host.Frame();
        Assert.True(_list.VerticalPosition < inside - 0.1f);
    }

    [Fact]
    public void A_list_runs_on_and_comes_back_from_over_its_end()
    {
        _stage.Host.Drag("List", new(0, 200), 0.1f);
        var atRelease = _list.VerticalPosition;
        _stage.Host.Run(0.3f);
        // Nobody holds the list any more, so this further way comes from its own momentum.
        Assert.True(_list.VerticalPosition < atRelease - 0.01f);

        _list.VerticalPosition = 1;
        _stage.Host.Drag("List", new(0, -200), letGo: false);
        Assert.True(_list.VerticalPosition > 1.01f);
        // The pointer is let go here, and the pull over the end is undone. The position must end
        // at exactly 1 and not merely near it.
        _stage.Host.MovePointer(default);
        _stage.Host.Run(2);
        Assert.Equal(1, _list.VerticalPosition);
    }

    [Fact]
    public void A_list_comes_back_when_the_one_that_was_dragged_inside_it_goes()
    {
        _list.ScrollTo(_shelf.Node);
        _stage.Host.Drag("Card2", new(0, 450), letGo: false);
        _list.VerticalPosition = -0.1f;
        // The drag began on the shelf and is still going on when the shelf disappears. The outer
        // list must not go on waiting for its end, or it would stay beyond its edge at -0.1.
        _shelf.Node.Destroy();
        _stage.Host.Run(2);
        Assert.Equal(0, _list.VerticalPosition);
    }
}
