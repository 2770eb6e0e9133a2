using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

public class CorvaneUpgradeableCurrencyData() : UpgradeableCurrencyData("", null), IResourceData
{
    protected string _availableAt = "";
    protected string _resource = "";
    protected string _contentId = "";
    protected int _ascensionCurrencyValue;

    /// <summary>The stage that unlocks the card.</summary>
    public virtual string availableAt => _availableAt;
    public virtual string resource => _resource ?? "";
    /// <summary>The content whose list of neighbours shows the card.</summary>
    public virtual string contentId => _contentId;
    /// <summary>0: not sold for Sunbeams.</summary>
    public virtual int ascensionCurrencyValue => _ascensionCurrencyValue;
}
