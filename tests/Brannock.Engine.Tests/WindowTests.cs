/*
 * Checks what a window has drawn and which clicks and keys reached the game. The tests share one
 * OpenedWindow, which xUnit creates once for the class, and each asks for its Picture before
 * reading anything else. They only read the records, so their order doesn't matter.
 */
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine.Tests;

public sealed class WindowTests(OpenedWindow window) : IClassFixture<OpenedWindow>
{
    /// <summary>The way through the graphics device: layers, opacity, masks, the stencil, letters.</summary>
    [Fact]
    public void A_window_shows_what_the_scene_holds()
    {
        var picture = window.Picture;
        Assert.Equal((270, 480), (picture.Width, picture.Height));
        Assert.Equal("FF0000", At(0.1f, 0.08f));
        Assert.Equal("7F0080", At(0.5f, 0.08f));
        Assert.Equal("00FF00", At(0.7f, 0.34f));
        Assert.Equal("FFFFFF", At(0.4f, 0.34f));
        Assert.Equal("FFFFFF", At(0.8f, 0.34f));
        Assert.Equal("FFFF00", At(0.5f, 0.656f));
        Assert.Equal("000000", At(0.5f, 0.62f));
        Assert.Equal("FFFFFF", At(0.1f, 0.656f));
        Assert.Equal("EBDBF7", At(0.5f, 0.92f));

        // Three bytes make a pixel and 270 pixels a row. The point (0.5, 0.08) is column 135 of
        // row 38, so its colour starts at byte (38 x 270 + 135) x 3 = 31185.
        string At(float x, float y) => Convert.ToHexString(picture.Data, ((int)(y * 480) * 270 + (int)(x * 270)) * 3, 3);
    }

    [Fact]
    public void Clicks_that_are_faster_than_the_frames_do_not_pass_for_one_long_press()
    {
        // Read only for what the getter does; the value is dropped. Keep it ahead of the counts
        // below.
        _ = window.Picture;
        Assert.SkipWhen(window.ClicksMade == 0, "Only the library for Linux is asked for clicks");
        Assert.Equal((window.ClicksMade, 5), (window.PressesHeard, window.ClicksHeard));
        // Each where it was made, although the mouse was elsewhere when the frame asked
        Assert.Equal([new(30, 440), new(200, 80)], window.LastPlaces);
    }

    [Fact]
    public void The_Enter_that_asks_for_full_screen_presses_nothing_in_the_game()
    {
        _ = window.Picture;
        Assert.SkipWhen(window.ClicksMade == 0, "Only the library for Linux is asked for keys");
        Assert.Equal([Keys.LeftAlt, Keys.Enter], window.KeysHeard);
    }
}
