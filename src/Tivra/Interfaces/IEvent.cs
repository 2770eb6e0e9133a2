namespace Tivra;

public interface IPooledEvent
{
    void OnReturnToPool();
}

public interface IEvent : IPooledEvent
{
    /// <summary>The types under which the event is delivered, in delivery order.</summary>
    Type[] dispatchAs { get; }
}

/// <summary>An event that changes the player's state, before any handler hears of it.</summary>
public interface IPlayerStateEvent : IEvent
{
    void Apply();
}

public delegate void EventHandler<in T>(T gameEvent) where T : IEvent;
