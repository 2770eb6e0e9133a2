using System.Diagnostics;
using System.Runtime;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using StbImageSharp;

namespace Brannock.Engine;

/// <summary>The game in a window of its own.</summary>
public sealed class WindowHost : Host
{
    /// <summary>Seconds that a minimised window sleeps between two frames.</summary>
    private const float Nap = 0.25f;
    /// <summary>Faster frames than these only warm the room, where no display sets the pace.</summary>
    private const double Shortest = 1 / 150.0;
    /// <summary>Seconds between two frames after which the machine must have been asleep.</summary>
    private const double Slept = 20;

    private readonly Window _window;
    private string? _picturePath;

    /// <param name="unseen">For pictures and scripts: without a display the window opens all the same, in memory.</param>
    public WindowHost(Loop loop, int width = 540, int height = 960, bool unseen = false) : base(loop)
    {
        NativeHeap.ReturnLargeBlocks();
        // Otherwise a whole collection may stop the game for the length of two frames
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        SdlWindow.OutliveFaults();
        try
        {
            _window = new Window(this, width, height);
        }
        catch (Exception e)
        {
            throw new NoDisplayException(e);
        }
        if (!unseen && !SdlWindow.HasDisplay) throw new NoDisplayException();
    }

    /// <summary>A fixed length of every frame, for scripted runs; without it the clock decides.</summary>
    public float? Step { get; set; }

    /// <summary>Only every so manyth frame goes to the graphics device, and each that is saved; scripted runs save their time so.</summary>
    public int DrawsEvery { get; set; } = 1;

    /// <summary>For measuring on a virtual screen, where no window can be minimised.</summary>
    public bool ActsMinimised { get; set; }

    /// <summary>The window keeps its shape and opens as large as its screen allows, up to the size for which the art is drawn.</summary>
    public bool FitsScreen { get; init; }

    public FrameMeter Meter { get; } = new();
    public string Title { get => _window.Window.Title; set => _window.Window.Title = value; }

    /// <summary>Tells why there is no game yet. True for another try.</summary>
    public static bool AskAgain(string title, string text) => MessageWindow.Show(title, text, "Try again", "Quit") == 0;

    /// <summary>Shows the window until it is closed or the program asks to quit.</summary>
    public void Run()
    {
        try
        {
            _window.Run();
            // What must be kept may still take a moment
            SdlWindow.Hide(_window.Window.Handle);
            State.ThrowFailure();
        }
        catch (NoSuitableGraphicsDeviceException e)
        {
            throw new NoDisplayException(e);
        }
    }

    /// <summary>Saves the next frame as a PNG file, as it is on the screen.</summary>
    public void SavePicture(string path) => _picturePath = path;

    protected override void Dispose(bool disposing)
    {
        _window.Dispose();
        base.Dispose(disposing);
    }

    private sealed class Window : Game
    {
        private const string Name = "Brannock";

        private readonly WindowHost _host;
        private readonly GraphicsDeviceManager _graphics;
        private readonly Stopwatch _clock = Stopwatch.StartNew();
        private double _last;
        private DateTime _lastSeen = DateTime.UtcNow;
        private Rectangle _windowed;
        private Point _frame;
        private bool _isReturning;
        private string? _notice;
        private DeviceScreen? _screen;
        private Painter _painter = null!;
        private WindowInput _input = null!;

        public Window(WindowHost host, int width, int height)
        {
            _host = host;
            _graphics = new(this)
            {
                PreferredBackBufferWidth = width, PreferredBackBufferHeight = height, GraphicsProfile = GraphicsProfile.HiDef,
                PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8, HardwareModeSwitch = false,
            };
            IsFixedTimeStep = false;
            IsMouseVisible = true;
            InactiveSleepTime = TimeSpan.Zero;
            Window.Title = Name;
            Window.AllowUserResizing = true;
        }

        protected override void Initialize()
        {
            base.Initialize();
            SdlWindow.LetScreenSleep(Window.Handle);
            if (_host.FitsScreen) FitToScreen();
            _screen = new DeviceScreen(GraphicsDevice);
            _painter = new Painter(_screen);
            _host.Loop.Scenes.Closing += _ => _painter.ForgetWorld();
            _host.Loop.Use<Pointers>().Source = _input = new WindowInput(Window, _host.Cameras);
            OpenSound(_host.Loop);
            SetIcon();
        }

