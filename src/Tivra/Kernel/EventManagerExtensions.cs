namespace Tivra;

public static class EventManagerExtensions
{
    /// <summary>
    /// For whoever looks on: a handler that fails is logged, and the change of state goes on. Subscribes until the result is
    /// disposed. Without a sender the handler hears all of them.
    /// </summary>
    public static IDisposable Listen<T>(this IEventManager eventManager, EventHandler<T> handler, object? sender = null) where T : class, IEvent
    {
        var listener = new Listener<T>(eventManager, handler, sender);
        eventManager.Subscribe<T>(listener.Hear, sender);
        return listener;
    }

    private sealed class Listener<T>(IEventManager eventManager, EventHandler<T> handler, object? sender) : IDisposable where T : class, IEvent
    {
        private bool _hasEnded;

        public void Hear(T gameEvent)
        {
            try
            {
                handler(gameEvent);
            }
            catch (Exception exception)
            {
                TivraLog.LogException(exception);
            }
        }

        public void Dispose()
        {
            if (!_hasEnded)
            {
                _hasEnded = true;
                eventManager.Unsubscribe<T>(Hear, sender);
            }
        }
    }
}
