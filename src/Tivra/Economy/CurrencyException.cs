/*
 * Reports currency errors; the property is filled only by the constructor that takes a currency,
 * so handlers must expect null.
 */
namespace Tivra;

public class CurrencyException : Exception
{
    public ICurrency? currency { get; }

    public CurrencyException(string message, Exception? innerException = null) : base(message, innerException) { }

    public CurrencyException(ICurrency currency, string message) : base(message) => this.currency = currency;
}

public class CurrencyNotFoundException(string message) : CurrencyException(message);
