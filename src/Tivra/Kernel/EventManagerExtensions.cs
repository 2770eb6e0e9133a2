namespace Tivra;

public static class EventManagerExtensions
{
    /// <summary>Subscribes until the result is disposed. Without a sender the handler hears all of them.</summary>
    public static IDisposable Listen<T>(this IEventManager eventManager, EventHandler<T> handler, object? sender = null) where T : class, IEvent
    {
        eventManager.Subscribe(handler, sender);
        return new Listener<T>(eventManager, handler, sender);
    }

    private sealed class Listener<T>(IEventManager eventManager, EventHandler<T> handler, object? sender) : IDisposable where T : class, IEvent
    {
        private bool _hasEnded;

        public void Dispose()
        {
            if (!_hasEnded)
            {
                _hasEnded = true;
                eventManager.Unsubscribe(handler, sender);
            }
        }
    }
}
