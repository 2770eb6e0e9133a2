namespace Brannock.Analytics;

/// <summary>What the reports need of a product that was bought, or that could not be bought.</summary>
public sealed record PurchasedProduct(string Id, string Title, decimal Price, string IsoCurrencyCode, string OrderId, string? Receipt)
{
    /// <summary>The price in the currency's smallest unit: cents of a dollar, whole yen.</summary>
    public int ConvertedRevenue => (int)Math.Min(Math.Round(Price * MinorUnits, MidpointRounding.AwayFromZero), int.MaxValue);

    private int MinorUnits => IsoCurrencyCode.ToUpperInvariant() switch
    {
        "BIF" or "CLP" or "DJF" or "GNF" or "ISK" or "JPY" or "KMF" or "KRW" or "PYG" or "RWF" or "UGX" or "VND" or "VUV" => 1,
        "XAF" or "XOF" or "XPF" => 1,
        "BHD" or "IQD" or "JOD" or "KWD" or "LYD" or "OMR" or "TND" => 1000,
        _ => 100,
    };

    /// <summary>Leaves the receipt out, so that no log can hold it.</summary>
    public override string ToString() => Id;
}

/// <summary>The currency that a bundle sells, and how much of it.</summary>
public sealed record PurchasedReward(string ItemId, int Amount)
{
    /// <summary>What is reported for a purchase that is no bundle.</summary>
    public static PurchasedReward Subscription { get; } = new("subscription", 1);
}
