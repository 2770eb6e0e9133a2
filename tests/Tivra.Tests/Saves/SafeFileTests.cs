/*
 * Exercises the file helper on real files while other handles, a concurrent writer or missing
 * paths get in its way. xUnit makes a new instance for each test, so each has a temporary folder
 * of its own, removed by Dispose. Hold plays the other program by opening a file without sharing,
 * and the timed tests bound how long a read may wait.
 */
using System.Diagnostics;
using Brannock.Files;

namespace Tivra.Tests;

public sealed class SafeFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("files").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task AFileThatAnotherProgramHoldsForAMomentIsRead()
    {
        var file = Path.Combine(_folder, "held");
        SafeFile.Write(file, "whole");
        Task<string?> reading;
        TimeSpan held;
        do
        {
            var start = Stopwatch.GetTimestamp();
            using (Hold(file))
            {
                reading = Task.Run(() => SafeFile.ReadText(file));
                await Task.Delay(100);
                // A read that had already failed would pass here, but awaiting it below rethrows
                // its exception.
                Assert.False(reading.IsCompletedSuccessfully);
            }
            held = Stopwatch.GetElapsedTime(start);
        }
        // A busy machine may hold it for longer than a reader has patience
        while (held > TimeSpan.FromMilliseconds(200));
        Assert.Equal("whole", await reading);

        using (Hold(file))
        {
            // The handle stays open for the whole call, so the reader has to give up with an
            // IOException instead of waiting forever.
            Assert.Throws<IOException>(() => SafeFile.ReadText(file));
        }
        Assert.Equal(["held"], Directory.GetFiles(_folder).Select(Path.GetFileName));
    }

    [Fact]
    public async Task WhoReadsWhileAFileIsReplacedGetsTheOldTextOrTheNewOne()
    {
        var file = Path.Combine(_folder, "busy");
        // The texts differ in letter and length, so a truncated or mixed read equals neither of
        // them.
        var texts = new[] { new string('a', 50_000), new string('b', 70_000) };
        SafeFile.Write(file, texts[0]);
        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        var writing = Task.Run(() =>
        {
            for (var round = 0; !end.IsCancellationRequested; round++)
            {
                SafeFile.Write(file, texts[round % 2]);
            }
        });
        while (!writing.IsCompleted)
        {
            Assert.Contains(SafeFile.ReadText(file), texts);
        }
        await writing;
    }

    [Fact]
    public void WhatIsSetAsideReplacesNothingThatWasBefore()
    {
        var file = Path.Combine(_folder, "record.json");
        foreach (var text in new[] { "first", "second", "third" })
        {
            SafeFile.Write(file, text);
            Assert.Equal(text, SafeFile.ReadText(SafeFile.SetAside(file)!));
        }
        Assert.Null(SafeFile.SetAside(file));
        // Sorted by ordinal name, the set-aside files must come out in the order in which they
        // were made.
        Assert.Equal(["first", "second", "third"], Directory.GetFiles(_folder).Order(StringComparer.Ordinal).Select(File.ReadAllText));
    }

    [Fact]
    public void WhatIsNotThereIsNeitherReadNorWaitedFor()
    {
        // A busy machine holds up one round or another, but a wait would be in each
        Assert.True(Enumerable.Range(0, 20).Min(_ => Ask()) < TimeSpan.FromMilliseconds(200));

        TimeSpan Ask()
        {
            var start = Stopwatch.GetTimestamp();
            Assert.Null(SafeFile.ReadText(Path.Combine(_folder, "missing")));
            // A missing folder has to give null just as a missing file does.
            Assert.Null(SafeFile.ReadBytes(Path.Combine(_folder, "no folder", "missing")));
            SafeFile.Delete(Path.Combine(_folder, "missing"));
            SafeFile.DeleteFolder(Path.Combine(_folder, "no folder"));
            return Stopwatch.GetElapsedTime(start);
        }
    }

    private static FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);
}
