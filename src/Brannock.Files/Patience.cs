namespace Brannock.Files;

/// <summary>How long a file is waited for that somebody else holds.</summary>
public enum Patience
{
    /// <summary>Not at all: for the main thread while somebody plays. It is tried again later.</summary>
    None,
    /// <summary>A quarter of a second.</summary>
    Short,
    /// <summary>Almost three seconds, which a scanner may need for a new file: for what no game can begin without.</summary>
    Long,
}
