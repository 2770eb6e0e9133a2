/*
 * Checks what Device and Preferences keep on disk, and how they behave when a file is held,
 * damaged or cannot be written. Each test case works in a temporary folder of its own, which
 * Dispose deletes with all its contents. Restarts are played by disposing a Device or Preferences
 * and opening another on the same place, so the using blocks are part of the tests: what was set
 * must be on disk when a block ends.
 */
namespace Brannock.Engine.Tests;

public sealed class DeviceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-device").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Preferences_without_a_value_count_as_absent()
    {
        var path = Path.Combine(_folder, "preferences.json");
        File.WriteAllText(path, """{ "count": null, "name": null, "kept": 2 }""");
        using var preferences = new Preferences(path);
        preferences.SetInt("count", 4);
        // A null reads as no value: "name" counts as absent, and "count" takes a new number like a
        // fresh key.
        Assert.Equal((4, false, 2), (preferences.GetInt("count"), preferences.Has("name"), preferences.GetInt("kept")));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("id")]
    public void A_file_that_another_program_holds_is_waited_for_and_never_begun_anew(string file)
    {
        string id;
        using (var device = new Device(_folder))
        {
            // This first device has to be disposed before Hold is called: it creates both files,
            // and Hold opens with FileMode.Open, which fails when there is none.
            id = device.Id;
            device.Preferences.SetInt("count", 3);
        }
        using (Hold())
        {
            // Held for the whole attempt, the file makes the constructor give up with an exception
            // that names it, rather than start with a new id or empty preferences.
            var failure = Assert.Throws<HeldFileException>(() => new Device(_folder));
            Assert.Contains(file, failure.Message, StringComparison.Ordinal);
        }
        var held = Hold();
        // A thread of its own, since the pool's may all be playing tests
        var release = new Thread(() =>
        {
            Thread.Sleep(400);
            held.Dispose();
        });
        release.Start();
        // The file is let go after 400 ms, while the constructor is still trying. The old id and
        // the count of 3 show that it read the existing files and did not replace them.
        using (var device = new Device(_folder)) Assert.Equal((id, 3), (device.Id, device.Preferences.GetInt("count")));
        release.Join();

        FileStream Hold() => new(Path.Combine(_folder, "device", file), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    }

    [Fact]
    public void Preferences_that_the_disk_refused_once_are_written_without_another_change()
    {
        var path = Path.Combine(_folder, "preferences.json");
        using var preferences = new Preferences(path);
        // Preferences are first written to a draft named .new beside the file. A folder of that
        // name makes this write fail on any system.
        var obstacle = Directory.CreateDirectory(path + ".new");
        preferences.SetInt("count", 3);
        Assert.False(preferences.Save());
        // The write that the change has caused comes after a second, and is refused as well
        Thread.Sleep(1500);
        obstacle.Delete();
        // Nothing is set after the obstacle has gone, so the file can only come from a retry that
        // Preferences makes by itself. The minute is an upper limit for slow machines; the wait
        // ends as soon as the file exists.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(path), 60_000));
    }

    [Fact]
    public void A_notice_that_nobody_can_read_ends_nothing()
    {
        Exception? failure = null;
        var before = Console.Error;
        Console.SetError(new FullDisk());
        // Its own thread: others have a sink of their own
        var thread = new Thread(() => failure = Record.Exception(() => Log.Warning("It rains")));
        thread.Start();
        thread.Join();
        Console.SetError(before);
        Assert.Null(failure);
    }

    [Fact]
    public void Preferences_and_id_are_there_after_a_restart_and_only_the_preferences_can_be_wiped()
    {
        string id;
        using (var device = new Device(_folder))
        {
            id = device.Id;
            device.Preferences.SetInt("count", 3);
            device.Preferences.SetFloat("share", 0.1f);
            device.Preferences.SetString("name", "Ünder the \"rain\"");
        }
        using (var device = new Device(_folder))
        {
            var p = device.Preferences;
            // An int can be read as a float, so "count" gives 3f, while a string asked for as an
            // int gives the fallback, here 7.
            Assert.Equal((3, 0.1f, "Ünder the \"rain\"", 3f, 7), (p.GetInt("count"), p.GetFloat("share"), p.GetString("name"), p.GetFloat("count"), p.GetInt("name", 7)));
            p.DeleteAll();
        }
        using (var device = new Device(_folder))
            Assert.Equal((id, false), (device.Id, device.Preferences.Has("count")));
    }

    [Fact]
    public void Damaged_preferences_are_set_aside_and_a_left_over_draft_does_no_harm()
    {
        var path = Path.Combine(_folder, "preferences.json");
        File.WriteAllText(path, "{ \"count\": 3, ");
        // The broken draft must be ignored when the file is opened, and must not hinder the next
        // save, which needs the same name.
        File.WriteAllText(path + ".new", "{");
        using (var preferences = new Preferences(path))
        {
            Assert.False(preferences.Has("count"));
            preferences.SetInt("count", 4);
        }
        using var again = new Preferences(path);
        Assert.Equal(4, again.GetInt("count"));
        // The unreadable text is kept under .aside, so that the save of the new count does not
        // destroy it.
        Assert.StartsWith("{ \"count\": 3", File.ReadAllText(path + ".aside"));
    }

    [Theory]
    [InlineData("https://example.com/help?a=1", true)]
    [InlineData("mailto:help@example.com?subject=Rain", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("example.com", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_and_mail_addresses_are_opened(string address, bool expected)
    {
        var opened = new List<string>();
        // The delegate stands in for the system's browser or mail program: the test only notes the
        // address and launches nothing. On Unix, .NET reads a path such as /usr/bin/env as an
        // absolute file address, so the scheme has to be checked as well.
        using var device = new Device(_folder, open: uri => opened.Add(uri.AbsoluteUri));
        Assert.Equal(expected, device.Open(address));
        Assert.Equal(expected ? [address] : [], opened);
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
