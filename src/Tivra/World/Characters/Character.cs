/*
 * Joins a character's definition to its saved record and adds no behaviour of its own.
 * CharacterData.Create fills the parameters, and both references must be set there, because
 * staticDataId reads the definition.
 */
namespace Tivra;

/// <summary>A figure shown with producers; its cards modify them.</summary>
public class Character(CharacterParameters parameters) : EntityController(parameters.instanceId), ICharacter
{
    protected ICharacterData _characterData = parameters.characterData;
    protected ICharacterSavedData _characterSavedData = parameters.characterSavedData;

    public override string staticDataId => _characterData.id;
    public virtual ICharacterData characterData => _characterData;
    public virtual ICharacterSavedData characterSavedData => _characterSavedData;
}

public class CharacterParameters
{
    public string instanceId { get; set; } = "";
    public ICharacterData characterData { get; set; } = null!;
    public ICharacterSavedData characterSavedData { get; set; } = null!;
}
