namespace Brannock.App;

/// <summary>What one start of the game gets from outside.</summary>
public sealed record GameOptions
{
    /// <summary>Where everything is kept; null is the user's own folder.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Also serves the local server to other programs of this machine, on that port.</summary>
    public int? ListenPort { get; init; }

    /// <summary>The server and the disk answer at once and nothing reaches the network, so that a run repeats exactly.</summary>
    public bool IsHeadless { get; init; }

    /// <summary>Only parts of the game are shown and nobody plays, so another game may run on the same folder.</summary>
    public bool IsLook { get; init; }

    /// <summary>The files that the local server serves; null are those that the build packed.</summary>
    public string? ServedFolder { get; init; }

    /// <summary>The main game starts in this chapter, whatever the save says.</summary>
    public string? Stage { get; init; }

    /// <summary>No story and no tutorial starts by itself.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Without them the stories play, but no tutorial does.</summary>
    public bool HasLessons { get; init; } = true;

    public TimeProvider Time { get; init; } = TimeProvider.System;
    public IClipboard? Clipboard { get; init; }
    public Action<Uri>? OpenAddress { get; init; }
}
