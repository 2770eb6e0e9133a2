using System.Globalization;

namespace Brannock.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        --data folder           keeps the player's files there
        --listen port           opens the local server to this machine
        --stage stage_002       starts in that chapter (debug builds)
        --quiet                 no story and no lesson starts by itself (debug builds)
        --later 60              as if so many minutes had passed (debug builds)
        --gallery [page]        the gallery of everything that is drawn
        --preview layout file   saves a picture of one layout
        --drive script          plays a script of taps, waits and pictures
        --size 540x960          the window, in pixels; else it fits the screen, except in a script
        --meter                 shows what a frame costs and the memory, and prints the steps of the start
        --headless seconds      plays so long without a window
        --check-content         reads data, texts, layouts, clips, maps and settings, and names each slip
        """;

    public string? Data { get; private init; }
    public int? Port { get; private init; }
    public string? Stage { get; private init; }
    public TimeProvider Time { get; private init; } = TimeProvider.System;
    public bool IsQuiet { get; private init; }
    public bool Gallery { get; private init; }
    public string? Page { get; private init; }
    public (string Layout, string File)? Preview { get; private init; }
    public string? Script { get; private init; }
    public (int Width, int Height)? Size { get; private init; }
    public bool Meter { get; private init; }
    public float? Headless { get; private init; }
    public bool ChecksContent { get; private init; }
    /// <summary>Somebody looks at the window.</summary>
    public bool IsPlayed => this is { Preview: null, Script: null, Headless: null, ChecksContent: false };

    /// <summary>Null when an argument is unknown or incomplete.</summary>
    public static Options? Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            switch (arguments[i])
            {
                case "--data" when Value(i + 1) is { } folder:
                    options = options with { Data = folder };
                    i++;
                    break;
                case "--listen" when ushort.TryParse(Value(i + 1), CultureInfo.InvariantCulture, out var port) && port > 0:
                    options = options with { Port = port };
                    i++;
                    break;
#if DEBUG
                case "--stage" when Value(i + 1) is { } stage:
                    options = options with { Stage = stage };
                    i++;
                    break;
                case "--quiet":
                    options = options with { IsQuiet = true };
                    break;
                case "--later" when float.TryParse(Value(i + 1), CultureInfo.InvariantCulture, out var minutes):
                    options = options with { Time = new LaterTime(TimeSpan.FromMinutes(minutes)) };
                    i++;
                    break;
#endif
                case "--gallery":
                    options = options with { Gallery = true, Page = Value(i + 1) };
                    if (options.Page is not null) i++;
                    break;
                case "--preview" when Value(i + 1) is { } layout && Value(i + 2) is { } file:
                    options = options with { Preview = (layout, file) };
                    i += 2;
                    break;
                case "--drive" when Value(i + 1) is { } script:
                    options = options with { Script = script };
                    i++;
                    break;
                case "--size" when Value(i + 1)?.Split('x') is [var w, var h]
                    && int.TryParse(w, CultureInfo.InvariantCulture, out var width) && int.TryParse(h, CultureInfo.InvariantCulture, out var height):
                    options = options with { Size = (width, height) };
                    i++;
                    break;
                case "--headless" when float.TryParse(Value(i + 1), CultureInfo.InvariantCulture, out var seconds):
                    options = options with { Headless = seconds };
                    i++;
                    break;
                case "--meter":
                    options = options with { Meter = true };
                    break;
                case "--check-content":
                    options = options with { ChecksContent = true };
                    break;
                default:
                    return null;
            }
        }
        return options;

        string? Value(int place) => place < arguments.Length && !arguments[place].StartsWith("--", StringComparison.Ordinal) ? arguments[place] : null;
    }
}
