namespace Tivra.Tools.Common;

/// <summary>Handlers on the framework's bus that are removed together.</summary>
public sealed class Subscriptions
{
    private readonly List<Action> _removals = [];

    /// <summary>Without a sender the handler hears all of them.</summary>
    public void Add<T>(IEventManager eventManager, EventHandler<T> handler, object? sender = null) where T : class, IEvent
    {
        eventManager.Subscribe(handler, sender);
        _removals.Add(() => eventManager.Unsubscribe(handler, sender));
    }

    public void Clear()
    {
        foreach (var remove in _removals) remove();
        _removals.Clear();
    }
}
