/*
 * Tells listeners what happened to a generator, with one event class for each general collector
 * event plus one for unit targets. Each passes its own type and the more general type to the base
 * constructor, and generatorEntity gives the sender in its own type.
 */
namespace Tivra;

public class GeneratorInitializedEvent() : BaseCollectorInitializedEvent(typeof(GeneratorInitializedEvent), typeof(BaseCollectorInitializedEvent))
{
    public IGeneratorEntity generatorEntity => EntityAs<IGeneratorEntity>();
}

public class GeneratorStateChangedEvent() : BaseCollectorStateChangedEvent(typeof(GeneratorStateChangedEvent), typeof(BaseCollectorStateChangedEvent))
{
    public IGeneratorEntity generatorEntity => EntityAs<IGeneratorEntity>();
}

public class GeneratorPayoutChangedEvent() : BaseCollectorPayoutChangedEvent(typeof(GeneratorPayoutChangedEvent), typeof(BaseCollectorPayoutChangedEvent))
{
    public IGeneratorEntity generatorEntity => EntityAs<IGeneratorEntity>();
}

public class GeneratorSpeedChangedEvent() : BaseCollectorSpeedChangedEvent(typeof(GeneratorSpeedChangedEvent), typeof(BaseCollectorSpeedChangedEvent))
{
    public IGeneratorEntity generatorEntity => EntityAs<IGeneratorEntity>();
}

/// <summary>The generator passed unit targets; the indexes count the targets passed before and after.</summary>
public class GeneratorUnitTargetHitEvent() : ModifierIndexChangedEvent(typeof(GeneratorUnitTargetHitEvent), typeof(ModifierIndexChangedEvent))
{
    public GeneratorEntity generatorEntity { get; set; } = null!;

    public override void OnReturnToPool()
    {
        // Pooled events are used again, so the reference is dropped to keep the generator from
        // being held or seen by the next user. The sender has to set it before each dispatch.
        base.OnReturnToPool();
        generatorEntity = null!;
    }
}
