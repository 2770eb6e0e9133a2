using Tivra;

namespace Brannock.Saves;

/// <summary>The pools of this feature's events.</summary>
public static class SavesPools
{
    public static void AddTo(IEventPools pools, IDependencyContainer services)
    {
        pools.AddEventToPool(static () => new SavedDataSerializedEvent());
    }
}
