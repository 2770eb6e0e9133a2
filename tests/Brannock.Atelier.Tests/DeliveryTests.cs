/*
 * Tests when Delivery builds its result again and what survives a build that breaks off. The build
 * step is a callback that counts its runs in _made, copies the one source file and throws if
 * _killed is set, so the tests steer and observe it through those two fields. Each test has its
 * own temporary home folder, with recipes as the source and artifacts/content/art as the result.
 */
namespace Brannock.Atelier.Tests;

public sealed class DeliveryTests : IDisposable
{
    private readonly string _home = Directory.CreateTempSubdirectory("brannock").FullName;
    private readonly Delivery _delivery;
    private int _made;
    private bool _killed;

    public DeliveryTests()
    {
        Write("recipes/house.txt", "red");
        _delivery = new(_home, "art", ["recipes"], "1.0", folder =>
        {
            _made++;
            Directory.CreateDirectory(Path.Combine(folder, "pages"));
            File.Copy(Path.Combine(_home, "recipes", "house.txt"), Path.Combine(folder, "pages", "house.txt"));
            // Thrown after the copy, so a killed build leaves output behind that must not be taken
            // for a result.
            if (_killed) throw new OperationCanceledException();
        });
    }

    private string Result => File.ReadAllText(Path.Combine(_home, "artifacts/content/art/pages/house.txt"));

    [Fact]
    public void Works_only_when_a_source_has_changed()
    {
        _delivery.Update();
        // Only the time changes here and not the text, so the count must stay at 1.
        File.SetLastWriteTimeUtc(Path.Combine(_home, "recipes/house.txt"), DateTime.UtcNow.AddHours(1)); // a checkout does that
        _delivery.Update();
        Assert.Equal((1, "red"), (_made, Result));

        Write("recipes/house.txt", "blue");
        _delivery.Update();
        Assert.Equal((2, "blue"), (_made, Result));

        (_delivery with { Tools = "2.0" }).Update();
        // The copy made by "with" shares the callback, so its build is counted here too. Other
        // tools are reason enough to build, though no source has changed.
        Assert.Equal(3, _made);
    }

    [Fact]
    public void A_build_killed_half_way_changes_nothing_and_is_made_up_for()
    {
        _delivery.Update();
        Write("recipes/house.txt", "blue");
        _killed = true;
        Assert.Throws<OperationCanceledException>(() => _delivery.Update());
        Assert.Equal("red", Result);

        _killed = false;
        _delivery.Update();
        Assert.Equal("blue", Result);
        // No folder of the killed build may remain beside the content.
        Assert.Equal(["content"], Directory.GetDirectories(Path.Combine(_home, "artifacts")).Select(Path.GetFileName));
    }

    [Fact]
    public void A_shared_cache_saves_the_work()
    {
        string cache = Path.Combine(_home, "cache");
        _killed = true;
        Assert.Throws<OperationCanceledException>(() => _delivery.Update(cache));
        _killed = false;
        _delivery.Update(cache);
        Directory.Delete(Path.Combine(_home, "artifacts"), true);
        _delivery.Update(cache);
        // The two runs are the killed one and its repetition. The last update finds no artifacts
        // and must take its result from the cache, which also shows that the killed build did not
        // pass for a cached one.
        Assert.Equal((2, "red"), (_made, Result));
    }

    public void Dispose() => Directory.Delete(_home, true);

    private void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_home, path))!);
        File.WriteAllText(Path.Combine(_home, path), text);
    }
}
