using Brannock.App;
using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>Lets a remote setting name another product than the data do.</summary>
public sealed class ProductChoice(ISettingsReader settings, IStaticDataManager staticDataManager)
{
    /// <summary>A setting that names no known product is ignored.</summary>
    public IIAPProductData Choose(string settingKey, string ownProductId)
    {
        var productId = settings.Get(settingKey, ownProductId);
        return staticDataManager.FindData<IIAPProductData>(productId) ?? staticDataManager.GetData<IIAPProductData>(ownProductId)!;
    }
}
