namespace Tivra;

/// <summary>Holds nothing but its two times, so there is nothing to read back; a richer record overrides that.</summary>
public class CharacterSavedData : BaseSavedData, ICharacterSavedData
{
    public CharacterSavedData() { }

    public CharacterSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    protected override bool Deserialize(out ISavedData loaded)
    {
        loaded = new CharacterSavedData();
        return false;
    }

    public override void Reset()
    {
        _timeCreated = 0;
        _timeModified = 0;
        Save();
    }
}
