using Brannock.Files;

namespace Brannock.Server;

public sealed class LocalServerOptions
{
    /// <summary>Where the server keeps its players; outside the game's own save and cache.</summary>
    public required string StateFolder { get; init; }

    /// <summary>The files of the content host, laid out as they are served. They may change while the game runs.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The authored records: calendar, letters, rivals, word lists.</summary>
    public string RecordsFolder { get; init; } = Path.Combine(ProgramFiles.Folder, "server");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Hears what somebody should know; any thread may call it.</summary>
    public Action<string> Warn { get; init; } = Console.Error.WriteLine;
}
