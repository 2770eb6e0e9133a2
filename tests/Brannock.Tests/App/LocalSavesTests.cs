/*
 * Exercises the save folder, the changes not yet sent to the backend and the rules that read
 * numbers out of records, against a real temporary folder and a fake clock. The device, its
 * pending changes and the saves are built once per test and share that folder. Tests stand in for
 * a restart by building another LocalSaves over the same device and pending changes.
 */
using Brannock.Engine;
using Brannock.Saves;
using Microsoft.Extensions.Time.Testing;

namespace Brannock.Tests.App;

public sealed class LocalSavesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-saves-").FullName;
    private readonly FakeTimeProvider _time = new();
    private readonly Device _device;
    private readonly PendingSaves _pending;
    private readonly LocalSaves _saves;

    public LocalSavesTests()
    {
        Log.Sink = static (_, _) => { };
        _device = new Device(_folder);
        _pending = new PendingSaves(_device.Preferences);
        _saves = new LocalSaves(_device, _pending, _time);
    }

    public void Dispose()
    {
        _device.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Of_the_saves_set_aside_the_newest_five_stay()
    {
        for (var number = 0; number < 7; number++)
        {
            _saves.Replace([new("record", $"{number}")]);
            _pending.SetPlayerPrefsPersistences(new() { ["record"] = "unsent" });
            _saves.SetAside();
            // An hour between the saves gives each a time of its own to be ordered by.
            _time.Advance(TimeSpan.FromHours(1));
            // Unsent changes belong to the save they were made in, so none may stay behind for the
            // next one.
            Assert.Empty(_pending.GetPlayerPrefsPersistences());
        }
        _saves.Replace([new("record", "alive")]);

        Assert.Equal("alive", _saves.Read("record"));
        Assert.Equal(["2", "3", "4", "5", "6"], SetAside());

        // AdjustTime can go backwards, which Advance refuses. The save set aside now sorts first
        // by name, yet it stays and "2" goes: the one just set aside is not taken for the oldest.
        _time.AdjustTime(_time.GetUtcNow().AddYears(-1));
        _saves.SetAside();
        Assert.Equal(["alive", "3", "4", "5", "6"], SetAside());

        // Sorted by folder path, so the expected lists follow the times in the names and not the
        // order of creation.
        IEnumerable<string> SetAside() =>
            Directory.GetDirectories(_folder, "_gamesave-*").Order().Select(static d => File.ReadAllText(Path.Combine(d, "_gamesave", "record.json")));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_was_not_sent_goes_aside_with_a_save_that_failed_and_returns_with_it(bool isKilled)
    {
        _saves.Replace([new("record", "played")]);
        _saves.OnStartSucceeded();
        _pending.SetPlayerPrefsPersistences(new() { ["record"] = "unsent" });
        _pending.Attributes = [new() { Name = "score", Value = 7 }];

        // The failed start moves "played" away together with its unsent change and attribute. The
        // next save, "tried", then fails as well, and "played" has to return with both.
        _saves.OnStartFailed(mayBeTheCause: true);
        Assert.Empty(_pending.GetPlayerPrefsPersistences());
        Assert.Empty(_pending.Attributes);
        _saves.Replace([new("record", "tried")]);
        // A killed game reports no failure. The new instance has to find the unfinished start
        // through the device and the pending changes, as it shares nothing else with the old one.
        if (isKilled) new LocalSaves(_device, _pending, _time).ResumeKilledStart();
        else _saves.OnStartFailed(mayBeTheCause: true);

        Assert.Equal("played", new LocalSaves(_device, _pending, _time).Read("record"));
        Assert.Equal([new("record", "unsent")], _pending.GetPlayerPrefsPersistences());
        Assert.Equal(("score", 7), _pending.Attributes.Select(static item => (item.Name, item.Value)).Single());
    }

    [Fact]
    public void Pending_changes_are_kept_in_order_and_leave_nothing_behind()
    {
        _pending.SetPlayerPrefsPersistences(new() { ["a"] = "1", ["b"] = "2", ["c"] = "3" });
        // The second call replaces the whole set: "b" is gone, and "c" now comes before "a".
        _pending.SetPlayerPrefsPersistences(new() { ["c"] = "4", ["a"] = "5" });
        Assert.Equal([new("c", "4"), new("a", "5")], _pending.GetPlayerPrefsPersistences());
        _pending.DeletePlayerPrefsPersistences();
        _device.Preferences.Save();
        Assert.DoesNotContain("dirty", File.ReadAllText(Directory.GetFiles(_folder, "preferences.json", SearchOption.AllDirectories)[0]), StringComparison.Ordinal);
    }

    /// <summary>
    /// A path works without its leading "$" too. The pattern cuts 12.5 out of "about 12.5 m", while
    /// the whole text is no number and gives null. A path that leads nowhere and a pattern that
    /// doesn't parse also give null and don't throw.
    /// </summary>
    [Theory]
    [InlineData("._milestoneIndex", "", 3.0)]
    [InlineData("$.name", "[0-9.]+", 12.5)]
    [InlineData("$.name", "", null)]
    [InlineData("$.nothing", "", null)]
    [InlineData("$.name", "(", null)]
    public void A_number_of_the_player_is_read_out_of_a_record(string path, string pattern, double? value)
    {
        var rules = new AttributeRules(_saves, _device);
        // Both rules name the same record, and the later one has to win.
        rules.Set([
            new() { Name = "earlier", PersistenceKeyName = "record", JsonPathExpression = "$" },
            new() { Name = "later", PersistenceKeyName = "record", JsonPathExpression = path, Regex = pattern },
        ]);

        var rule = rules.TryGetAttributeConfig("record")!;
        Assert.Equal(("later", value), (rule.Name, rules.Derive(rule, """{ "_milestoneIndex": 3, "name": "about 12.5 m" }""")?.Value));
        Assert.Null(rules.Derive(rule, "no json"));
    }
}
