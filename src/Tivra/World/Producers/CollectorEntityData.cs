/*
 * Names the data and balance of a collector by id and turns them into a live entity. Create has
 * CreateParameters look up both definitions and the saved data, lets Fill add the services, and
 * builds a CollectorEntity from the result. The parameters class stores nothing of its own: its
 * typed properties read and write the base class's properties, so what Fill sets is visible
 * through them.
 */
namespace Tivra;

public class CollectorEntityData(string id, bool isContentSpecific, string collectorDataId, string collectorBalanceId)
    : BaseCollectorEntityData(id, isContentSpecific), ICollectorEntityData
{
    [Names<ICollectorData>] protected string _collectorDataId = collectorDataId;
    [Names<ICollectorBalanceData>] protected string _collectorBalanceId = collectorBalanceId;

    public override string baseCollectorDataId => _collectorDataId;
    public virtual string collectorDataId => _collectorDataId;
    public override string balanceDataId => _collectorBalanceId;

    /// <summary>
    /// Null has two causes: a part could not be found, or T is a type that CollectorEntity cannot
    /// be cast to.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class =>
        CreateParameters(container) is { } parameters ? new CollectorEntity(parameters) as T : null;

    /// <summary>None when a definition is missing, which the registry has reported.</summary>
    protected virtual CollectorEntityParameters? CreateParameters(IDependencyContainer container)
    {
        var staticDataManager = container.Resolve<IStaticDataManager>();
        var data = staticDataManager.GetData<ICollectorData>(collectorDataId);
        var balance = staticDataManager.GetData<ICollectorBalanceData>(balanceDataId);
        // Looked up by this definition's own id, not by that of the collector data.
        var savedData = container.Resolve<ISavedDataManager>().GetSavedData<ICollectorEntitySavedData, ICollectorEntityData>(id, this);
        // Checked before Fill, which reads the character ids from the data and would throw on
        // null.
        return data is null || balance is null || savedData is null
            ? null
            : Fill(new CollectorEntityParameters(), data, balance, savedData, container);
    }

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new CollectorEntitySavedData(savedId, container);
}

/// <inheritdoc cref="GeneratorEntityParameters"/>
public class CollectorEntityParameters : BaseCollectorEntityParameters
{
    /// <summary>
    /// Null when the base property holds another kind of data. The ! hides that from the compiler,
    /// so a wrong assignment shows only when the value is used.
    /// </summary>
    public ICollectorData collectorData
    {
        get => (baseCollectorData as ICollectorData)!;
        set => baseCollectorData = value;
    }

    public ICollectorEntityData collectorEntityData
    {
        get => (baseCollectorEntityData as ICollectorEntityData)!;
        set => baseCollectorEntityData = value;
    }

    public ICollectorBalanceData collectorBalanceData
    {
        get => (baseCollectorBalanceData as ICollectorBalanceData)!;
        set => baseCollectorBalanceData = value;
    }

    public ICollectorEntitySavedData collectorEntitySavedData
    {
        get => (baseCollectorEntitySavedData as ICollectorEntitySavedData)!;
        set => baseCollectorEntitySavedData = value;
    }
}
