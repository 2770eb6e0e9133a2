using StbImageSharp;
using Color = Microsoft.Xna.Framework.Color;

namespace Brannock.Engine.Tests;

public sealed class WindowTests
{
    /// <summary>The way through the graphics device: layers, opacity, masks, the stencil, letters.</summary>
    [Fact]
    public void A_window_shows_what_the_scene_holds()
    {
        var file = Path.Combine(Path.GetTempPath(), $"brannock-window-{Environment.ProcessId}.png");
        var loop = new Loop();
        loop.Scenes.Register(new("Colours", scene =>
        {
            var root = scene.Add(new Node("Root") { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } });
            Fill(root, 0, 800, 1080, 320, Color.Red);
            Fill(root, 0, 800, 540, 320, new Color(0, 0, 255, 128));
            var list = Stage.Box(root, "List", 0, 300, 540, 320);
            list.Add<Mask>();
            Fill(list, 270, 0, 540, 640, Color.Lime);
            var word = Stage.Box(root, "Word", 0, -300, 1080, 600);
            var label = word.Add<Label>();
            (label.Text, label.Size, label.Style) = ("I", 600, "figure");
            (word.Add<Mask>().Shaped, label.Color) = (true, Color.Black);
            Fill(word, 0, 0, 1080, 100, Color.Yellow);
            Fill(root, 0, -800, 1080, 320, new Color(255, 70, 255));
        }));
        loop.Scenes.Load("Colours");
        try
        {
            using var host = new WindowHost(loop, 270, 480, unseen: true);
            host.Cameras.World.Background = Color.White;
            loop.On(Phase.Draw, () =>
            {
                if (loop.Time.Frame == 2) host.SavePicture(file);
                if (loop.Time.Frame == 4) host.State.RequestQuit();
            });
            host.Run();
        }
        catch (NoDisplayException e)
        {
            Assert.Skip(e.Message);
        }
        var picture = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue);
        File.Delete(file);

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

        string At(float x, float y) => Convert.ToHexString(picture.Data, ((int)(y * 480) * 270 + (int)(x * 270)) * 3, 3);
    }

    private static void Fill(Node parent, float x, float y, float width, float height, Color color) =>
        Stage.Box(parent, "Fill", x, y, width, height).Add<Picture>().Color = color;
}
