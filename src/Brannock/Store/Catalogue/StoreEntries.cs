namespace Brannock.Store;

/// <summary>A basket for Pearls. Its item has the reward's id.</summary>
public class StoreGachaData
{
    protected string _rewardId = "";
    protected int _cost;

    public string rewardId => _rewardId;
    public int cost => _cost;
}

/// <summary>An amount of a currency for Pearls.</summary>
public class StoreBundleData
{
    protected string _id = "";
    protected string _currencyId = "";
    protected int _amount = 1;
    protected int _cost;
    protected string _resource = "";

    public string id => _id;
    public string currencyId => _currencyId;
    public int amount => _amount;
    public int cost => _cost;
    public string resource => _resource;
}

/// <summary>Pearls for a product of the shop. Its item has the product's id.</summary>
public class StoreProductBundleData
{
    protected string _productId = "";
    protected int _amount;
    protected string _resource = "";

    public string productId => _productId;
    public int amount => _amount;
    public string resource => _resource;
}

/// <summary>How single cards are sold. Their prices stand with their rarities.</summary>
public class StoreCardsData
{
    protected int _refreshSeconds;
    protected double _priceMultiplier = 1;
    protected bool _generatorsOnly;
    protected double _epicChance;

    public int refreshSeconds => _refreshSeconds;
    public double priceMultiplier => _priceMultiplier;
    public bool generatorsOnly => _generatorsOnly;
    /// <summary>How often, from 0 to 1, an epic card takes the rare one's place.</summary>
    public double epicChance => _epicChance;
}
