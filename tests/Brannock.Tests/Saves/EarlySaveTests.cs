/*
 * Starts a game on an old save twice, an hour after it was left, and checks that nothing in it is
 * lost. The constructor lays the save into the house's folder before any start and keeps the texts
 * as the expected values. Each round checks the town, then the records at the backend while the
 * game runs, then those on disk once Quit has written them. The second round thus loads what the
 * first one wrote.
 */
using Brannock.App;
using Brannock.Saves;
using Brannock.Tests.App;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>
/// EarlySave.json holds the data folder, without its cache, that a build from before the list of records left in the
/// second chapter, with changes still unsent. It is never made anew: players have such saves.
/// </summary>
public sealed class EarlySaveTests : IDisposable
{
    private const string RECORDS = "_gamesave/_gamesave/";
    private const double COINS = 999_058;
    /// <summary>What moves on while the automated business works.</summary>
    private static readonly string[] s_running = ["_timeModified", "_timeStarted", "idle_currency._amount"];

    private readonly GameHouse _house = new() { IsQuiet = true };
    private readonly Dictionary<string, string> _files;

    public EarlySaveTests() => _files = _house.TakeOver("EarlySave.json");

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_save_of_an_early_build_starts_twice_and_loses_nothing_here_or_at_the_backend()
    {
        // The save's own time stamp, in milliseconds, sets the clock, so the hour away is the same
        // whenever the test runs.
        var left = DateTimeOffset.FromUnixTimeMilliseconds((long)JToken.Parse(_files[$"{RECORDS}latestSave.json"]));
        _house.Time.SetUtcNow(left.AddHours(1));

        for (var start = 0; start < 2; start++)
        {
            _house.Start().Run(2);
            AssertTown((_house.Time.GetUtcNow() - left).TotalSeconds);
            var served = _house.ServerCopy().ToDictionary(static item => item.Key!, static item => item.Value);
            // A record missing here reads as null, becomes "{}" below, and fails at its first
            // compared field.
            AssertRecords(served.GetValueOrDefault);
            _house.Quit();
            AssertRecords(savedId => File.ReadAllText(Path.Combine(_house.SaveFolder, $"{savedId}.json")));
        }
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    private void AssertTown(double secondsAway)
    {
        var (stage, currencies) = (_house.Get<IContent>().currentStage!, _house.Get<ICurrencyManager>());
        var first = stage.generatorEntities[0]!;
        Assert.Equal(("stage_002", true), (stage.staticDataId, first.IsAutomated()));
        Assert.Equal([13, 13], stage.generatorEntities.Take(2).Select(static business => business!.generatorEntitySavedData.generatorUnit));
        string[] purses = [TivraExtensions.HARD_CURRENCY_ID, TivraExtensions.SOFT_CURRENCY_ID, TivraExtensions.ASCENSION_CURRENCY_ID];
        Assert.Equal([102, 137, 20], purses.Select(currencies.GetCurrencyAmount));
        // Duration is in milliseconds. With a duration of 2000 and a payout of 50, 3602 seconds
        // make 1801 rounds, or 90,050 coins on top of COINS. Two payouts of tolerance cover rounds
        // that are under way.
        Assert.Equal(COINS + secondsAway * 1000 / first.duration * first.payout, _house.Coins, 2 * first.payout);
    }

    /// <summary>Every field of every record is as the early build left it.</summary>
    private void AssertRecords(Func<string, string?> read)
    {
        foreach (var (name, text) in _files)
        {
            var savedId = Path.GetFileNameWithoutExtension(name);
            if (!name.StartsWith(RECORDS, StringComparison.Ordinal) || !RecordList.IsRecord(savedId)) continue;
            var now = JObject.Parse(read(savedId) ?? "{}");
            foreach (var (field, value) in JObject.Parse(text))
            {
                // A bare name is skipped in every record, a dotted one in that record alone, so
                // the amounts of other currencies are still compared.
                if (s_running.Contains(field) || s_running.Contains($"{savedId}.{field}")) continue;
                // Only the early build's fields are looped over, so fields added since then pass
                // unnoticed.
                Assert.True(JToken.DeepEquals(value, now[field]), $"{savedId}.{field} was {value} and is {now[field]}");
            }
        }
    }
}
