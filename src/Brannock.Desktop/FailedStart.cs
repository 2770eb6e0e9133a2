/*
 * Turns an exception into text for the player, trying the most telling cause first: known faults,
 * a held file, damaged program files, and last the innermost exception.
 */
using Brannock.Engine;
using Brannock.Files;

namespace Brannock.Desktop;

/// <summary>Says what has kept the game from its town.</summary>
internal static class FailedStart
{
    public static string Explain(Exception cause)
    {
        if (cause is NoDisplayException or FolderTakenException or FolderClosedException) return cause.Message;
        if (HeldFileException.FindIn(cause) is { } held) return held.Message;
        if (ProgramFiles.FindDamaged() is { } file)
            return $"""
                A file of the game is damaged or missing:
                {file}
                Please copy or install the game again.
                """;
        while (cause.InnerException is { } inner) cause = inner;
        // Outer exceptions often only wrap the real one, so the innermost message is shown.
        return $"""
            The game can't go on:
            {cause.Message}
            """;
    }
}
