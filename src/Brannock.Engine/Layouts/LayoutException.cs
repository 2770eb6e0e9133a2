namespace Brannock.Engine;

/// <summary>A fault in a layout file, with the line where it stands.</summary>
public sealed class LayoutException(string file, int line, string message, Exception? cause = null)
    : Exception($"{file}({line}): {message}", cause)
{
    public string File { get; } = file;
    public int Line { get; } = line;
    /// <summary>The message without its place.</summary>
    public string Fault { get; } = message;
}
