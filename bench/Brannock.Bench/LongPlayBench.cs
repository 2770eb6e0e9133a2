/*
 * Looks for leaks by counting what the game holds before and after long stretches of play without
 * a window. Run lets the town stand for hours, then travels to the regatta and back, and hands
 * each kind of round to Compare. Compare has Count print a table row around every round, and the
 * second round also yields the types that grew most. Every round ends in the town after a short
 * settling time, so the rows compare like with like.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Ui;

namespace Brannock.Bench;

/// <summary>Whether anything gathers in the fullest town over ten hours, or over twenty trips to the regatta and back.</summary>
internal static class LongPlayBench
{
    private const int SHOWN_TYPES = 5;

    public static void Run(bool isShort)
    {
        // For one round. A full run has two, which makes 10 hours and 20 trips; a short one has a
        // single round of 18 seconds or one trip.
        var (hours, trips) = isShort ? (0.005f, 1) : (5, 10);
        using var game = new BenchGame(FullTown.Page);
        using var host = new HeadlessHost(game.Loop);
        Console.WriteLine("| Town of 12, no window | MB kept | objects | nodes | scenes | subscriptions, callbacks | tweens | routines |");
        Console.WriteLine("| --- | --- | --- | --- | --- | --- | --- | --- |");
        host.RunUntil(() => game.IsThere);
        game.Automate();
        // Six minutes to settle before the first count. A short run still gets the one second that
        // Pass adds.
        Pass(host, isShort ? 0 : 0.1f);
        var growth = new List<string>();
        Compare(host, growth, "at first", rounds => $"after {rounds * hours} hours", isShort, () => Pass(host, hours));

        // The first trip is made outside the comparison, so that what it creates once is already
        // in the starting row.
        var regatta = JoinRegatta(game, host);
        Compare(host, growth, "after a first trip", rounds => $"after {rounds * trips} more", isShort, () =>
        {
            for (var i = 0; i < trips; i++) Travel(game, host, regatta);
        });
        // Kept back until now so that the lines do not break up the table.
        growth.ForEach(Console.WriteLine);
    }

    /// <summary>Counts before and after each of two rounds, and names what the second one has added most of.</summary>
    private static void Compare(HeadlessHost host, List<string> growth, string start, Func<int, string> after, bool isShort, Action round)
    {
        var types = Count(start, host, null, growth);
        for (var rounds = 1; rounds <= (isShort ? 1 : 2); rounds++)
        {
            round();
            // Only the second round is compared, with the counts after the first. What is made
            // once in the first round is thus not reported, while a real leak grows again. A short
            // run therefore names no types.
            types = Count(after(rounds), host, rounds == 2 ? types : null, growth);
        }
    }

    /// <summary>Prints a row and answers how many objects each type has. The census ends here, or the next row would weigh it too.</summary>
    private static Dictionary<Type, int> Count(string when, HeadlessHost host, Dictionary<Type, int>? before, List<string> growth)
    {
        // Memory is measured before the census is made, as its own tables would add to the figure.
        var (megabytes, loop) = (GC.GetTotalMemory(forceFullCollection: true) / 1e6, host.Loop);
        var census = new Census(loop);
        Console.WriteLine(FormattableString.Invariant($"| {when} | {megabytes:0.0} | {census.Objects} | {census.Nodes} | {census.Scenes} ")
            + $"| {census.Handlers} | {loop.Use<Tweens>().Count} | {loop.Routines.Count} |");
        var types = census.CountTypes();
        if (before is null) return types;
        // A type that is new counts from zero, and types that stayed level or shrank drop out.
        var grown = types.Select(t => (Type: t.Key, More: t.Value - before.GetValueOrDefault(t.Key))).Where(static t => t.More > 0);
        foreach (var (type, more) in grown.OrderByDescending(static t => t.More).Take(SHOWN_TYPES))
            growth.Add($"{when}: +{more} {census.WayTo(type)}");
        return types;
    }

    private static void Pass(HeadlessHost host, float hours)
    {
        // Coarse steps bring 5 hours down to 72,000 frames. The last second runs at 60 frames a
        // second, and the host keeps that step afterwards.
        host.Step = 0.25f;
        host.Run(hours * 3600);
        host.Step = 1 / 60f;
        host.Run(1);
    }

    /// <summary>Answers the regatta's content, back in the town.</summary>
    private static string JoinRegatta(BenchGame game, HeadlessHost host)
    {
        LiveEventsPages.All.Single(static page => page.Name == "Regatta").Show!(game.Services);
        Arrive(game, host);
        // Must be read between arriving and leaving, while the event's content is the current one.
        var regatta = game.Get<ContentIdentity>().CurrentEventContentId!;
        game.Get<EventTravel>().Leave();
        Arrive(game, host);
        return regatta;
    }

    private static void Travel(BenchGame game, HeadlessHost host, string regatta)
    {
        game.Get<EventTravel>().Enter(regatta);
        Arrive(game, host);
        // Without this check, a trip that only reloaded the town would pass for a journey and hide
        // what the regatta leaves behind.
        if (!game.Get<ContentIdentity>().IsEvent) throw new InvalidOperationException("The trip did not reach the regatta");
        game.Get<EventTravel>().Leave();
        Arrive(game, host);
    }

    private static void Arrive(BenchGame game, HeadlessHost host)
    {
        // Remembers the scene being left, so this must be called before the journey has replaced
        // it. The name alone would not do: town and regatta both run under the same scene name,
        // and the wait would end at once.
        var (left, scenes) = (game.Loop.Scenes.Current, game.Loop.Scenes);
        host.RunUntil(() => scenes.Current != left && scenes.CurrentName == SceneNames.GAME, limit: 3600);
        host.RunUntil(() => !game.Get<LoadingScreen>().Node.ActiveSelf);
        host.Run(3);
    }
}
