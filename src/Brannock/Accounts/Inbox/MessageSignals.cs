namespace Brannock.Accounts;

/// <summary>The answer to collecting a gift.</summary>
public sealed record OnMessageRequestResponseSignal(bool IsSuccess);

/// <summary>The inbox was filled from the backend.</summary>
public sealed record OnMessageReceivedResponseSignal;
