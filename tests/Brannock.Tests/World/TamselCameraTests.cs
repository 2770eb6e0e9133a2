/*
 * Checks how the town's camera frames the town and how it moves by glide, finger, wheel and keys.
 * Each test opens a GalleryHouse, sends input through its host and compares the camera's Height,
 * which is in world units. Drag turns a movement in pixels into a press, twelve steps and, if
 * wanted, a release. In a window 1920 pixels high the view is 25 units high, so a pixel is worth
 * 25 / 1920 units.
 */
using System.Numerics;
using Brannock.Engine;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.World;

public sealed class TamselCameraTests
{
    /// <summary>
    /// At 1080 by 1920 the view is 25 units high and 25 * 1080 / 1920 = 14.0625 wide. At 1080 by
    /// 2400 it must grow to 31.25 units to keep that width, so half of it is 15.625. A wide window
    /// keeps 12.5.
    /// </summary>
    [Theory]
    [InlineData(1080, 2400, 15.625f), InlineData(1080, 1920, 12.5f), InlineData(1600, 900, 12.5f)]
    public void A_narrow_window_shows_as_much_of_the_town_as_a_usual_one(float width, float height, float half)
    {
        using var house = new GalleryHouse(width: width, height: height);
        Assert.Equal(half, house.Camera.MainCamera.HalfHeight, 0.001f);
        var lowest = house.Panels.Min(static p => p.Node.WorldPosition.Y);
        // The camera starts 6 above the lowest panel, unless its view would then reach below the
        // bounds; in that case it rests on their lower edge.
        Assert.Equal(Math.Max(lowest + 6, house.Camera.CameraBounds.Y + half), house.Camera.Height, 0.01f);
    }

    [Fact]
    public void A_second_glide_ends_the_first_and_only_then_the_player_may_drag_again()
    {
        using var house = new GalleryHouse();
        Node high = new("high") { Position = new(0, 40) }, low = new("low") { Position = new(0, 15) };
        house.Camera.MoveToObject(high, 0, 1);
        house.Host.Run(0.3f);
        house.Camera.MoveToObject(low, 0, 0.5f);
        var last = house.Camera.LastAnimationDuration;
        // Stops 0.1 seconds before the second glide ends, so the drag that follows falls into the
        // glide and must have no effect.
        house.Host.Run(last - 0.1f);
        Drag(house, 0, -200);
        // The glide is still on its way down to 15. Had the first one gone on towards 40, the
        // height would leave this range.
        Assert.InRange(house.Camera.Height, 14.9f, 20);
        house.Host.Run(0.5f);
        Assert.Equal(15, house.Camera.Height, 0.001f);
        Drag(house, 0, -200);
        // The same drag now counts: 200 * 11 / 12 pixels are worth about 2.4 units, which lifts 15
        // to about 17.4.
        Assert.True(house.Camera.Height > 17);
    }

    [Fact]
    public void The_town_follows_the_finger_runs_on_and_stops_at_its_ends()
    {
        using var house = new GalleryHouse();
        var start = house.Camera.Height;
        // The finger stays down, so that no running on mixes with the measured height. The 352
        // pixels that count are worth about 4.58 units.
        Drag(house, 0, -384, letGo: false);
        // The first of twelve steps is the one that tells a drag from a tap
        Assert.Equal(start + 384f * 11 / 12 / 1920 * 25, house.Camera.Height, 0.01f);
        var dragged = house.Camera.Height;
        // Lets go 268 pixels further up than the last step, so the town still has speed when the
        // finger leaves it.
        house.Host.MovePointer(new(540, 500));
        house.Host.Run(1);
        Assert.True(house.Camera.Height > dragged + 0.1f);
        // Far more than the town's height below the camera, so only the lower end can stop it.
        for (var i = 0; i < 8; i++) Drag(house, 0, 900);
        Assert.Equal(house.Camera.CameraBounds.Y + house.Camera.MainCamera.HalfHeight, house.Camera.Height, 0.001f);
    }

    [Fact]
    public void A_celebration_in_the_middle_of_a_drag_makes_no_jump()
    {
        using var house = new GalleryHouse();
        Drag(house, 0, -384, letGo: false);
        var height = house.Camera.Height;
        house.Get<FeedbackManager>().DoFeedback(static () => { });
        for (var y = 700; y > 300; y -= 100) house.Host.MovePointer(new(540, y), down: true);
        house.Get<FeedbackManager>().FinishedFeedback();
        // The finger went on from 768 to 400 during the celebration. If that way were made up for
        // afterwards, the camera would jump by almost 5 units; the single pixel from 400 to 401 is
        // worth 0.013 and stays within the tolerance.
        house.Host.MovePointer(new(540, 401), down: true);
        Assert.Equal(height, house.Camera.Height, 0.05f);
    }

    [Fact]
    public void Wheel_and_arrow_keys_scroll_unless_something_else_wants_the_player()
    {
        using var house = new GalleryHouse();
        var start = house.Camera.Height;
        house.Host.Press(Keys.Up);
        house.Host.Run(1);
        Assert.Equal(start + 4, house.Camera.Height, 0.01f);
        house.Host.Wheel("Town/MainGameMap", -1);
        house.Host.Run(1);
        // The key gave 4 units and one notch of the wheel takes 2.5 back.
        Assert.Equal(start + 1.5f, house.Camera.Height, 0.01f);

        house.Camera.DisableMovement();
        house.Host.Press(Keys.Up);
        house.Host.Run(1);
        Assert.Equal(start + 1.5f, house.Camera.Height, 0.01f);
    }

    private static void Drag(GalleryHouse house, float x, float y, bool letGo = true)
    {
        // The way is centred on the middle of a 1080 by 1920 window: for y = -384 it runs from
        // 1152 to 768.
        var from = new Vector2(540, 960) - new Vector2(x, y) / 2;
        house.Host.MovePointer(from, down: true);
        for (var i = 1; i <= 12; i++) house.Host.MovePointer(from + new Vector2(x, y) * i / 12, down: true);
        if (letGo) house.Host.MovePointer(from + new Vector2(x, y));
    }
}
