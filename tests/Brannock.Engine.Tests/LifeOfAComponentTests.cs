/*
 * Checks the order in which a component's callbacks run and how long its routines live. The tests
 * build small trees under a Loop or a Stage, and Tracer components write entries such as "a.Awake"
 * into a list that is then compared with the expected order. Time passes only through Frame, so
 * whatever stands in the list between two frames was done at once by the call itself.
 */
using System.Collections;

namespace Brannock.Engine.Tests;

public sealed class LifeOfAComponentTests
{
    /// <summary>
    /// The two hooks run after the entry is written, so whatever they cause stands behind it in the
    /// trace.
    /// </summary>
    private sealed class Tracer(List<string> trace, Action<Node>? whenAwake = null, Action<Node>? whenUpdated = null) : Component
    {
        protected override void Awake()
        {
            Note();
            whenAwake?.Invoke(Node);
        }
        protected override void OnEnable() => Note();
        protected override void Start() => Note();
        protected override void Update()
        {
            Note();
            whenUpdated?.Invoke(Node);
        }
        protected override void LateUpdate() => Note();
        protected override void OnDisable() => Note();
        protected override void OnDestroy() => Note();

        /// <summary>
        /// The compiler fills in the caller's name, so Update on node "b" gives "b.Update"; a
        /// helper between the two would put its own name there.
        /// </summary>
        private void Note([System.Runtime.CompilerServices.CallerMemberName] string what = "") => trace.Add($"{Node.Name}.{what}");
    }

    [Fact]
    public void A_tree_made_inactive_is_shown_hidden_kept_and_destroyed()
    {
        var trace = new List<string>();
        using var loop = new Loop();
        loop.Scenes.Register(new("Town", scene =>
        {
            var parent = new Node("a");
            parent.Add(new Tracer(trace));
            parent.AddChild("b").Add(new Tracer(trace));
            parent.ActiveSelf = false;
            scene.Add(parent);
        }));
        loop.Scenes.Register(new("Harbour", _ => trace.Add("Harbour")));
        loop.Scenes.Load("Town");
        // Load only asks for the scene and the frame builds it, so Current is read after the
        // frame.
        loop.Frame(0.1f);
        Assert.Empty(trace);

        var node = loop.Scenes.Current!.Root.Find("a")!;
        node.SetActive(true);
        Assert.Equal(["a.Awake", "b.Awake", "a.OnEnable", "b.OnEnable"], Take());
        loop.Frame(0.1f);
        Assert.Equal(["a.Start", "b.Start", "a.Update", "b.Update", "a.LateUpdate", "b.LateUpdate"], Take());
        // Off and on again without a frame between: both callbacks come at once, parent before
        // child both ways, and Awake does not come a second time.
        node.SetActive(false);
        node.SetActive(true);
        Assert.Equal(["a.OnDisable", "b.OnDisable", "a.OnEnable", "b.OnEnable"], Take());

        loop.Scenes.Keep(node.Find("b")!);
        loop.Scenes.Load("Harbour");
        loop.Frame(0.1f);
        // The old scene still gets its whole frame; then it is taken down, and only after that is
        // the next one built. Keep has moved b out of it, so b sees neither OnDisable nor
        // OnDestroy and goes on updating.
        Assert.Equal(["a.Update", "b.Update", "a.LateUpdate", "b.LateUpdate", "a.OnDisable", "a.OnDestroy", "Harbour"], Take());
        Assert.False(node.IsAlive);
        loop.Frame(0.1f);
        Assert.Equal(["b.Update", "b.LateUpdate"], Take());

        string[] Take()
        {
            string[] taken = [.. trace];
            trace.Clear();
            return taken;
        }
    }

    [Fact]
    public void A_routine_starts_at_once_waits_and_ends_with_its_node()
    {
        var trace = new List<string>();
        using var loop = new Loop();
        loop.Scenes.Register(new("Town", scene => scene.Add(new Node("a")).Add(new Tracer([]))));
        loop.Scenes.Load("Town");
        loop.Frame(0);
        var owner = loop.Scenes.Current!.Root.GetInChildren<Tracer>()!;

        owner.Run(Steps());
        Assert.Equal(["first"], trace);
        loop.Frame(0.1f);
        Assert.Equal(["first", "next frame", "inner"], trace);
        // Five frames of 0.1 make up the half second. If the wait ended a frame early, the fifth
        // frame would already add "never", so the last entry pins the length from both sides.
        for (var i = 0; i < 5; i++) loop.Frame(0.1f);
        Assert.Equal("after half a second", trace[^1]);
        owner.Node.SetActive(false);
        loop.Frame(0.1f);
        Assert.Equal(4, trace.Count);
        Assert.Equal(0, loop.Routines.Count);

        IEnumerator Steps()
        {
            trace.Add("first");
            yield return null;
            trace.Add("next frame");
            // The inner routine takes its first step at once, hence "inner" in the same frame as
            // "next frame".
            yield return Inner();
            trace.Add("after half a second");
            yield return null;
            trace.Add("never");
        }

        IEnumerator Inner()
        {
            trace.Add("inner");
            yield return Wait.Seconds(0.5f);
        }
    }

    public static TheoryData<string, Action<Node>> Moves => new()
    {
        { "to the end", static node => node.SetAsLast() },
        { "to the objects that are kept", static node => node.Loop.Scenes.Keep(node) },
    };

    [Theory]
    [MemberData(nameof(Moves))]
    public void Who_moves_while_waking_and_who_stands_beside_him_are_both_enabled(string where, Action<Node> move)
    {
        var trace = new List<string>();
        using var stage = new Stage();
        var parent = new Node("parent");
        parent.AddChild("a").Add(new Tracer(trace, move));
        parent.AddChild("b").Add(new Tracer(trace));
        stage.Root.AddChild(parent);
        // Sorted, because the order is not the point here: each callback has to come exactly once
        // for both nodes, although the list of siblings changes while it is being woken.
        Assert.True(trace.Order().SequenceEqual(["a.Awake", "a.OnEnable", "b.Awake", "b.OnEnable"]), $"{where}: {string.Join(' ', trace)}");
    }

    [Fact]
    public void Start_comes_before_the_first_update_whenever_a_component_was_made()
    {
        var trace = new List<string>();
        using var stage = new Stage();
        stage.Host.Loop.On(Phase.Ticks, Make);
        stage.Host.Frame();
        // b is made in the update of a: it wakes at once, gets Start before the late updates, and
        // has no Update in this frame.
        Assert.Equal(["a.Awake", "a.OnEnable", "a.Start", "a.Update", "b.Awake", "b.OnEnable", "b.Start", "a.LateUpdate", "b.LateUpdate"], trace);

        void Make() => stage.Root.AddChild("a").Add(new Tracer(trace, whenUpdated: node => node.AddChild("b").Add(new Tracer(trace))));
    }

    [Fact]
    public void A_routine_that_starts_in_an_update_goes_on_in_the_next_frame()
    {
        var steps = 0;
        using var stage = new Stage();
        stage.Root.AddChild("a").Add(new Tracer([], whenUpdated: node =>
        {
            if (steps == 0) node.Need<Tracer>().Run(Steps());
        }));
        for (var frame = 1; frame <= 3; frame++)
        {
            stage.Host.Frame();
            // One step a frame: Run takes the first at once, and neither null nor a condition that
            // is already true lets the routine go on within the same frame.
            Assert.Equal(frame, steps);
        }

        IEnumerator Steps()
        {
            steps++;
            yield return null;
            steps++;
            yield return Wait.Until(static () => true);
            steps++;
        }
    }
}
