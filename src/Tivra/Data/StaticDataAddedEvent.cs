/*
 * Carries a batch of definitions to listeners until it is pooled.
 */
namespace Tivra;

public class StaticDataAddedEvent() : PooledEvent(typeof(StaticDataAddedEvent))
{
    public IStaticData[] data { get; set; } = [];

    public override void OnReturnToPool() => data = [];
}
