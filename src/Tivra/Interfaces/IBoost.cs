namespace Tivra;

public interface IBoost : IModifier
{
    IBoostData boostData { get; }
    IBoostSavedData boostSavedData { get; }
    bool isActive { get; }
    void Activate();
    void Deactivate();
}

public interface IBoostData : IModifierDataCollection, IEntityData, ISavedDataProvider;

public interface IBoostSavedData : ISavedData
{
    void Activate();
    void Deactivate();
}
