/*
 * Gives collectors their own data, entity data and balance types; the balance adds a reward id,
 * empty unless it is set.
 */
using Tivra;

namespace Brannock.World;

public class CorvaneCollectorData : CollectorData;

public class CorvaneCollectorEntityData() : CollectorEntityData("", true, "", "");

public class CorvaneCollectorBalanceData : CollectorBalanceData
{
    protected string _payoutRewardId = "";

    /// <summary>Paid instead of the payout currency.</summary>
    public virtual string payoutRewardId => _payoutRewardId;
}
