namespace Brannock.Analytics;

/// <summary>One side of a transaction as DeltaDNA takes it: what was received, or what was spent.</summary>
public sealed record DeltaDNAProduct(
    IReadOnlyList<DeltaDNAProduct.Item> Items, IReadOnlyList<DeltaDNAProduct.VirtualCurrency> VirtualCurrencies,
    DeltaDNAProduct.Money? RealCurrency = null)
{
    public sealed record Item(string Name, string Type, int Amount);

    public sealed record VirtualCurrency(string Name, string Type, long Amount);

    public sealed record Money(string Type, int Amount);
}
