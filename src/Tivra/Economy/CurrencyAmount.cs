/*
 * Pairs a currency id with an amount; the constructor stores both without checking them.
 */
namespace Tivra;

public record struct CurrencyAmount
{
    [Names<ICurrencyData>] public string currencyId;
    [Above(0)] public double currencyAmount;

    public CurrencyAmount(string currencyId, double currencyAmount)
    {
        this.currencyId = currencyId;
        this.currencyAmount = currencyAmount;
    }
}
