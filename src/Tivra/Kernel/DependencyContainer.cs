/*
 * Keeps one implementation per type, under the type argument of the call. Binding a type again
 * replaces the earlier entry.
 */
namespace Tivra;

public class DependencyContainer : IDependencyContainer
{
    protected readonly Dictionary<Type, object?> _dependencies = [];

    public virtual void Bind<T>(T implementation) => _dependencies[typeof(T)] = implementation;

    /// <summary>
    /// A type bound to null still counts as bound and gives null; a missing one throws.
    /// </summary>
    public virtual T Resolve<T>() => _dependencies.TryGetValue(typeof(T), out var implementation)
        ? (T)implementation!
        : throw new KeyNotFoundException($"Nothing is bound as {typeof(T)}.");

    public virtual void UnBind<T>() => _dependencies.Remove(typeof(T));
}
