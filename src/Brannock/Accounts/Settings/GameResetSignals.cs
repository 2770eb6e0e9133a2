namespace Brannock.Accounts;

/// <summary>The player has confirmed that the game starts afresh.</summary>
public sealed record OnGameResetConfirmSignal;

public sealed record OnGameResetFailureSignal;
