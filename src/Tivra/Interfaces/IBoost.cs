namespace Tivra;

public interface IBoost : IModifier
{
    IBoostData boostData { get; }
    IBoostSavedData boostSavedData { get; }
    bool isActive { get; }
    void Activate();
    void Deactivate();
}

/// <summary>A modifier that applies only while a timed boost runs.</summary>
public interface IBoostBonus : IModifier;

public interface IBoostData : IModifierDataCollection, IEntityData, ISavedDataProvider;

public interface IBoostSavedData : ISavedData
{
    void Activate();
    void Deactivate();
}
