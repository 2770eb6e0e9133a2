namespace Brannock.Engine;

/// <summary>An error of the log, with the exception's stack or else that of the call which logged it.</summary>
public sealed record LoggedError(string Text, string StackTrace, bool IsException);
