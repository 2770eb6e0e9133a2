/*
 * Tests ScreenManager and UIScreen on a small scene without the game. Layouts builds a node for
 * the path that Database derives from the screen's type, and the screens write their callbacks
 * into Trace in the order they come. The constructor registers a scene with the screen module,
 * loads it and takes the manager from its scope. Time moves only through Run and Loop.Frame.
 */
using Autofac;
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class ScreenTests : IDisposable
{
    private readonly Loop _loop;
    private readonly ScreenManager _manager;

    private abstract class Traced : UIScreen<IScreenController>
    {
        public List<string> Trace { get; } = [];

        protected override void OnBeforeShow() => Trace.Add("before show");
        protected override void OnAfterShow() => Trace.Add("after show");
        protected override void OnRefresh() => Trace.Add("refresh");
        protected override void OnBeforeHide() => Trace.Add("before hide");
        protected override void OnAfterHide() => Trace.Add("after hide");
    }

    private sealed class ScreenA : Traced;
    private sealed class ScreenB : Traced;
    private sealed class ScreenC : Traced
    {
        /// <summary>
        /// WhileShown is not public, so the test reaches it through this method. It has to be
        /// called anew for each showing.
        /// </summary>
        public void ListenWhileShown(SignalBus bus, Action heard) => WhileShown(bus.Listen<Ping>(heard));
    }

    private sealed class Ping;
    private sealed class Gift : Traced
    {
        /// <summary>
        /// Makes the screen destroy its node once it is hidden, so the manager has to build another
        /// one next time.
        /// </summary>
        public Gift() => m_destroyAfterHide = true;
    }

    private sealed class Layouts : IResources
    {
        public Sprite? FindSprite(string path) => null;
        public bool HasLayout(string path) => true;
        public void UsePackages(IReadOnlyList<IContentPackage> packages) { }

        public Node CreateLayout(string path)
        {
            var tree = new Node(path);
            tree.Add<Canvas>();
            // Only the gift has clips, half a second each way. The other screens come and go
            // within the call.
            if (path == "gift") tree.Add(new ClipPlayer { Show = "half_a_second/pass", Hide = "half_a_second/pass" });
            _ = path switch
            {
                "a" => (Component)tree.Add<ScreenA>(),
                "b" => tree.Add<ScreenB>(),
                "c" => tree.Add<ScreenC>(),
                _ => tree.Add<Gift>(),
            };
            return tree;
        }
    }

    private sealed class Database : IUIScreenDatabase
    {
        /// <summary>
        /// ScreenA becomes "a" and Gift becomes "gift", the names that CreateLayout tells apart.
        /// </summary>
        public string? GetScreenPath(Type screenType) => screenType.Name.Replace("Screen", "").ToLowerInvariant();
        public string[] GetScreensInstantiatedOnStart() => [];
    }

    public ScreenTests()
    {
        ClipBook.Add("half_a_second", """{ "pass": { "length": 0.5 } }""");
        var services = new ContainerBuilder();
        services.RegisterModule(new EngineModule());
        services.RegisterType<Layouts>().As<IResources>();
        _loop = new Loop(services.Build());
        // The root is asked for through a delegate, because the scene does not exist yet when it
        // is registered.
        _loop.Scenes.Register(new(
            "Game", _ => { }, b => b.RegisterModule(new ScreenModuleInstaller(() => _loop.Scenes.Current!.Root, new Database()))));
        _loop.Scenes.Load("Game");
        // The load is carried out by a frame; only then is there a current scene whose scope can
        // be asked for the manager.
        _loop.Frame(0);
        _manager = _loop.Scenes.Current!.Scope!.Resolve<ScreenManager>();
    }

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Each_screen_lies_over_the_one_before()
    {
        var (a, b, c) = (_manager.GetScreen<ScreenA>(), _manager.GetScreen<ScreenB>(), _manager.GetScreen<ScreenC>());
        a.Show();
        b.Show();
        a.Hide();
        c.Show();
        // After a has gone, c gets 20, the same order as b. The order alone does not decide
        // between them, so c must also come later among the siblings.
        Assert.Equal((10, 20, 20), (a.Canvas.Order, b.Canvas.Order, c.Canvas.Order));
        Assert.Same(c, _manager.GetLastScreen());
        Assert.True(c.Node.SiblingIndex > b.Node.SiblingIndex);

        a.Show();
        b.Hide();
        c.Hide();
        // a was shown as the third screen and is now the only one left. b comes back as the second
        // and must still not end up below it.
        b.Show();
        Assert.True(b.Canvas.Order >= a.Canvas.Order);
    }

    [Fact]
    public void A_subscription_ends_with_each_showing_or_with_its_owner()
    {
        var (screen, heard) = (_manager.GetScreen<ScreenC>(), "");
        using var bus = new SignalBus();
        bus.Declare<Ping>();
        // This subscription belongs to the screen's whole life, the one from ListenWhileShown to a
        // single showing.
        screen.UntilDestroyed(bus.Listen<Ping>(() => heard += "a"));
        for (var showing = 0; showing < 2; showing++)
        {
            screen.Show();
            screen.ListenWhileShown(bus, () => heard += "s");
            bus.Fire<Ping>();
            screen.Hide();
            bus.Fire<Ping>();
        }
        // Each round gives "as" while the screen is shown and "a" after it is hidden, so two
        // rounds make "asaasa". A leftover subscription from the first round would add another
        // "s".
        Assert.Equal("asaasa", heard);

        screen.Show();
        screen.ListenWhileShown(bus, () => heard += "s");
        screen.Node.Destroy();
        // Runs a frame after the destruction before the last signal. Neither subscription may
        // answer any more, although the screen was never hidden.
        _loop.Frame(0);
        bus.Fire<Ping>();
        Assert.Equal("asaasa", heard);
    }

    [Fact]
    public void Showing_a_shown_screen_refreshes_it()
    {
        var screen = _manager.GetScreen<ScreenA>();
        var calls = new List<string>();
        screen.Show(null, () => calls.Add("shown"), () => calls.Add("hidden"));
        // On a shown screen this only refreshes. Its callback is kept and comes at the end of the
        // next real showing, and the "hidden" callback of the first call stays in force.
        screen.Show(null, () => calls.Add("shown again"));
        screen.HideImmediate();
        screen.Show();
        Assert.Equal(["before show", "after show", "refresh", "before hide", "after hide", "before show", "after show"], screen.Trace);
        Assert.Equal(["shown", "hidden", "shown again"], calls);
    }

    [Fact]
    public void Back_hides_an_animated_screen_once_and_not_before_it_is_there()
    {
        var gift = _manager.GetScreen<Gift>();
        gift.Show();
        // Comes while the showing still runs and is ignored, so the screen is still there after
        // 0.7 seconds.
        _manager.TakeBack();
        Run(0.7f);
        _manager.TakeBack();
        Run(0.1f);
        // The hiding has run for 0.1 of its 0.5 seconds. A second request must not start it again,
        // and the screen still counts as shown until it ends.
        _manager.TakeBack();
        Assert.True(gift.IsShown);
        Run(0.7f);
        Assert.Equal(["before show", "after show", "before hide", "after hide"], gift.Trace);
        Assert.False(gift.Node.IsAlive);
        Assert.NotSame(gift, _manager.GetScreen<Gift>());
    }

    [Fact]
    public void An_immediate_hide_ends_a_running_animation()
    {
        var gift = _manager.GetScreen<Gift>();
        gift.Show();
        gift.HideImmediate();
        // Longer than both clips together need to be noticed, so a late "after show" from the
        // interrupted animation would turn up in the trace.
        Run(1);
        Assert.Equal(["before show", "before hide", "after hide"], gift.Trace);
        Assert.False(_manager.AnyScreenShown);
    }

    private void Run(float seconds)
    {
        // Small steps let the clips pass through their middle instead of ending in one leap. 0.7
        // seconds makes at least seven frames, more than a clip of 0.5 needs.
        for (var time = 0f; time < seconds; time += 0.1f) _loop.Frame(0.1f);
    }
}
