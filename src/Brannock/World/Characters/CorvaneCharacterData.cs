/*
 * Describes a neighbour and creates its saved data, which starts out in the default costume.
 */
using Tivra;

namespace Brannock.World;

public class CorvaneCharacterData(string id = "", string[]? associatedCurrencyIds = null, bool isContentSpecific = true)
    : CharacterData(id, associatedCurrencyIds ?? [], isContentSpecific)
{
    [Names<IContentData>] protected string _contentId = "";

    public virtual string contentId => _contentId;
    /// <summary>
    /// The order of the associated ids matters: the first is the default, and an empty list throws.
    /// </summary>
    public virtual string defaultCostume => _associatedCurrencyIds[0];

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new CorvaneCharacterSavedData(savedId, container, defaultCostume);
}
