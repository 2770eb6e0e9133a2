/*
 * Opens a real window once, plays a fixed timetable of input in it and keeps the results for tests
 * to read. The constructor does all the work: it runs the loop until the timetable asks to quit,
 * then reads back the picture that was saved on the way. Clicks and keys are pushed into SDL's own
 * event queue, so they take the same way as those of a user. Field counts what arrives at the
 * other end. Where no display is found, the reason is kept and Picture skips the test that asks
 * for it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Input;
using StbImageSharp;
using Color = Microsoft.Xna.Framework.Color;

namespace Brannock.Engine.Tests;

/// <summary>The one window that a process can open. It shows a scene, is clicked very fast, also in two places, fills the screen and closes.</summary>
public sealed class OpenedWindow
{
    /// <summary>
    /// The timetable in frames: picture at 2, clicks from 4 to 12, two places at 16, keys at 22,
    /// end at 25. The gaps give events time to arrive before the next step counts or adds to them.
    /// </summary>
    private const int PictureFrame = 2, FirstClickFrame = 4, FramesWithClicks = 9, TwoPlacesFrame = FirstClickFrame + FramesWithClicks + 3;
    private const int KeysFrame = TwoPlacesFrame + 6;

    private delegate int PushEvent(byte[] e);

    /// <summary>
    /// Covers the whole window to catch the clicks but draws nothing, so the saved picture stays as
    /// it is without it.
    /// </summary>
    private sealed class Field : Graphic, IPointerDown, IPointerClick
    {
        public Field() => Hit = true;

        public int Presses { get; private set; }
        public int Clicks => Places.Count;
        /// <summary>Of the clicks, y up.</summary>
        public List<Vector2> Places { get; } = [];

        /// <summary>
        /// One event can stand for several presses, so their number is added up and not the calls.
        /// </summary>
        public void OnPointerDown(PointerEvent e) => Presses += e.Presses;
        public void OnPointerClick(PointerEvent e) => Places.Add(e.Position);
        protected override void Draw(IPainter painter) { }
    }

    private readonly Field _field = new();
    private readonly ImageResult? _picture;
    private readonly string _whyNot = "";

    public OpenedWindow()
    {
        // The process id keeps test runs that go on side by side from writing to the same file.
        var file = Path.Combine(Path.GetTempPath(), $"brannock-window-{Environment.ProcessId}.png");
        var loop = new Loop();
        loop.Scenes.Register(new("Colours", Build));
        loop.Scenes.Load("Colours");
        try
        {
            using var host = new WindowHost(loop, 270, 480, unseen: true);
            host.Cameras.World.Background = Color.White;
            // The library is looked up by its Linux name. Elsewhere push stays null, and neither
            // clicks nor keys are made.
            var push = OperatingSystem.IsLinux() ? FindPush() : null;
            loop.On(Phase.Draw, () =>
            {
                var frame = loop.Time.Frame;
                if (frame == PictureFrame) host.SavePicture(file);
                if (push is not null && frame is >= FirstClickFrame and < FirstClickFrame + FramesWithClicks)
                {
                    // One click in even frames and two in odd ones: 5 * 1 + 4 * 2 = 13 over the
                    // nine frames.
                    var times = 1 + (int)frame % 2;
                    Click(push, times);
                    ClicksMade += times;
                }
                // The totals are taken before the two extra clicks are pushed, since LastPlaces
                // skips as many places as ClicksHeard says.
                if (push is not null && frame == TwoPlacesFrame)
                {
                    (PressesHeard, ClicksHeard) = (_field.Presses, _field.Clicks);
                    Click(push, 1, 30, 40);
                    Click(push, 1, 200, 400);
                }
                if (push is not null && frame == KeysFrame)
                {
                    const int leftAlt = 0x400000E2, enter = '\r';
                    // Enter goes down a second time without having come up, as a held key does
                    // when it repeats. The last press comes after a release and without Alt.
                    foreach (var (key, isDown) in ((int, bool)[])[(leftAlt, true), (enter, true), (leftAlt, false), (enter, true), (enter, false), (enter, true)])
                        PressKey(push, key, isDown);
                }
                // Gathered in every frame, because the list of pressed keys belongs to a single
                // frame.
                KeysHeard.AddRange(loop.Use<Pointers>().Frame.Pressed);
                if (frame == KeysFrame + 3) host.State.RequestQuit();
            });
            host.Run();
        }
        catch (NoDisplayException e)
        {
            // Leaves _picture null, and returns before the file is read, which nobody may have
            // written.
            _whyNot = e.Message;
            return;
        }
        _picture = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue);
        File.Delete(file);
    }

    /// <summary>Skips the test where no window opens.</summary>
    public ImageResult Picture
    {
        get
        {
            Assert.SkipWhen(_picture is null, _whyNot);
            return _picture!;
        }
    }

    /// <summary>One or two of them came in each of several frames.</summary>
    public int ClicksMade { get; private set; }
    public int PressesHeard { get; private set; }
    public int ClicksHeard { get; private set; }
    /// <summary>Of two more, made in one frame.</summary>
    public IEnumerable<Vector2> LastPlaces => _field.Places.Skip(ClicksHeard);

    /// <summary>Of Alt and Enter, which was held for longer, and then Enter alone.</summary>
    public List<Keys> KeysHeard { get; } = [];

    /// <summary>
    /// Runs while the loop builds the scene, so _field must exist before. The root is 1080 x 1920
    /// in a window of 270 x 480, a quarter of the size. Field comes last and so lies on top of the
    /// rest.
    /// </summary>
    private void Build(Scene scene)
    {
        var root = scene.Add(new Node("Root") { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } });
        Fill(root, 0, 800, 1080, 320, Color.Red);
        Fill(root, 0, 800, 540, 320, new Color(0, 0, 255, 128));
        var list = Stage.Box(root, "List", 0, 300, 540, 320);
        list.Add<Mask>();
        // Starts at the middle of the list and reaches beyond its right edge, so the mask leaves
        // half of its width.
        Fill(list, 270, 0, 540, 640, Color.Lime);
        var word = Stage.Box(root, "Word", 0, -300, 1080, 600);
        var label = word.Add<Label>();
        (label.Text, label.Size, label.Style) = ("I", 600, "figure");
        (word.Add<Mask>().Shaped, label.Color) = (true, Color.Black);
        Fill(word, 0, 0, 1080, 100, Color.Yellow);
        Fill(root, 0, -800, 1080, 320, new Color(255, 70, 255));
        Stage.Box(root, "Field", 0, 0, 9999, 9999).Add(_field);
    }

    private static void Fill(Node parent, float x, float y, float width, float height, Color color) =>
        Stage.Box(parent, "Fill", x, y, width, height).Add<Picture>().Color = color;

    private static PushEvent FindPush()
    {
        // Searched for from the framework's assembly, to reach the copy of SDL that the window
        // uses; another copy would have a queue of its own that no one reads.
        var library = NativeLibrary.Load("libSDL2-2.0.so.0", typeof(Microsoft.Xna.Framework.Game).Assembly, null);
        return Marshal.GetDelegateForFunctionPointer<PushEvent>(NativeLibrary.GetExport(library, "SDL_PushEvent"));
    }

    private static void PressKey(PushEvent push, int key, bool isDown)
    {
        const int down = 0x300, up = 0x301, placeOfKey = 20;
        // Larger than SDL's event union, which the native side copies whole whatever the kind of
        // event. The type stands in the first four bytes.
        var e = new byte[64];
        BitConverter.TryWriteBytes(e, isDown ? down : up);
        BitConverter.TryWriteBytes(e.AsSpan(placeOfKey), key);
        push(e);
    }

    private void Click(PushEvent push, int times, int x = 0, int y = 0)
    {
        // The places are offsets in SDL's mouse button event. Its x and y count from the top left
        // of the window, while Field notes places with y up.
        const int down = 0x401, up = 0x402, placeOfButton = 16, leftButton = 1, placeOfX = 20, placeOfY = 24;
        for (var i = 0; i < 2 * times; i++)
        {
            var e = new byte[64];
            BitConverter.TryWriteBytes(e, i % 2 == 0 ? down : up);
            e[placeOfButton] = leftButton;
            BitConverter.TryWriteBytes(e.AsSpan(placeOfX), x);
            BitConverter.TryWriteBytes(e.AsSpan(placeOfY), y);
            push(e);
        }
    }
}
