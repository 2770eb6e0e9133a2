/*
 * Stores the id of the chosen costume and falls back to a default while none is chosen. Changes
 * and resets both go through SetCharacterCostume, which saves at once.
 */
using Newtonsoft.Json;
using Tivra;

namespace Brannock.World;

/// <summary>Remembers what a neighbour wears.</summary>
public class CorvaneCharacterSavedData : CharacterSavedData
{
    protected string _costume = "";
    /// <summary>
    /// Kept out of the JSON because the constructor supplies it from the character's data.
    /// </summary>
    [JsonIgnore] private readonly string m_defaultCostume = "";

    public CorvaneCharacterSavedData() { }

    public CorvaneCharacterSavedData(string savedId, IDependencyContainer container, string defaultCostume) : base(savedId, container) =>
        _costume = m_defaultCostume = defaultCostume;

    /// <summary>The id of the worn card; the default costume's until another was chosen.</summary>
    public virtual string costume => string.IsNullOrEmpty(_costume) ? m_defaultCostume : _costume;

    public virtual void SetCharacterCostume(string costumeId)
    {
        _costume = costumeId;
        Save();
    }

    public override void Reset() => SetCharacterCostume("");

    /// <summary>
    /// Takes over only the costume from the stored copy, so this object keeps the default it was
    /// constructed with.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) =>
        Read<CorvaneCharacterSavedData>(out loaded, stored => _costume = stored._costume);
}
