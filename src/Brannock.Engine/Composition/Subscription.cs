namespace Brannock.Engine;

/// <summary>Undoes a subscription when it is disposed, once.</summary>
public sealed class Subscription(Action end) : IDisposable
{
    private Action? _end = end;

    public void Dispose()
    {
        var last = _end;
        _end = null;
        last?.Invoke();
    }
}

/// <summary>Subscriptions that end together. It can be filled again afterwards.</summary>
public sealed class Subscriptions : IDisposable
{
    private readonly List<IDisposable> _all = [];

    public void Add(IDisposable subscription) => _all.Add(subscription);

    public void Dispose()
    {
        foreach (var subscription in _all) subscription.Dispose();
        _all.Clear();
    }
}
