namespace Brannock.Files;

/// <summary>Whether a file is waited for that somebody else holds.</summary>
public enum Patience
{
    /// <summary>Not at all: for the main thread while somebody plays. It is tried again later.</summary>
    None,
    /// <summary>Almost three seconds, which a scanner may need for a new file.</summary>
    Long,
}
