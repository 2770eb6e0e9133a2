/*
 * Delivers signals through one channel per type, found in this bus or else in the nearest one
 * above that declared it. Subscribing, firing and unsubscribing all go through Need, so a type
 * must be declared before any of them. A handler that lands in a channel of a higher bus is also
 * noted in _lent, and Dispose takes those back out, since that channel may outlive this bus.
 */
namespace Brannock.Engine;

/// <summary>
/// Notices by type. Handlers run at once inside <see cref="Fire{T}(T)"/>, in the order of their subscription. A scene's
/// bus passes on what only the application declared, and takes its own subscriptions back when the scene ends.
/// </summary>
public sealed class SignalBus(SignalBus? above = null) : IDisposable
{
    private readonly Dictionary<Type, Channel> _channels = [];
    private readonly HashSet<(Channel, Delegate)> _lent = [];

    /// <summary>
    /// Declaring again keeps the channel and its handlers. A type declared here hides the same type
    /// above, because Find looks here first.
    /// </summary>
    public void Declare<T>() => _channels.TryAdd(typeof(T), new());

    public void Subscribe<T>(Action<T> handler) => Add<T>(handler);

    public void Subscribe<T>(Action handler) => Add<T>(handler);

    /// <summary>Subscribes until the result is disposed.</summary>
    public IDisposable Listen<T>(Action<T> handler) => Hold<T>(handler);

    public IDisposable Listen<T>(Action handler) => Hold<T>(handler);

    /// <summary>Nothing happens when the handler is not subscribed.</summary>
    public void Unsubscribe<T>(Action<T> handler) => Remove<T>(handler);

    public void Unsubscribe<T>(Action handler) => Remove<T>(handler);

    public void Fire<T>() where T : new() => Fire(new T());

    public void Fire<T>(T signal) => Need<T>().Fire(signal);

    public void Dispose()
    {
        foreach (var (channel, handler) in _lent) channel.Remove(handler);
        _lent.Clear();
    }

    private Subscription Hold<T>(Delegate handler)
    {
        Add<T>(handler);
        return new(() => Remove<T>(handler));
    }

    private void Add<T>(Delegate handler)
    {
        var channel = Need<T>();
        // Only a handler that was really added is noted; one that the higher channel already held
        // stays there when this bus is disposed.
        if (channel.Add(handler) && !_channels.ContainsKey(typeof(T))) _lent.Add((channel, handler));
    }

    private void Remove<T>(Delegate handler)
    {
        var channel = Need<T>();
        channel.Remove(handler);
        _lent.Remove((channel, handler));
    }

    private Channel? Find(Type type) => _channels.TryGetValue(type, out var channel) ? channel : above?.Find(type);

    private Channel Need<T>() =>
        Find(typeof(T)) ?? throw new InvalidOperationException($"The signal {typeof(T).Name} is not declared");

    private sealed class Channel
    {
        private readonly List<Delegate?> _handlers = [];
        private int _firing;

        public bool Add(Delegate handler)
        {
            // Delegates are equal when method and target are, so the same handler is held once.
            if (_handlers.Contains(handler)) return false;
            _handlers.Add(handler);
            return true;
        }

        public void Remove(Delegate handler)
        {
            var place = _handlers.IndexOf(handler);
            if (place < 0) return;
            // During a firing the place is only emptied, which keeps the indexes of the running
            // loop valid; an empty place is skipped.
            if (_firing > 0) _handlers[place] = null;
            else _handlers.RemoveAt(place);
        }

        public void Fire<T>(T signal)
        {
            // A depth, not a flag: a handler may fire the same signal again, and only the
            // outermost call may sweep out the empty places.
            _firing++;
            // Fixed before the loop, so a handler added by another one first hears the next
            // firing.
            var count = _handlers.Count;
            for (var i = 0; i < count; i++)
            {
                try
                {
                    if (_handlers[i] is Action<T> handler) handler(signal);
                    else (_handlers[i] as Action)?.Invoke();
                }
                catch (Exception e)
                {
                    Log.Fault($"A handler of {typeof(T).Name} failed", e);
                }
            }
            if (--_firing == 0) _handlers.RemoveAll(static h => h is null);
        }
    }
}
