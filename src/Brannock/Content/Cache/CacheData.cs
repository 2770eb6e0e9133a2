namespace Brannock.Content;

/// <summary>What was read from the cache.</summary>
public sealed class CacheData<T>(T obj)
{
    public T Obj { get; } = obj;

    public static implicit operator T?(CacheData<T>? data) => data is null ? default : data.Obj;
}
