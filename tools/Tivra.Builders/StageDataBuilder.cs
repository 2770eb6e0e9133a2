/*
 * Collects the settings of a stage and hands them to the StageData constructor in one go;
 * untouched settings stay zero or empty.
 */
namespace Tivra.Tools.Test;

public class StageDataBuilder : StaticDataBuilder<StageData>
{
    private double _startCurrencyAmount;
    private string _startCurrencyId = "";
    private string[] _generatorEntityIds = [];
    private GoalDataSequence[] _goalDataSequences = [];
    private int _numberOfGoalsRequired;
    private string _ascensionRewardId = "";

    public StageDataBuilder WithId(string id) { _id = id; return this; }

    /// <summary>
    /// Id and amount are set together, so neither is left over from an earlier call. The
    /// constructor takes them the other way round, amount first.
    /// </summary>
    public StageDataBuilder WithStartCurrencyAmount(string currencyId, double currencyAmount)
    {
        _startCurrencyId = currencyId;
        _startCurrencyAmount = currencyAmount;
        return this;
    }

    public StageDataBuilder WithGeneratorEntityIds(params string[] generatorIds) { _generatorEntityIds = generatorIds; return this; }

    /// <summary>
    /// The count stands first because a params array must come last. It is passed on as given, not
    /// derived from the sequences.
    /// </summary>
    public StageDataBuilder WithGoalDataSequence(int numberOfGoalsRequired, params GoalDataSequence[] sequences)
    {
        _numberOfGoalsRequired = numberOfGoalsRequired;
        _goalDataSequences = sequences;
        return this;
    }

    public StageDataBuilder WithAscensionRewardId(string rewardId) { _ascensionRewardId = rewardId; return this; }

    protected override StageData Create() => new(
        _id, _startCurrencyAmount, _startCurrencyId, _generatorEntityIds, _goalDataSequences, _numberOfGoalsRequired, _ascensionRewardId);
}
