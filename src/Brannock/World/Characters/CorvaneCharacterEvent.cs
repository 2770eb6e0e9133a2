/*
 * Carries a neighbour, and for a costume change the new costume, in pooled events. Initialize must
 * fill an event before use, and Apply then writes the costume into the neighbour's saved data.
 */
using Tivra;

namespace Brannock.World;

/// <summary>Base of the events about one neighbour.</summary>
public abstract class CorvaneCharacterEvent(Type type) : PooledEvent(type)
{
    public ICharacter character { get; private set; } = null!;

    public virtual void Initialize(ICharacter character) => this.character = character;

    /// <summary>
    /// Drops the reference, so that a pooled event doesn't keep the neighbour alive.
    /// </summary>
    public override void OnReturnToPool() => character = null!;
}

public class CharacterCostumeChangedEvent() : CorvaneCharacterEvent(typeof(CharacterCostumeChangedEvent)), IPlayerStateEvent
{
    public string newCostume { get; private set; } = "";

    public virtual void Initialize(ICharacter character, string newCostume)
    {
        Initialize(character);
        this.newCostume = newCostume;
    }

    /// <summary>
    /// Works only for neighbours whose saved data is of this type; the cast throws otherwise.
    /// </summary>
    public virtual void Apply() => ((CorvaneCharacterSavedData)character.characterSavedData).SetCharacterCostume(newCostume);
}
