namespace Brannock.Offers;

public sealed record PiggyBankInfoSignal(
    string Action, string PiggyBankId, int PiggyBankLevel, double CurrentAmount, double LevelAmount, string ProductId, string RewardId,
    double AddedAmount, long TimeElapsedInMinutes);

/// <summary>The player has bought the piggy bank, and has its contents.</summary>
public sealed record PiggyBankEmptiedSignal;

/// <summary>The player's answer to the question about tracking.</summary>
public sealed record OnIDFAResponse(bool Allowed);

public sealed record OnOfferwallOpenSignal;

public sealed record OfferwallDismissedSignal;

/// <param name="Amount">All that waits to be collected now.</param>
public sealed record OfferwallRewardSignal(int Amount);

/// <summary>The player has collected what was earned on the offerwall.</summary>
public sealed record OnOfferwallRewardAcceptedSignal(string CurrencyId, int Amount, string PlacementId, string Provider);
