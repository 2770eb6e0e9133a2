/*
 * Drives the JSON serializer and its records through real folders, from plain writes to failures,
 * races and killed processes. Setting a field marks a record as dirty, SerializeDirty hands the
 * dirty records over for writing, and FinishWriting waits for the disk and throws what went wrong
 * there. Flush does this for a whole frame and reports the outcome to a callback. Most tests then
 * read the files directly or through a second serializer, so that records still in memory can't
 * hide what is missing on disk.
 */
using System.Diagnostics;
using Newtonsoft.Json.Linq;

namespace Tivra.Tests;

public sealed class SaveFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("saves").FullName;
    private readonly TimerService _clock = new();

    // The logger that an earlier test left on this thread would throw the failures that some of these provoke
    public SaveFileTests() => TivraLog.RegisterLogger(new RecordingLogger());

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string PathOf(string savedId) => Path.Combine(_folder, $"{savedId}.json");

    /// <summary>
    /// Uses a new serializer each time, so the record comes from the disk and not from what another
    /// serializer still holds in memory.
    /// </summary>
    private UserSavedData Load(string savedId = "user")
    {
        var record = new UserSavedData(savedId, new JsonSerializer(_folder), _clock);
        record.Load();
        return record;
    }

    [Fact]
    public void AFileHoldsTheFieldsUnderTheirNamesBaseClassFirst()
    {
        _clock.SetTime(1234);
        var serializer = new JsonSerializer(_folder);
        var record = new UserSavedData("user", serializer, _clock);
        record.Load();
        record.contentId = "main_game";
        record.isNew = false;
        // The order matters: the first call hands the changed record over, the second waits until
        // it is in the file that is read below.
        serializer.SerializeDirty();
        serializer.FinishWriting();

        Assert.Equal(
            """{"_timeCreated":1234,"_timeModified":1234,"_isNew":false,"_contentId":"main_game"}""",
            File.ReadAllText(PathOf("user")));
        Assert.Empty(serializer.dirtyData);
    }

    [Fact]
    public void AnUnreadableFileIsSetAsideBeforeItsRecordIsWrittenAgain()
    {
        // The text breaks off inside a string, as after an interrupted write, so it can't be
        // parsed and the record loads as new.
        File.WriteAllText(PathOf("user"), """{"_contentId":"main_ga""");
        var serializer = new JsonSerializer(_folder);
        var record = new UserSavedData("user", serializer, _clock);
        record.Load();
        Assert.True(record.isNew);

        // At first it can't be moved
        var obstacle = Directory.CreateDirectory(PathOf("user") + ".aside");
        record.isNew = false;
        serializer.SerializeDirty();
        Assert.Throws<IOException>(serializer.FinishWriting);
        obstacle.Delete();
        // No second SerializeDirty is needed: the record whose writing failed is still waiting,
        // and goes out once the old file can be moved.
        serializer.FinishWriting();

        Assert.False(Load().isNew);
        Assert.Equal("""{"_contentId":"main_ga""", File.ReadAllText(PathOf("user") + ".aside"));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("..")]
    [InlineData("sub/record")]
    [InlineData("sub\\record")]
    [InlineData("")]
    public void ASavedIdThatIsNoFileNameTouchesNoFile(string savedId)
    {
        // The serializer gets a subfolder, so that "../outside" would land in the test's own
        // folder, where the search below still finds it.
        var serializer = new JsonSerializer(Path.Combine(_folder, "saves"));
        serializer.Serialize(savedId, new UserSavedData());
        serializer.FinishWriting();

        Assert.Empty(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void AFailedFlushKeepsTheRecordsForTheNextOne()
    {
        var serializer = new JsonSerializer(Path.Combine(_folder, "saves"));
        var record = new UserSavedData("user", serializer, _clock) { contentId = "main_game" };
        // The serializer created this folder when it was constructed. A plain file under the same
        // name now makes each write fail.
        Directory.Delete(Path.Combine(_folder, "saves"));
        File.WriteAllText(Path.Combine(_folder, "saves"), "in the way");

        serializer.SerializeDirty();
        Assert.Throws<IOException>(serializer.FinishWriting);
        // After the failure the record is dirty again, which is why the next SerializeDirty picks
        // it up.
        Assert.Equal([record], serializer.dirtyData);

        File.Delete(Path.Combine(_folder, "saves"));
        serializer.SerializeDirty();
        serializer.FinishWriting();
        Assert.Equal("main_game", (string?)JObject.Parse(File.ReadAllText(Path.Combine(_folder, "saves", "user.json")))["_contentId"]);
    }

    [Fact]
    public void ARecordOnItsWayToTheDiskIsReadAndDeletedAsIfItWereThere()
    {
        var serializer = new JsonSerializer(_folder);
        var read = new UserSavedData();
        for (var round = 0; round < 200; round++)
        {
            // The record belongs to a DummySerializer, so setting its contentId marks nothing
            // dirty in the serializer under test; only the explicit Serialize reaches it.
            serializer.Serialize("user", new UserSavedData("user", new DummySerializer(), _clock) { contentId = $"{round}" });
            // Nothing waits for the disk here, so the read has to see the record wherever it is on
            // its way. The many rounds let it meet the writing at different moments.
            Assert.True(serializer.Deserialize("user", ref read));
            Assert.Equal($"{round}", read.contentId);
            serializer.Delete("user");
            Assert.False(serializer.Deserialize("user", ref read));
        }
        serializer.SerializeDirty();
        serializer.FinishWriting();
        Assert.False(File.Exists(PathOf("user")));
    }

    [Fact]
    public void ARecordDeletedAfterItsChangeIsWrittenByTheNextFlush()
    {
        var serializer = new JsonSerializer(_folder);
        var record = new UserSavedData("user", serializer, _clock) { contentId = "main_game" };
        // Setting contentId made the record dirty, and Delete doesn't take that mark away, so the
        // flush writes the file anew.
        record.Delete();
        serializer.SerializeDirty();
        serializer.FinishWriting();

        Assert.Equal("main_game", Load().contentId);
    }

    [Fact]
    public void AFlushAskedInTheMiddleOfAFrameTakesTheWholeFrameAndCallsBackBetweenFrames()
    {
        // Stands for the main thread's queue: what the serializer posts runs only when the test
        // takes it out and calls it.
        var posted = new System.Collections.Concurrent.BlockingCollection<Action>();
        var serializer = new JsonSerializer(_folder, posted.Add);
        serializer.Serialize("old", new UserSavedData());
        serializer.Delete("old");
        serializer.FinishWriting();
        // The record was written, but its deletion waits for a flush, so the file is still there.
        Assert.True(File.Exists(PathOf("old")));

        (bool IsStored, string Saved, bool HasOld)? seen = null;
        serializer.Flush(isStored => seen = (isStored, Load().contentId, File.Exists(PathOf("old"))));
        // Changed after Flush was called but before the posted action ran, so it still belongs to
        // the same frame and must be saved with it.
        _ = new UserSavedData("user", serializer, _clock) { contentId = "later in the frame" };
        // The first posted action gathers the frame's changes and starts the writing.
        posted.Take(CancellationToken.None)();
        serializer.FinishWriting();
        // The writing is done, yet the callback has only been posted. It must not run inside
        // FinishWriting.
        Assert.Null(seen);

        Assert.Single(posted)();
        Assert.Equal((true, "later in the frame", false), seen);
    }

    [Fact]
    public void FlushesThatStopHalfWayAreFinishedByTheNextStart()
    {
        var serializer = new JsonSerializer(_folder);
        serializer.Serialize("old", new UserSavedData());
        serializer.FinishWriting();
        // A folder under the name of the record's file keeps that file from being put in place, so
        // both flushes answer false.
        Directory.CreateDirectory(PathOf("second"));
        var answers = new List<bool>();
        foreach (var savedIds in new[] { ["first", "second"], new[] { "third" } })
        {
            Array.ForEach(savedIds, savedId => new UserSavedData(savedId, serializer, _clock).contentId = "new");
            serializer.Delete("old");
            serializer.Flush(answers.Add);
        }
        Assert.Equal([false, false], answers);
        Directory.Delete(PathOf("second"));

        // A new serializer on the same folder finds what the stopped flushes left and completes
        // it: the three records appear and "old" is gone.
        new JsonSerializer(_folder).FinishWriting();

        Assert.Equal(["first.json", "second.json", "third.json"], Directory.GetFiles(_folder, "*.json").Select(Path.GetFileName).Order());
        Assert.Equal("new", Load("second").contentId);
    }

    [Fact]
    public async Task AKillAtAnyMomentLeavesEveryFileWholeAndAllOfOneFlush()
    {
        await Parallel.ForEachAsync(Enumerable.Range(0, 100), new ParallelOptions { MaxDegreeOfParallelism = 4 }, async (kill, _) =>
        {
            var folder = Path.Combine(_folder, $"{kill}");
            using var writer = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Tivra.SaveWriter"), [folder])
            {
                RedirectStandardOutput = true,
            })!;
            // The writer's first line of output shows that it is running; only then does the
            // countdown to the kill begin.
            Assert.NotNull(await writer.StandardOutput.ReadLineAsync(CancellationToken.None));
            // Waits 0 to 11 milliseconds. The seed is the round's number, so each round asks for
            // the same delay in every run.
            await Task.Delay(new Random(kill).Next(12), CancellationToken.None);
            writer.Kill();
            await writer.WaitForExitAsync(CancellationToken.None);

            for (var number = 0; number < 8; number++)
            {
                // Read before any serializer opens the folder, so each file must be whole by
                // itself, without help from the next start.
                var text = await File.ReadAllTextAsync(Path.Combine(folder, $"record{number}.json"), CancellationToken.None);
                Assert.Equal(20_000, StoredJson.Read<UserSavedData>(text).contentId.Length);
            }
            var nextStart = new JsonSerializer(folder);
            var records = Enumerable.Range(0, 8).Select(number => new UserSavedData($"record{number}", nextStart, _clock)).ToList();
            records.ForEach(static record => record.Load());
            nextStart.FinishWriting();
            // One distinct contentId among the eight records means that they come from the same
            // flush; two would mean that a flush was applied in part.
            Assert.Single(records.DistinctBy(static record => record.contentId));
        });
    }
}
