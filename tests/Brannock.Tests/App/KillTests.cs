using System.Diagnostics;
using System.Globalization;

namespace Brannock.Tests.App;

public sealed class KillTests : IDisposable
{
    private const double TOTAL = 1_000_000;
    /// <summary>Steps that the player makes in two seconds: half a second between two saves, and the rest for a busy machine.</summary>
    private const int MOST_LOST = 20;

    private static readonly int s_kills = int.Parse(Environment.GetEnvironmentVariable("BRANNOCK_KILLS") ?? "12", CultureInfo.InvariantCulture);

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-kills-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task Killed_at_any_moment_the_game_goes_on_where_it_stood()
    {
        await Parallel.ForEachAsync(Enumerable.Range(0, 4), async (player, cancel) =>
        {
            var (random, reached) = (new Random(player), 0.0);
            for (var kill = 0; kill < Math.Max(1, s_kills / 4); kill++)
            {
                using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Brannock.Player.dll"), Path.Combine(_folder, $"{player}")])
                {
                    RedirectStandardOutput = true,
                })!;
                var start = await game.StandardOutput.ReadLineAsync(cancel);
                Assert.Equal("start", start?.Split(' ')[0]);
                var purses = Array.ConvertAll(start!.Split(' ')[1..], text => double.Parse(text, CultureInfo.InvariantCulture));
                Assert.Equal(TOTAL, purses.Sum());
                if (kill > 0) Assert.InRange(purses[0], reached - MOST_LOST, reached + 1);

                await Task.Delay(random.Next(1500), cancel);
                game.Kill();
                reached = purses[0];
                while (await game.StandardOutput.ReadLineAsync(cancel) is { } line)
                    if (double.TryParse(line, CultureInfo.InvariantCulture, out var step)) reached = step;
            }
        });
    }
}
