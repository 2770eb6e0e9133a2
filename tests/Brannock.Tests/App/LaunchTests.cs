/*
 * Starts the real program, mostly on a virtual screen, and judges it by the picture that appears,
 * by its exit code and by its error output. Start and StartLine set up the environment so that the
 * window opens on that screen, and WaitForPicture then looks at it until the expected rectangle is
 * there. The screen is declared before the game in each test, so it is disposed after it. The
 * tests kill the game themselves once they have seen enough, because disposing a Process doesn't
 * end it.
 */
using System.Diagnostics;
using System.Drawing;
using System.Runtime.InteropServices;

namespace Brannock.Tests.App;

/// <summary>The program as a player starts it, by its icon.</summary>
public sealed class LaunchTests : IDisposable
{
    private static readonly TimeSpan s_patience = TimeSpan.FromMinutes(2);

    private static string Program => Path.Combine(AppContext.BaseDirectory, "Brannock");

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-start-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(1024, 600)]
    [InlineData(1366, 768)]
    [InlineData(3840, 2160)]
    public async Task The_window_keeps_its_shape_on_every_screen_and_uses_its_height(int width, int height)
    {
        using var screen = new VirtualScreen(width, height);
        using var game = Start(screen, _folder);
        // The width must be 9/16 of the height, give or take 0.01, and the height must lie between
        // 85 percent of the screen and 20 pixels less than all of it. On 768 pixels that is from
        // 653 to 747.
        await WaitForPicture(screen, game, window =>
            MathF.Abs(window.Width / (float)window.Height - 9 / 16f) < 0.01f && window.Height > height * 0.85f && window.Height < height - 20);
        game.Kill();
        await game.WaitForExitAsync();
    }

    [Fact]
    public async Task Told_again_and_again_to_end_the_game_still_ends_in_order()
    {
        const int terminate = 15;
        using var screen = new VirtualScreen(600, 800);
        using var game = Start(screen, _folder);
        await WaitForPicture(screen, game, static _ => true);
        while (!game.HasExited)
        {
            // The result is dropped because the game may end between the check and the signal.
            _ = Kill(game.Id, terminate);
            await Task.Delay(10);
        }
        // A process that the signal itself had ended would report 128 + 15 = 143, so zero shows
        // that the game left in its own way.
        Assert.Equal(0, game.ExitCode);
    }

    public enum Obstacle { OtherGame, NoOpenGl, BrokenDriver, NoHome, NoFolder }

    [Theory]
    [InlineData(Obstacle.OtherGame, "already running")]
    [InlineData(Obstacle.NoOpenGl, "OpenGL")]
    [InlineData(Obstacle.BrokenDriver, "OpenGL")]
    [InlineData(Obstacle.NoHome, "can't keep anything")]
    [InlineData(Obstacle.NoFolder, "can't keep anything")]
    public async Task What_ends_a_start_stands_in_a_box_until_somebody_has_read_it(Obstacle obstacle, string reason)
    {
        var file = Path.Combine(_folder, "file");
        // For OtherGame this holds the lock file in the data folder. The other cases get a plain
        // file that some of them put where a folder is needed: as the driver path, as HOME or as
        // the data folder.
        using var held = File.Create(obstacle == Obstacle.OtherGame ? Path.Combine(_folder, "lock") : file);
        using var screen = new VirtualScreen(800, 600, obstacle == Obstacle.NoOpenGl ? ["-extension", "GLX"] : []);
        using var game = obstacle switch
        {
            Obstacle.BrokenDriver => Start(screen, _folder, ("LIBGL_DRIVERS_PATH", file)),
            Obstacle.NoHome => Start(screen, null, ("HOME", file)),
            Obstacle.NoFolder => Start(screen, file),
            _ => Start(screen, _folder),
        };
        await WaitForPicture(screen, game, static box => box.Width > 200);
        // The whole tree has to go, since reading the errors to their end waits until no process
        // holds the pipe open any more.
        game.Kill(entireProcessTree: true);
        Assert.Contains(reason, await game.StandardError.ReadToEndAsync(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("2>&-"), InlineData("2>/dev/full")]
    public async Task A_console_that_takes_nothing_keeps_no_box_away(string console)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such console");
        using var held = File.Create(Path.Combine(_folder, "lock"));
        using var screen = new VirtualScreen(800, 600);
        // The shell takes the program as $0 and the folder as $1, and exec puts the game in its
        // own place, so HasExited and Kill concern the game itself. The first redirection closes
        // the error output; the second makes writes to it fail as on a full disk.
        using var game = StartLine(screen, ["/bin/sh", "-c", $"exec \"$0\" --data \"$1\" {console}", Program, _folder]);
        await WaitForPicture(screen, game, static box => box.Width > 200);
        game.Kill();
    }

    [Fact]
    public async Task A_linux_without_icu_is_no_obstacle()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have it");
        // An empty file hides the library of that name
        File.Create(Path.Combine(_folder, "libicuuc.so")).Dispose();
        // The second argument of Range is a count, so this covers the versions 50 to 109, each
        // with five endings.
        foreach (var version in Enumerable.Range(50, 60))
            foreach (var minor in (string[])["", ".1", ".2", ".3", ".4"])
                File.Create(Path.Combine(_folder, $"libicuuc.so.{version}{minor}")).Dispose();
        var start = new ProcessStartInfo(Program, ["--check-content"]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["LD_LIBRARY_PATH"] = _folder;
        using var game = Process.Start(start)!;
        Assert.Equal("", await game.StandardError.ReadToEndAsync());
    }

    /// <summary>Until the screen shows such a picture; the very first frame may be a part of one.</summary>
    private static async Task WaitForPicture(VirtualScreen screen, Process game, Func<Rectangle, bool> isExpected)
    {
        var begin = Stopwatch.GetTimestamp();
        // Begins with an empty rectangle, so the game is checked and given a moment before the
        // first look, and isExpected never sees an empty picture.
        for (var seen = Rectangle.Empty; seen.IsEmpty || !isExpected(seen); seen = screen.FindPicture())
        {
            Assert.False(game.HasExited, "The game has ended by itself");
            Assert.True(Stopwatch.GetElapsedTime(begin) < s_patience, $"The screen shows {seen}");
            await Task.Delay(100);
        }
    }

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Kill(int process, int signal);

    private static Process Start(VirtualScreen screen, string? folder, params (string Name, string Value)[] variables) =>
        StartLine(screen, folder is null ? [Program] : [Program, "--data", folder], variables);

    private static Process StartLine(VirtualScreen screen, string[] line, params (string Name, string Value)[] variables)
    {
        var start = new ProcessStartInfo(line[0], line[1..]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.Name;
        // These could lead the window to another display or the save to another folder. They are
        // removed before the test's own variables are set, so a test can still give any of them a
        // value.
        foreach (var other in (string[])["WAYLAND_DISPLAY", "SDL_VIDEODRIVER", "XDG_DATA_HOME"]) start.Environment.Remove(other);
        foreach (var (name, value) in variables) start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
