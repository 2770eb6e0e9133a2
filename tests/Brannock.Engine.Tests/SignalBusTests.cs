/*
 * Exercises SignalBus with handlers that write down their own runs, then compares that record with
 * what one Fire should have reached. Each bus needs its signal type declared before anything
 * subscribes or fires.
 */
namespace Brannock.Engine.Tests;

public sealed class SignalBusTests
{
    private sealed record Rang(int Times = 1);

    [Fact]
    public void Handlers_run_at_once_in_order_once_each_and_may_leave_meanwhile()
    {
        var bus = new SignalBus();
        bus.Declare<Rang>();
        var trace = new List<string>();
        bus.Subscribe<Rang>(First);
        bus.Subscribe<Rang>(Leaving);
        bus.Subscribe<Rang>(First);
        bus.Subscribe<Rang>(Last);
        // First was subscribed twice, yet "first 3" may appear only once. Leaving removes itself
        // while this Fire is still under way, and Last, which stands behind it, must run all the
        // same.
        bus.Fire(new Rang(3));
        Assert.Equal(["first 3", "leaving", "last"], trace);
        trace.Clear();
        bus.Fire<Rang>(new());
        Assert.Equal(["first 1", "last"], trace);

        void First(Rang signal) => trace.Add($"first {signal.Times}");
        void Last() => trace.Add("last");
        void Leaving()
        {
            trace.Add("leaving");
            bus.Unsubscribe<Rang>(Leaving);
        }
    }

    [Fact]
    public void A_scene_hears_the_program_until_it_ends()
    {
        var program = new SignalBus();
        program.Declare<Rang>();
        var scene = new SignalBus(program);
        var heard = 0;
        scene.Subscribe<Rang>(() => heard++);
        program.Fire(new Rang());
        // The scene bus declares nothing itself and relies on the program's declaration. One Fire
        // on each bus gives 2, and the one after Dispose adds nothing.
        scene.Fire(new Rang());
        scene.Dispose();
        program.Fire(new Rang());
        Assert.Equal(2, heard);
    }

    [Fact]
    public void An_undeclared_signal_is_an_error()
    {
        var bus = new SignalBus();
        Assert.Throws<InvalidOperationException>(() => bus.Fire(new Rang()));
        Assert.Throws<InvalidOperationException>(() => bus.Subscribe<Rang>(() => { }));
    }
}
