namespace Tivra;

public abstract class StageEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public IStage stage
    {
        get => EntityAs<IStage>();
        set => entity = value;
    }
}

public class StageInitializedEvent() : StageEvent(typeof(StageInitializedEvent))
{
    /// <summary>True when this start began the stage, false when it went on with it.</summary>
    public bool wasNew { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        wasNew = false;
    }
}

public class AscensionAvailableEvent() : StageEvent(typeof(AscensionAvailableEvent));
