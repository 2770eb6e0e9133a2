/*
 * Checks that a picture narrower than the window is drawn once in the middle, with the space
 * beside it filled in another way.
 */
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class BackdropTests
{
    [Fact]
    public void A_wide_window_never_shows_the_middle_picture_twice()
    {
        const string NAME = "PlotPoints/Backgrounds/terrace";
        using var stage = new UiStage();
        stage.Host.Resize(new(1920, 1080));
        stage.Root.AddChild(new Node { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } })
            .Add(new Backdrop { Sprite = stage.Get<IResources>().FindSprite(NAME) });
        stage.Host.Painter.Records = true;
        // The side picture is missing in the first frame and there in the next two. All three must
        // still reach from -1700 to 1700, so no edge stays bare meanwhile.
        foreach (var hasSides in (bool[])[false, true, true])
        {
            stage.Host.Frame();
            var frame = stage.Host.Painter.Frame;
            Assert.Single(frame, static d => d.What == NAME && d.Box.Width <= 1080);
            Assert.Equal(hasSides, frame.Exists(static d => d.What == NAME + "_side"));
            Assert.True(frame.Min(static d => d.Box.X) <= -1700 && frame.Max(static d => d.Box.Right) >= 1700);
        }
    }
}
