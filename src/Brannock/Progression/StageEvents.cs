using Tivra;

namespace Brannock.Progression;

/// <summary>The stage is set up, and the town is there to show it.</summary>
public class CorvaneStageInitializedEvent() : StageEvent(typeof(CorvaneStageInitializedEvent))
{
    public bool wasNew { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        wasNew = false;
    }
}

/// <summary>Comes before the other one when the stage was entered for the first time.</summary>
public class CorvaneNewStagePlayerEvent() : PlayerStateEvent(typeof(CorvaneNewStagePlayerEvent))
{
    public override void Apply() { }
}

/// <summary>The player has closed the title of the new stage.</summary>
public class CorvaneStageOpeningEndEvent() : PooledEvent(typeof(CorvaneStageOpeningEndEvent));
