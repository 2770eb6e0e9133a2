/*
 * Tries single visual effects without a whole game: tweens, sorting layers, rarity colours, the
 * dark overlay and particles. The constructor builds a UiStage and registers the modules and asset
 * services that the effects are resolved from. Box makes a plain node to act on, and Give sets a
 * component's values from text. Time is moved on with Host.Run, so positions and alphas can be
 * checked at chosen moments.
 */
using Autofac;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Ui;
using Vector2 = System.Numerics.Vector2;

namespace Brannock.Tests.Ui;

public sealed class EffectTests : IDisposable
{
    private readonly UiStage _stage;

    public EffectTests()
    {
        _stage = new(static b =>
        {
            b.RegisterModule<SkeletonInstaller>();
            b.RegisterModule<SpriteOverlayInstaller>();
            b.RegisterType<LooseArt>().As<IAssetManager>();
            b.RegisterType<AssetService>();
        });
    }

    public void Dispose() => _stage.Dispose();

    private Node Box(string name = "Box", Node? parent = null) =>
        (parent ?? _stage.Root).AddChild(new Node(name) { Rect = new LayoutRect { SizeDelta = new(100) } });

    [Fact]
    public void Siblings_start_one_step_after_the_other()
    {
        var row = Box("Row");
        // The row sleeps while its boxes are built, so no tween starts before it has its values,
        // and waking it starts them all from the same moment.
        row.SetActive(false);
        var boxes = Enumerable.Range(0, 3).Select(i => Box($"{i}", row)).ToList();
        foreach (var box in boxes) Give(box.Add<EasyTweenScaleComponent>(), ("duration", "0.1"), ("endScale", "2"), ("useChildOrder", "true"), ("orderDelay", "0.1"));
        row.SetActive(true);
        // Each box waits 0.1 seconds times its place in the row: none has grown at first, then one
        // after 0.1 seconds, two after 0.2 and three after 0.3.
        foreach (var started in (int[])[0, 1, 2, 3])
        {
            Assert.Equal(started, boxes.Count(static b => b.Scale.X > 1));
            _stage.Host.Run(0.1f);
        }
    }

    [Fact]
    public void A_motion_leads_from_base_and_start_to_base_and_end_and_stays_where_it_is_stopped()
    {
        var (box, ends) = (Box(), 0);
        // With a base of 10, the start at -100 means -90 and the end at 50 means 60.
        box.Rect!.Position = new(10, 0);
        var move = box.Add<EasyTweenPositionComponent>();
        Give(move, ("playOnAwake", "false"), ("duration", "1"), ("ease", "Linear"), ("setStartValue", "true"), ("startPosition", "-100,0"), ("endPosition", "50,0"));
        move.Completed += () => ends++;
        // Stopping a motion that has not begun must do no harm and must not count as an end.
        move.StopAndKillTween();
        move.Animate();
        // The start value applies at once, before any time has passed.
        Assert.Equal(-90, box.Rect.Position.X);
        _stage.Host.Run(1.1f);
        Assert.Equal((60, 1), (box.Rect.Position.X, ends));

        // Now the base is the first position again, not the 60 where the box stands. Halfway from
        // -90 to 60 is -15; from a base of 60 it would be 35.
        Give(move, ("useOriginalPosition", "true"));
        move.Animate();
        _stage.Host.Run(0.5f);
        // Hiding the box stops the motion where it is, and a stopped motion does not raise
        // Completed, so the count stays at 1.
        box.SetActive(false);
        _stage.Host.Run(1);
        Assert.InRange(box.Rect.Position.X, -20, -10);
        Assert.Equal((false, 1), (move.IsPlaying, ends));
    }

    [Fact]
    public void What_is_lifted_twice_must_be_put_back_twice()
    {
        var root = _stage.Host.Loop.Scenes.Current!.Root.AddChild("Hero").Add<SwitchLayerRoot>();
        var (shown, hidden) = (root.Node.AddChild("Shown"), root.Node.AddChild("Hidden"));
        // An inactive child must change its layer as well, or it would turn up in the wrong one
        // when shown.
        hidden.SetActive(false);
        foreach (var node in (Node[])[shown, hidden]) node.Add<SwitchComponentLayer>();
        var layers = () => (shown.Layer(), hidden.Layer());
        root.SwitchLayerInChildren("HeroMoment");
        root.SwitchLayerInChildren("HeroMoment");
        root.RevertLayerInChildren();
        Assert.Equal((SortingLayer.HeroMoment, SortingLayer.HeroMoment), layers());
        root.RevertLayerInChildren();
        // This revert is one more than there were lifts and must change nothing.
        root.RevertLayerInChildren();
        Assert.Equal((SortingLayer.World, SortingLayer.World), layers());
    }

    /// <summary>
    /// Case does not matter, and a word may stand anywhere: legendary_but_rare gets the 72 of rare
    /// although another word comes before it.
    /// </summary>
    [Theory]
    [InlineData("rarity_common", 148)]
    [InlineData("Rarity_RARE", 72)]
    [InlineData("rarity_epic", 235)]
    [InlineData("legendary_but_rare", 72)]
    [InlineData("", 131)]
    public void The_first_word_of_a_rarity_gives_its_colour(string rarity, byte red) => Assert.Equal(red, InGameColors.GetRarityColor(rarity).R);

    [Fact]
    public void The_darkness_comes_as_fast_as_the_celebration_plays()
    {
        var overlay = _stage.Add<SpriteOverlay>("world/SpriteOverlay").Node.Need<CanvasGroup>();
        Assert.Equal(0, overlay.Alpha);
        _stage.Get<SignalBus>().Fire(new SpriteOverlay.ShowSignal(0.5f));
        _stage.Host.Run(0.1f);
        // With the value 0.5 the darkness is about half there after 0.1 seconds; two more seconds
        // are ample for it to reach exactly 1.
        Assert.InRange(overlay.Alpha, 0.4f, 0.6f);
        _stage.Host.Run(2);
        Assert.Equal(1, overlay.Alpha);
        _stage.Get<SignalBus>().Fire(new SpriteOverlay.HideSignal(1));
        _stage.Host.Run(2);
        Assert.Equal(0, overlay.Alpha);
    }

    [Fact]
    public void Sparks_of_a_figure_are_used_again()
    {
        _stage.ExpectError("thunder");
        var (figure, sparks) = (Box("Figure"), _stage.Get<SkeletonEventsManager>());
        int Count() => figure.Children.Count;
        sparks.PlayParticle("stars", default, figure);
        // The first stars still play, so a second node is needed beside them.
        sparks.PlayParticle("stars", default, figure);
        Assert.Equal(2, Count());
        // Stopping only switches the nodes off and keeps them under the figure for the next call.
        sparks.StopParticle("stars", figure);
        Assert.All(figure.Children, static c => Assert.False(c.ActiveSelf));
        sparks.PlayParticle("stars", new Vector2(5, 0), figure);
        // Still two nodes: a stopped one was taken again and moved to the new place.
        Assert.Equal((2, 5), (Count(), figure.Children[1].Position.X));
        sparks.PlayParticle("thunder", default, figure);
        Assert.Equal(["Particle 'thunder' not found!"], _stage.Faults);
    }

    /// <summary>As a layout would.</summary>
    private static void Give(Component component, params (string Name, string Text)[] values) =>
        values.ToDictionary(static v => v.Name, static v => v.Text).Apply(component);
}
