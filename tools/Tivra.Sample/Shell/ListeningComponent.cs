namespace Tivra.Tools.Common;

/// <summary>A part of the interface that follows the framework's events from its Initialize until its <see cref="Cleanup"/>.</summary>
public abstract class ListeningComponent : Component
{
    protected IDependencyContainer _dependencyContainer = null!;
    protected IEventManager _eventManager = null!;
    private readonly Subscriptions _subscriptions = new();

    public virtual void Cleanup() => _subscriptions.Clear();

    /// <summary>Takes the services, and drops the handlers of an earlier Initialize.</summary>
    protected void Connect(IDependencyContainer dependencyContainer)
    {
        _dependencyContainer = dependencyContainer;
        Connect(dependencyContainer.Resolve<IEventManager>());
    }

    protected void Connect(IEventManager eventManager)
    {
        _subscriptions.Clear();
        _eventManager = eventManager;
    }

    protected T Resolve<T>() => _dependencyContainer.Resolve<T>();

    protected void Listen<T>(EventHandler<T> handler, object? sender = null) where T : class, IEvent =>
        _subscriptions.Add(_eventManager, handler, sender);
}
