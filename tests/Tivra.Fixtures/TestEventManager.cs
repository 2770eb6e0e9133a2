namespace Tivra.Fixtures;

/// <summary>Numbers the dummy events in the order of their dispatch.</summary>
public class TestEventManager(IEventPools eventPools) : EventManager(eventPools)
{
    private int _executeOrder;

    public override void Dispatch<T>(T gameEvent, object? instance = null)
    {
        if (gameEvent is DummyEvent dummyEvent)
        {
            dummyEvent.ExecutedOrder = _executeOrder++;
        }
        base.Dispatch(gameEvent, instance);
    }
}
