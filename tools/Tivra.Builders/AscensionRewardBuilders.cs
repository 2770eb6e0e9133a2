/*
 * Builds ascension rewards and their groups from values gathered in fields. The reward builder
 * supplies Create to its base class, while the group builder overrides Build itself. Groups are
 * built first and then handed to the reward.
 */
namespace Tivra.Tools.Test;

public class AscensionRewardDataBuilder : StaticDataBuilder<AscensionRewardData>
{
    private AscensionRewardGroup[] _ascensionRewardGroups = [];

    /// <summary>
    /// Needed because the constructor with an id removes the implicit one, and A and An call new()
    /// without arguments.
    /// </summary>
    public AscensionRewardDataBuilder() { }

    public AscensionRewardDataBuilder(string id) => _id = id;

    public AscensionRewardDataBuilder WithAscensionRewardGroup(params AscensionRewardGroup[] ascensionRewardGroups) { _ascensionRewardGroups = ascensionRewardGroups; return this; }

    protected override AscensionRewardData Create() => new(_id, _ascensionRewardGroups);
}

public class AscensionRewardGroupBuilder : DataBuilder<AscensionRewardGroup>
{
    private double _ascendPowerRequired;
    private string[] _rewardIds = [];

    public AscensionRewardGroupBuilder() { }

    public AscensionRewardGroupBuilder(double ascendPowerRequired, string[] rewardIds) =>
        (_ascendPowerRequired, _rewardIds) = (ascendPowerRequired, rewardIds);

    public AscensionRewardGroupBuilder WithAscensionPowerRequired(double ascendPowerRequired) { _ascendPowerRequired = ascendPowerRequired; return this; }

    /// <summary>
    /// Replaces the ids given earlier; without a call the array is empty.
    /// </summary>
    public AscensionRewardGroupBuilder WithRewardIds(params string[] rewardIds) { _rewardIds = rewardIds; return this; }

    public override AscensionRewardGroup Build() => new(_ascendPowerRequired, _rewardIds);
}
