/*
 * Defines a character and serves as the factory of both its saved record and its entity. Create
 * asks ISavedDataManager for the record, which calls back CreateSavedData when it holds none under
 * that id; isContentSpecific decides whether the id gets the content's prefix.
 */
namespace Tivra;

public class CharacterData(string id, string[] associatedCurrencyIds, bool isContentSpecific) : StaticData(id), ICharacterData
{
    [Owns<IUpgradeableCurrencyData>] protected string[] _associatedCurrencyIds = associatedCurrencyIds;
    protected bool _isActive = true;
    protected bool _isContentSpecific = isContentSpecific;

    public CharacterData() : this("", [], true) { }

    /// <summary>
    /// The copy gets an id of its own but shares the array of currency ids with the other.
    /// </summary>
    public CharacterData(CharacterData other) : this(NewId(), other._associatedCurrencyIds, other._isContentSpecific) { }

    public virtual string[] associatedUpgradeableCurrencyIds => _associatedCurrencyIds;
    public virtual bool isActive => _isActive;
    public override bool isContentSpecific => _isContentSpecific;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new CharacterSavedData(savedId, container);

    public virtual T? Create<T>(IDependencyContainer container) where T : class => new Character(new CharacterParameters
    {
        instanceId = id,
        characterData = this,
        characterSavedData = container.Resolve<ISavedDataManager>().GetSavedData<ICharacterSavedData, ICharacterData>(id, this)!,
    }) as T;
}
