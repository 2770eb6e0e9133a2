/*
 * Builds a tickle layout on a page and keeps it going round after round: each finished round calls
 * Begin, which starts the next one.
 */
using Autofac;
using Tivra;

namespace Brannock.Progression;

/// <summary>A cloud that can be tickled again and again.</summary>
public static class TicklePage
{
    /// <summary>
    /// Four goals after the start at 0, with no reward ids behind them.
    /// </summary>
    private static readonly AscensionRewardGroup[] s_rewards =
        [.. ((double[])[0, 30, 60, 90, 120]).Select(static score => new AscensionRewardGroup(score, []))];

    public static void Build(Node root, IResources resources)
    {
        var services = root.Scene!.Scope!;
        var tickling = services.Resolve<Instantiator>().CreateLayout<TapMinigameController>("screens/tickle", root);
        tickling.Initialize(services.Resolve<IContent>().latestStage, services.Resolve<IEconomy>(), s_rewards);
        Begin();

        void Begin()
        {
            // Ends the loop once the component is gone, as the callback arrives after a delay.
            if (tickling.IsAlive) tickling.BeginMinigame(_ => Begin());
        }
    }
}
