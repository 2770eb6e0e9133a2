/*
 * Extends the library's upgradeable card record with the stage that unlocks it, its art, the
 * content that lists it and its price in Sunbeams.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

public class CorvaneUpgradeableCurrencyData(
    string id = "", string? rarityId = null, bool isContentSpecific = true, bool defaultAvailable = false,
    UpgradeLevelData[]? levelDatas = null, ModifierData[]? modifierDatas = null, double exchangeValue = 0, string[]? tagIds = null,
    string availableAt = "", int ascensionCurrencyValue = 0)
    : UpgradeableCurrencyData(id, rarityId, isContentSpecific, defaultAvailable, levelDatas, modifierDatas, exchangeValue, tagIds),
        IResourceData
{
    /// <summary>
    /// Of the four added fields, the constructor takes this one and the Sunbeam price; art and
    /// content id start empty.
    /// </summary>
    [Names<IStageData>, Optional("_defaultAvailable")] protected string _availableAt = availableAt;
    [Art] protected string _resource = "";
    [Names<IContentData>] protected string _contentId = "";
    protected int _ascensionCurrencyValue = ascensionCurrencyValue;

    /// <summary>The stage that unlocks the card.</summary>
    public virtual string availableAt => _availableAt;
    /// <summary>
    /// A stored null reads as empty text.
    /// </summary>
    public virtual string resource => _resource ?? "";
    /// <summary>The content whose list of neighbours shows the card.</summary>
    public virtual string contentId => _contentId;
    /// <summary>0: not sold for Sunbeams.</summary>
    public virtual int ascensionCurrencyValue => _ascensionCurrencyValue;
}
