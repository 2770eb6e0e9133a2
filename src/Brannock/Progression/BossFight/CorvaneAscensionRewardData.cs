/*
 * Holds the score bands of a cloud, with none when null is passed, and creates the
 * CorvaneAscensionReward that pays them.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>What a cloud leaves behind, by how much it was tickled.</summary>
public class CorvaneAscensionRewardData(string id = "", AscensionRewardGroup[]? ascensionRewardGroups = null)
    : AscensionRewardData(id, ascensionRewardGroups ?? [])
{
    [Names<ICurrencyData>, Optional] protected string[] _availableCurrencyIds = [];

    public override bool isContentSpecific => false;
    public virtual string[] availableCurrencyId => _availableCurrencyIds;

    /// <summary>
    /// The cast gives null when the caller asks for a T that the reward is not.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class => new CorvaneAscensionReward(id, this, container) as T;
}