        private void FitToScreen()
        {
            if (SdlWindow.FindRoom(Window.Handle) is not { } room) return;
            var (width, height) = ((float)_graphics.PreferredBackBufferWidth, (float)_graphics.PreferredBackBufferHeight);
            var scale = MathF.Min(MathF.Min(room.Width / width, room.Height / height), Cameras.DesignHeight / height);
            var size = new Point((int)(width * scale), (int)(height * scale));
            (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (size.X, size.Y);
            _graphics.ApplyChanges();
            Window.Position = room.Location + new Point((room.Width - size.X) / 2, (room.Height - size.Y) / 2);
        }

        /// <summary>The window comes without waiting for it.</summary>
        private void SetIcon() => Task.Run(() =>
        {
            if (ContentFiles.FindBytes("art/icon_128.png") is not { } file) return;
            var icon = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            _host.Loop.Post(() => SdlWindow.SetIcon(Window.Handle, icon));
        });

        /// <summary>The system may take its time to find the device.</summary>
        private static void OpenSound(Loop loop) => Task.Run(() =>
        {
            var output = DeviceOutput.Open();
            loop.Post(() => loop.Use<Sounds>().Output = output);
        });

        protected override void Update(GameTime gameTime)
        {
            var minimised = _host.ActsMinimised || SdlWindow.IsMinimised(Window.Handle);
            if (minimised) Thread.Sleep(TimeSpan.FromSeconds(Nap));
            NotePauses(minimised);
            if (_input.TakeFullScreenWish()) SetFullScreen(!_graphics.IsFullScreen);
            if (_graphics.IsFullScreen) FillScreen();
            else if (_isReturning) ReturnToPlace();
            SeekAttention(_host.Loop.Use<WindowAttention>());
            if ((_host.Step is null || _host.DrawsEvery > 1) && _last + Shortest - _clock.Elapsed.TotalSeconds is > 0 and var spare) Thread.Sleep(TimeSpan.FromSeconds(spare));
            var now = _clock.Elapsed.TotalSeconds;
            var step = _host.Step ?? (float)(now - _last);
            _last = now;

            var size = GraphicsDevice.PresentationParameters;
            var screen = new System.Numerics.Vector2(size.BackBufferWidth, size.BackBufferHeight);
            if (screen != _host.Cameras.Screen) _host.Resize(screen);
            var renderer = _host.Loop.Use<Renderer>();
            _painter.Clear(screen, renderer.IsCovered);
            renderer.Painter = minimised ? null : _painter;
            _host.Meter.Begin();
            _host.Loop.Frame(step);
            if (_host.State.IsCleaningWanted) GC.Collect();
            _host.State.IsCleaningWanted = false;
            if (minimised || (_host.Loop.Time.Frame % _host.DrawsEvery != 0 && _host._picturePath is null)) SuppressDraw();
            if (_host.State.QuitRequested) Exit();
        }

        protected override void Draw(GameTime gameTime)
        {
            _host.Meter.HandOver();
            _screen!.Show(_painter, _host.Cameras.World.Background);
            _host.Meter.End(_painter.Batches.Count);
            if (_host._picturePath is not { } path) return;
            _host._picturePath = null;
            SavePicture(path);
        }

        private void NotePauses(bool minimised)
        {
            var now = DateTime.UtcNow;
            var slept = (now - _lastSeen).TotalSeconds > Slept;
            _lastSeen = now;
            if (minimised || slept) _host.Pause();
            if (!minimised) _host.Resume();
        }

        private void SeekAttention(WindowAttention attention)
        {
            if (attention.IsRestoreWanted) SdlWindow.Restore(Window.Handle);
            attention.IsRestoreWanted = false;
            if (attention.Notice == _notice) return;
            _notice = attention.Notice;
            Window.Title = _notice is null ? Name : $"{Name}: {_notice}";
            SdlWindow.AskForAttention(Window.Handle, _notice is not null);
        }

        /// <summary>The library takes the screen's size for the wanted one meanwhile, so the window's own is kept here.</summary>
        private void SetFullScreen(bool isFull)
        {
            if (isFull) (_windowed, _frame) = (Window.ClientBounds, SdlWindow.FrameOf(Window.Handle));
            else (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (_windowed.Width, _windowed.Height);
            _graphics.IsFullScreen = isFull;
            _graphics.ApplyChanges();
            _isReturning = !isFull;
        }

        /// <summary>The library knows the screen as it was at the start. Its scale may have changed since.</summary>
        private void FillScreen()
        {
            var (size, drawn) = (SdlWindow.DrawnSizeOf(Window.Handle), GraphicsDevice.PresentationParameters);
            if (size == new Point(drawn.BackBufferWidth, drawn.BackBufferHeight)) return;
            (drawn.BackBufferWidth, drawn.BackBufferHeight) = (size.X, size.Y);
            GraphicsDevice.Viewport = new(0, 0, size.X, size.Y);
        }

        /// <summary>Some desktops put the frame where the window's inside was. Until it is there again, nothing can be put right.</summary>
        private void ReturnToPlace()
        {
            if (SdlWindow.FrameOf(Window.Handle) != _frame) return;
            _isReturning = false;
            if (Window.Position != _windowed.Location) Window.Position = _windowed.Location;
        }

        /// <summary>Draws the frame once more, aside: a window in memory may be smaller than it says.</summary>
        private void SavePicture(string path)
        {
            var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
            using var picture = new RenderTarget2D(GraphicsDevice, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
            GraphicsDevice.SetRenderTarget(picture);
            _screen!.Show(_painter, _host.Cameras.World.Background);
            GraphicsDevice.SetRenderTarget(null);
            var pixels = new Color[width * height];
            picture.GetData(pixels);
            for (var i = 0; i < pixels.Length; i++) pixels[i].A = 255;
            picture.SetData(pixels);
            using var file = File.Create(path);
            picture.SaveAsPng(file, width, height);
        }

        protected override void Dispose(bool disposing)
        {
            if (disposing) _screen?.Dispose();
            base.Dispose(disposing);
        }
    }
}
