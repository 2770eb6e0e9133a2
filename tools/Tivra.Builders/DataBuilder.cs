namespace Tivra.Tools.Test;

/// <summary>Makes a piece of static data with working defaults. A builder stands in for what it builds.</summary>
public abstract class DataBuilder<T>
{
    public abstract T Build();

    public static implicit operator T(DataBuilder<T> builder) => builder.Build();
}

/// <summary>Makes definitions with an id of their own and, given a registry, adds them to it.</summary>
public abstract class StaticDataBuilder<T> : DataBuilder<T> where T : class, IStaticData
{
    protected string _id = Guid.NewGuid().ToString();
    protected IStaticDataManager? _staticDataManager;

    /// <summary>Gives any definition an id that stays the same from start to start, as saves need it.</summary>
    public StaticDataBuilder<T> Named(string id)
    {
        _id = id;
        return this;
    }

    public StaticDataBuilder<T> WithStaticDataManager(IStaticDataManager? staticDataManager)
    {
        _staticDataManager = staticDataManager;
        return this;
    }

    public override T Build()
    {
        var data = Create();
        _staticDataManager?.AddData(data);
        return data;
    }

    protected abstract T Create();
}
