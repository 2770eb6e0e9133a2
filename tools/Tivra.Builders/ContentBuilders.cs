/*
 * Builds content definitions, goal sequences and in-memory contexts. ContentDataBuilder goes
 * through StaticDataBuilder, so its result has an id and can be registered, while the other two
 * override Build directly and have neither.
 */
namespace Tivra.Tools.Test;

public class ContentDataBuilder : StaticDataBuilder<ContentData>
{
    private string[] _stageIds = [];
    private CurrencyAmount[] _startingCurrencyAmounts = [];
    private string[] _collectorEntityIds = [];

    /// <summary>
    /// Keeps the ids as given and does not check that such stages are registered.
    /// </summary>
    public ContentDataBuilder WithStageIds(params string[] stageIds) { _stageIds = stageIds; return this; }

    public ContentDataBuilder WithStartingCurrencyAmount(params CurrencyAmount[] amounts) { _startingCurrencyAmounts = amounts; return this; }

    public ContentDataBuilder WithCollectorEntityIds(params string[] collectorIds) { _collectorEntityIds = collectorIds; return this; }

    protected override ContentData Create() => new(_id, _stageIds, _startingCurrencyAmounts, _collectorEntityIds);
}

public class GoalDataSequenceBuilder : DataBuilder<GoalDataSequence>
{
    private string[] _goalIds = [];

    public GoalDataSequenceBuilder WithGoalIds(params string[] goalIds) { _goalIds = goalIds; return this; }

    public override GoalDataSequence Build() => new(_goalIds);
}

public class DummyContextBuilder : DataBuilder<DummyContext>
{
    /// <summary>
    /// Each Build, and so each implicit conversion, makes a separate context with empty storage.
    /// Keep the result in a variable to go on with the same one.
    /// </summary>
    public override DummyContext Build() => new();
}
