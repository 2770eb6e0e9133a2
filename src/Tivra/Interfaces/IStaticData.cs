namespace Tivra;

/// <summary>An authored definition.</summary>
public interface IStaticData
{
    string id { get; }
    /// <summary>True when the saved record of this definition exists once per content.</summary>
    bool isContentSpecific { get; }
}

/// <summary>A definition that makes a live entity.</summary>
public interface IEntityData : IStaticData
{
    T? Create<T>(IDependencyContainer container) where T : class;
}
