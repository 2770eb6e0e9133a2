/*
 * Releases scenes at turning points of a stage: its first start, the moment ascension becomes
 * available, and its completion. The conditions have no test of their own. They pass ofArmedStage,
 * so that EventActivationCondition subscribes with the armed stage, and the inherited IsMet
 * accepts what arrives.
 */
namespace Tivra.PlotPoint;

/// <summary>The stage starts for the first time.</summary>
public class StageInitializedActivationCondition() : EventActivationCondition<NewStagePlayerEvent>(ofArmedStage: true);

/// <summary>
/// Holds nothing but its id, because the stage comes in through Start; the same record can
/// therefore serve several stages.
/// </summary>
public class StageInitializedActivationConditionData(string id = "") : BasePlotPointActivationConditionData(id)
{
    public StageInitializedActivationConditionData(StageInitializedActivationConditionData source) : this(source.id) { }

    public override IPlotPointActivationCondition CreateCondition() => new StageInitializedActivationCondition();
}

/// <summary>The last goal that the stage asks for was claimed.</summary>
public class AscensionAvailableActivationCondition() : EventActivationCondition<AscensionAvailableEvent>(ofArmedStage: true);

public class AscensionAvailableActivationConditionData(string id = "") : BasePlotPointActivationConditionData(id)
{
    public AscensionAvailableActivationConditionData(AscensionAvailableActivationConditionData source) : this(source.id) { }

    public override IPlotPointActivationCondition CreateCondition() => new AscensionAvailableActivationCondition();
}

/// <summary>
/// Fires when the ascension is complete, whereas AscensionAvailableActivationCondition fires as
/// soon as it is possible.
/// </summary>
public class AscensionActivationCondition() : EventActivationCondition<AscensionCompletePlayerEvent>(ofArmedStage: true);

public class AscensionActivationConditionData(string id = "") : BasePlotPointActivationConditionData(id)
{
    public AscensionActivationConditionData(AscensionActivationConditionData source) : this(source.id) { }

    public override IPlotPointActivationCondition CreateCondition() => new AscensionActivationCondition();
}
