namespace Tivra;

public record struct CurrencyAmount
{
    public string currencyId;
    public double currencyAmount;

    public CurrencyAmount(string currencyId, double currencyAmount)
    {
        this.currencyId = currencyId;
        this.currencyAmount = currencyAmount;
    }
}
