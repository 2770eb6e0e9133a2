using System.Globalization;

namespace Brannock.Store;

/// <summary>A product as the shop reports it.</summary>
/// <param name="receipt">JSON; empty unless the product comes with a payment.</param>
public sealed record Product(ProductDefinition definition, ProductMetadata metadata, string receipt = "");

public sealed record ProductDefinition(string id, ProductType type)
{
    public string storeSpecificId => id;
}

public sealed record ProductMetadata(decimal localizedPrice, string isoCurrencyCode)
{
    public string localizedPriceString => Format(localizedPrice);

    public static string Format(decimal price) => price.ToString("0.00", CultureInfo.CurrentCulture);
}
