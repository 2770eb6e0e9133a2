using Brannock.Files;

namespace Brannock.Engine;

/// <summary>A file without which no game may begin is there, but can't be read now. It stays as it is.</summary>
public sealed class HeldFileException(string path, Exception cause) : IOException($"""
    The game can't read one of its files just now:
    {Path.GetFullPath(path)}
    Another program may be holding it, or you may not read it.
    Nothing is lost. Please try again in a moment.
    """, cause)
{
    /// <summary>Containers and tasks wrap what went wrong.</summary>
    public static HeldFileException? FindIn(Exception? cause) => cause switch
    {
        null or HeldFileException => (HeldFileException?)cause,
        AggregateException several => several.InnerExceptions.Select(FindIn).FirstOrDefault(static held => held is not null),
        _ => FindIn(cause.InnerException),
    };

    /// <summary>Null without a file.</summary>
    /// <exception cref="HeldFileException">It is still held after a few seconds.</exception>
    internal static string? Read(string path) => Read(path, static path => SafeFile.ReadText(path));

    /// <inheritdoc cref="Read(string)"/>
    internal static T Read<T>(string path, Func<string, T> read)
    {
        try
        {
            return read(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new HeldFileException(path, e);
        }
    }
}
