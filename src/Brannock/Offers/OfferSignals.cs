namespace Brannock.Offers;

public sealed record PiggyBankInfoSignal(
    string Action, string PiggyBankId, int PiggyBankLevel, double CurrentAmount, double LevelAmount, string ProductId, string RewardId, double AddedAmount,
    long TimeElapsedInMinutes);

/// <summary>The player's answer to the question about tracking.</summary>
public sealed record OnIDFAResponse(bool Allowed);

public sealed record OnOfferwallOpenSignal;

/// <summary>The player has collected what was earned on the offerwall.</summary>
public sealed record OnOfferwallRewardAcceptedSignal(string CurrencyId, int Amount, string PlacementId, string Provider);
