/*
 * Errors about rewards share one base, so catching RewardException also covers failed lookups and
 * invalid claims.
 */
namespace Tivra;

public class RewardException : Exception
{
    /// <summary>
    /// Null when the error was built from a message alone, as with a failed lookup.
    /// </summary>
    public IReward? reward { get; }

    public RewardException(string message, Exception? innerException = null) : base(message, innerException) { }

    public RewardException(IReward reward, string message) : base(message) => this.reward = reward;
}

public class RewardNotFoundException(string message) : RewardException(message);

public class InvalidRewardClaimException : RewardException
{
    public InvalidRewardClaimException(string message) : base(message) { }

    public InvalidRewardClaimException(IReward reward, string message) : base(reward, message) { }
}
