/*
 * Tests CacheManager on a real temporary folder and a clock that moves only when told to. The
 * tests write through the cache and then look at the disk or read back, to tell what is held in
 * memory from what is stored. Archives for the unpacking tests come from Pack.
 */
using System.Buffers.Binary;
using Brannock.Content;
using Microsoft.Extensions.Time.Testing;

namespace Brannock.Tests.Content;

/// <summary>
/// Each test case gets its own folder, which Dispose removes with all its contents.
/// </summary>
public sealed class CacheManagerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-cache-").FullName;
    private readonly FakeTimeProvider _clock = new();
    private readonly CacheManager _cache;

    public CacheManagerTests() => _cache = new CacheManager(_folder, _clock);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// On disk a name is put in lower case, while memory keeps it as it was spelled.
    /// </summary>
    [Fact]
    public void Names_differ_in_case_only_in_memory()
    {
        _cache.SetText("Game_Data/ABC/Main_Game.json", "old");
        Assert.True(File.Exists(Path.Combine(_folder, "game_data", "abc", "main_game.json")));
        Assert.Equal("old", _cache.GetText("Game_Data/ABC/Main_Game.json", saveOnCache: true).Obj);

        // Both spellings lead to the same file, so this overwrites it, but the text remembered
        // under the mixed-case name stays.
        _cache.SetText("game_data/abc/main_game.json", "new");

        Assert.Equal("old", _cache.GetText("Game_Data/ABC/Main_Game.json", saveOnCache: true).Obj);
        Assert.Equal("new", _cache.GetText("game_data/abc/main_game.json", saveOnCache: true).Obj);
    }

    [Fact]
    public void Memory_ends_a_minute_after_the_first_reading()
    {
        _cache.SetText("a", "old");
        _cache.GetText("a", saveOnCache: true);
        _cache.SetText("a", "new");
        // The reading at 59 seconds must not prolong the minute: 2 seconds later, at 61, the text
        // comes from disk again.
        _clock.Advance(TimeSpan.FromSeconds(59));
        _cache.Tick();
        Assert.Equal("old", _cache.GetText("a", saveOnCache: true).Obj);
        _clock.Advance(TimeSpan.FromSeconds(2));
        _cache.Tick();
        Assert.Equal("new", _cache.GetText("a", saveOnCache: true).Obj);
    }

    [Fact]
    public void Cleaning_keeps_what_is_named_and_everything_when_nothing_is()
    {
        foreach (var name in (string[])["data/abc/x", "data/def/x", "data/left.zip"]) _cache.SetText(name, "");
        // An empty list of names to keep means that nothing is deleted, not that everything is.
        _cache.DeleteDatasAndDirectory([], "data");
        Assert.True(_cache.Exists("data/left.zip"));
        _cache.DeleteDatasAndDirectory(["Data/ABC"], "Data");
        Assert.Equal(["abc"], Directory.GetFileSystemEntries(Path.Combine(_folder, "data")).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData(true, "a/x.json", "b/x.json")]
    [InlineData(false, "a/x.json", "b/x.json")]
    [InlineData(false, "x.json", "folder/")]
    [InlineData(false, "x.json", "..")]
    public void An_archive_is_unpacked_flat_and_whole_or_not_at_all(bool isSound, params string[] entries)
    {
        // The second row has the same entries as the first and fails only because overwriting is
        // off and both end up as x.json.
        var unpack = () => _cache.ExtractZipTo("data/archive.json", Pack(entries), "data/tag", overwrite: isSound);
        if (isSound)
        {
            unpack();
            // Each file holds its own entry name, so this shows that the later entry won.
            Assert.Equal("b/x.json", _cache.GetText("data/tag/x.json", saveOnCache: false).Obj);
        }
        else Assert.ThrowsAny<Exception>(unpack);
        Assert.Equal(isSound, _cache.DirectoryExists("data/tag"));
    }

    [Theory]
    [InlineData(uint.MaxValue - 1)]
    [InlineData(1)]
    public void An_archive_never_unpacks_to_more_than_it_says_and_may_not_say_much(uint said)
    {
        var archive = Pack("much longer than one letter");
        // Finds the last entry header in the ZIP's central directory. The unpacked size stands 24
        // bytes into it.
        var directory = archive.AsSpan().LastIndexOf("PK\u0001\u0002"u8);
        BinaryPrimitives.WriteUInt32LittleEndian(archive.AsSpan(directory + 24), said);
        if (said > 1) Assert.Throws<InvalidDataException>(() => _cache.ExtractZipTo("a.json", archive, "a", overwrite: true));
        else
        {
            _cache.ExtractZipTo("a.json", archive, "a", overwrite: true);
            // The entry holds 27 letters but claims 1, so a single byte is written.
            Assert.Single(_cache.GetBytes("a/much longer than one letter", saveOnCache: false).Obj);
        }
    }

    [Fact]
    public async Task Unpacking_in_the_background_reports_each_file()
    {
        var reports = new List<float>();
        await _cache.ExtractZipToAsync("a.json", Pack("1", "2", "3", "4"), "a", reports.Add, overwrite: true);
        // Each value is the files done so far divided by all four.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1], reports);
    }

    /// <summary>Files that hold their own names, and folders.</summary>
    private static byte[] Pack(params string[] entries) => Zip.Of(Array.ConvertAll(entries, static name => (name, name.EndsWith('/') ? "" : name)));
}
