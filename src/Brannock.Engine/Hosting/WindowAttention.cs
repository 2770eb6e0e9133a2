namespace Brannock.Engine;

/// <summary>What the game wants of a window that nobody looks at. The host sees to it in the next frame.</summary>
public sealed class WindowAttention : ILoopPart
{
    /// <summary>Stands in the title, and the window asks for attention, until it is null again.</summary>
    public string? Notice { get; set; }
    public bool IsRestoreWanted { get; set; }

    public void Join(Loop loop)
    {
    }
}
