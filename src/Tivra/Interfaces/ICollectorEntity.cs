/*
 * Narrows the base collector contracts to collectors: typed views of the same kinds of data, a
 * separate length for the first cycle and a saved mark for collecting.
 */
namespace Tivra;

public interface ICollectorEntity : IBaseCollectorEntity
{
    ICollectorEntityData collectorEntityData { get; }
    ICollectorEntitySavedData collectorEntitySavedData { get; }
    ICollectorBalanceData collectorBalanceData { get; }
    ICollectorData collectorData { get; }
}

public interface ICollectorData : IBaseCollectorData;

public interface ICollectorEntityData : IBaseCollectorEntityData
{
    string collectorDataId { get; }
}

public interface ICollectorBalanceData : IBaseCollectorBalanceData
{
    /// <summary>Length of the very first cycle, in milliseconds.</summary>
    long initialDuration { get; }
}

public interface ICollectorEntitySavedData : IBaseCollectorEntitySavedData
{
    /// <summary>
    /// Has no setter, so Collect is the way to change it through this interface.
    /// </summary>
    bool hasCollected { get; }
    void Collect();
}
