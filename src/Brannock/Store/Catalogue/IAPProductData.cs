using Tivra;

namespace Brannock.Store;

public enum ProductType { Consumable, Subscription }

/// <summary>Something that the shop sells for money.</summary>
public interface IIAPProduct
{
    string Id { get; }
    ProductType Kind { get; }
    decimal Price { get; }
    /// <summary>Between two bills of a subscription, such as "P30D".</summary>
    string Period { get; }
}

public interface IIAPProductData : IStaticData, IIAPProduct;

public class IAPProductData() : StaticData(""), IIAPProductData
{
    protected ProductType _kind;
    [Above(0)] protected decimal _price;
    [Reads(@"P(\d+[YMWD])+", "P30D"), Optional] protected string _period = "";

    string IIAPProduct.Id => id;
    public ProductType Kind => _kind;
    public decimal Price => _price;
    public string Period => _period;
}
