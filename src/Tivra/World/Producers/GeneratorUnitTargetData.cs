/*
 * Pairs a number of units with the reward for reaching it, as one entry of a sequence. A copy gets
 * a new id, so it counts as a separate definition beside the one it was made from.
 */
namespace Tivra;

/// <summary>A number of units worth reaching.</summary>
public class GeneratorUnitTargetData(string id, int generatorUnitAmount, string rewardId) : StaticData(id), IGeneratorUnitTargetData
{
    [Above(0)] protected int _generatorUnitAmount = generatorUnitAmount;
    [Names<IRewardData>, Optional] protected string _rewardId = rewardId;

    public GeneratorUnitTargetData() : this("", 0, "") { }

    public GeneratorUnitTargetData(IGeneratorUnitTargetData other) : this(NewId(), other.generatorUnitAmount, other.rewardId) { }

    public virtual int generatorUnitAmount => _generatorUnitAmount;
    public virtual string rewardId => _rewardId;
}
