namespace Brannock.Offers;

public sealed record PiggyBankInfoSignal(
    string Action, string PiggyBankId, int PiggyBankLevel, double CurrentAmount, double LevelAmount, string ProductId, string RewardId, double AddedAmount,
    long TimeElapsedInMinutes);

/// <summary>The player's answer to the question about tracking.</summary>
public sealed record OnIDFAResponse(bool Allowed);
