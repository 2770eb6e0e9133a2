using Tivra;

namespace Brannock.Store;

/// <summary>A basket for Pearls. Its item has the reward's id.</summary>
public class StoreGachaData
{
    [Names<IRewardData>] protected string _rewardId = "";
    [Above(0)] protected int _cost;

    public string rewardId => _rewardId;
    public int cost => _cost;
}

/// <summary>An amount of a currency for Pearls.</summary>
public class StoreBundleData
{
    [Needed] protected string _id = "";
    [Names<ICurrencyData>] protected string _currencyId = "";
    [Above(0)] protected int _amount = 1;
    [Above(0)] protected int _cost;
    [Art] protected string _resource = "";

    public string id => _id;
    public string currencyId => _currencyId;
    public int amount => _amount;
    public int cost => _cost;
    public string resource => _resource;
}

/// <summary>Pearls for a product of the shop. Its item has the product's id.</summary>
public class StoreProductBundleData
{
    [Names<IIAPProductData>] protected string _productId = "";
    [Above(0)] protected int _amount;
    [Art] protected string _resource = "";

    public string productId => _productId;
    public int amount => _amount;
    public string resource => _resource;
}

/// <summary>How single cards are sold. Their prices stand with their rarities.</summary>
public class StoreCardsData
{
    [Above(0)] protected int _refreshSeconds;
    [Above(0)] protected double _priceMultiplier = 1;
    protected bool _generatorsOnly;
    [AtMost(1)] protected double _epicChance;

    public int refreshSeconds => _refreshSeconds;
    public double priceMultiplier => _priceMultiplier;
    public bool generatorsOnly => _generatorsOnly;
    /// <summary>How often, from 0 to 1, an epic card takes the rare one's place.</summary>
    public double epicChance => _epicChance;
}
