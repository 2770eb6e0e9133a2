/*
 * Replaces the event bus where a test needs no delivery. Subscribing, unsubscribing, dispatching
 * and getting an event each write a line to the engine log, and no handler is stored or called.
 * The members are virtual, so a test can override single ones.
 */
namespace Tivra.Tools.Test;

/// <summary>A bus that delivers nothing and only tells what it was asked.</summary>
public class DummyEventManager : IEventManager
{
    public virtual void Load(Action<IService>? callback = null) { }

    public virtual void Cleanup() { }

    public virtual void Subscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent =>
        Log("Subscribing Event Listener", typeof(T));

    public virtual void Unsubscribe<T>(EventHandler<T> handler, object? instance = null) where T : class, IEvent =>
        Log("Unsubscribing Event Listener", typeof(T));

    /// <summary>
    /// Logs the runtime type, which may be more derived than T.
    /// </summary>
    public virtual void Dispatch<T>(T gameEvent, object? instance = null) where T : class, IEvent =>
        Log("Dispatching Event", gameEvent.GetType());

    public virtual T Get<T>() where T : class, IEvent
    {
        Log("Get Event", typeof(T));
        // Makes a new instance on each call, with no pooling, and needs a public parameterless
        // constructor on T.
        return Activator.CreateInstance<T>();
    }

    private static void Log(string action, Type type) => EngineLog.message($"[DummyEventManager] {action}: {type.Name}");
}
