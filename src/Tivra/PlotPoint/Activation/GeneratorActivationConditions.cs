/*
 * Pairs stored records with conditions for scenes that wait on one generator. Each record keeps a
 * generator id and hands it to a new condition in CreateCondition. The buy and automate conditions
 * compare that id with the generator of a player event, while the two availability records create
 * conditions that follow currencies and cards instead.
 */
namespace Tivra.PlotPoint;

public class BuyGeneratorActivationCondition(string generatorId) : EventActivationCondition<BuyGeneratorPlayerEvent>
{
    protected override bool IsMet(BuyGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity.generatorData.id == generatorId;
}

public class BuyGeneratorActivationConditionData(string id = "", string generatorId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGeneratorData>] protected string _generatorId = generatorId;

    /// <summary>
    /// Makes a separate record with the same id and generator id; strings are immutable, so the two
    /// share nothing that can change.
    /// </summary>
    public BuyGeneratorActivationConditionData(BuyGeneratorActivationConditionData source) : this(source.id, source._generatorId) { }

    /// <summary>
    /// Builds a new object at each call, because a condition holds the handlers, event manager and
    /// stage of one run.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new BuyGeneratorActivationCondition(_generatorId);
}

public class AutomateGeneratorActivationCondition(string generatorId) : EventActivationCondition<AutomateGeneratorPlayerEvent>
{
    /// <summary>
    /// An event without a generator or without its data yields null, which equals no real id, so it
    /// is passed over instead of throwing.
    /// </summary>
    protected override bool IsMet(AutomateGeneratorPlayerEvent gameEvent) => gameEvent.generatorEntity?.generatorData?.id == generatorId;
}

public class AutomateGeneratorActivationConditionData(string id = "", string generatorId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGeneratorData>] protected string _generatorId = generatorId;

    public AutomateGeneratorActivationConditionData(AutomateGeneratorActivationConditionData source)
        : this(source.id, source._generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new AutomateGeneratorActivationCondition(_generatorId);
}

public class GeneratorAvailableActivationConditionData(string id = "", string generatorId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGeneratorData>] protected string _generatorId = generatorId;

    public GeneratorAvailableActivationConditionData(GeneratorAvailableActivationConditionData source)
        : this(source.id, source._generatorId) { }

    /// <summary>
    /// This condition can be met without any action on the generator, for instance when enough of
    /// the paying currency comes in.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new GeneratorAvailableActivationCondition(_generatorId);
}

public class AutomationAvailableActivationConditionData(string id = "", string generatorId = "") : BasePlotPointActivationConditionData(id)
{
    [Names<IGeneratorData>] protected string _generatorId = generatorId;

    public AutomationAvailableActivationConditionData(AutomationAvailableActivationConditionData source)
        : this(source.id, source._generatorId) { }

    /// <summary>
    /// Reacts to the same kinds of event as the buying counterpart, and to state changes of the
    /// generator too.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new AutomationAvailableActivationCondition(_generatorId);
}
