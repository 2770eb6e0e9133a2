/*
 * Defines the collector's data types and how its entity is made from them.
 */
using Tivra;

namespace Brannock.World;

public class CorvaneCollectorData : CollectorData;

public class CorvaneCollectorEntityData() : CollectorEntityData("", true, "", "")
{
    /// <summary>
    /// Gives null when no parameters can be made, or when the entity is not a T.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class =>
        CreateParameters(container) is { } parameters ? new CorvaneCollectorEntity(parameters) as T : null;
}

public class CorvaneCollectorBalanceData : CollectorBalanceData
{
    protected string _payoutRewardId = "";

    /// <summary>Paid instead of the payout currency.</summary>
    public virtual string payoutRewardId => _payoutRewardId;
}
