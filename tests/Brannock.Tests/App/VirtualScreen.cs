using System.Buffers.Binary;
using System.ComponentModel;
using System.Diagnostics;
using System.Drawing;

namespace Brannock.Tests.App;

/// <summary>A screen in memory, with no window manager and no fonts but the server's own. Skips the test where Xvfb is missing.</summary>
internal sealed class VirtualScreen : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-screen-").FullName;
    private readonly Process _server;

    public VirtualScreen(int width, int height, params string[] options)
    {
        string[] line = ["-displayfd", "1", "-fbdir", _folder, "-noreset", "-fp", "built-ins", "-screen", "0", $"{width}x{height}x24", .. options];
        try
        {
            _server = Process.Start(new ProcessStartInfo("Xvfb", line) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        }
        catch (Win32Exception)
        {
            Directory.Delete(_folder);
            Assert.Skip("There is no Xvfb");
            throw;
        }
        _server.BeginErrorReadLine();
        Name = $":{_server.StandardOutput.ReadLine()}";
    }

    public string Name { get; }

    /// <summary>The smallest rectangle that holds all that isn't black.</summary>
    public Rectangle FindPicture()
    {
        using var file = new FileStream(Path.Combine(_folder, "Xvfb_screen0"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var dump = new byte[file.Length];
        file.ReadExactly(dump);
        // The head is a list of numbers; after it and the colours come the rows
        var (width, height, rowLength) = (Number(4), Number(5), Number(12));
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = dump.AsSpan(Number(0) + Number(19) * 12 + y * rowLength, width * 4);
            if (row.IndexOfAnyExcept((byte)0) is not (>= 0 and var first)) continue;
            (left, right) = (Math.Min(left, first / 4), Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4 + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return bottom == 0 ? Rectangle.Empty : Rectangle.FromLTRB(left, top, right, bottom);

        int Number(int place) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(place * 4));
    }

    public void Dispose()
    {
        _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
