/*
 * Plays the gallery scene "Pixels" and checks that two pictures take turns inside a texture, then
 * hands the renderer a new painter to count what one window frame costs.
 */
using Brannock.Engine;

namespace Brannock.Tests.World;

public sealed class CameraRenderTests
{
    [Fact]
    public void Two_pictures_dissolve_into_each_other_in_a_texture_and_not_in_the_window()
    {
        using var house = new GalleryHouse("Pixels");
        var host = house.Host;
        var target = host.Find("Target").Need<TexturePicture>();
        var (first, second) = (target.Node.Parent!.Need<Picture>("A"), target.Node.Parent.Need<Picture>("B"));

        foreach (var (shown, hidden) in new[] { (second, first), (first, second), (second, first) })
        {
            Until(() => shown.Node.ActiveSelf);
            Assert.False(hidden.Node.ActiveSelf);
            // The texture is still tiny when the pictures change places, and the wait below lets
            // it grow back to 1080 wide before the next round.
            Assert.InRange(target.Texture!.Width, 21, 30);
            Until(() => target.Texture!.Width == 1080);
            Assert.Equal((1920, 1), (target.Texture.Height, shown.Alpha));
        }

        // A new painter has no earlier passes, so the counts below belong to the single frame that
        // follows.
        var painter = new Painter(new NoTextures());
        painter.Clear(new(1080, 1920));
        host.Loop.Use<Renderer>().Painter = painter;
        host.Loop.Frame(0.01f);
        Assert.Equal((1, 4), (painter.Passes.Count, painter.Passes[0].Batches[0].Count));

        void Until(Func<bool> condition)
        {
            for (var frame = 0; frame < 600 && !condition(); frame++) host.Frame();
            // Asserted once more because the loop also ends after 600 frames without success.
            Assert.True(condition());
        }
    }
}
