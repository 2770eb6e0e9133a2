namespace Brannock.Ui;

/// <summary>A short message, an amount of a currency, or both. It stands where its layout puts it, whatever the position.</summary>
public sealed class FloatingData
{
    public FloatingData(string text, bool isWorldPosition = false, float speed = 1) =>
        (Text, IsWorldPosition, Speed) = (text, isWorldPosition, speed);

    public FloatingData(string text, Vector2 position, bool isWorldPosition = false, float speed = 1)
        : this(text, isWorldPosition, speed) => Position = position;

    public FloatingData(string text, string? currencyId, double amount, bool isToExplode, bool isWorldPosition = false, float speed = 1)
        : this(text, isWorldPosition, speed) =>
        (CurrencyId, Amount, IsToExplode) = (currencyId, amount, isToExplode);

    public FloatingData(string? currencyId, double amount, bool isToExplode, bool isWorldPosition = false, float speed = 1)
        : this("", currencyId, amount, isToExplode, isWorldPosition, speed) { }

    public string Text { get; }
    public Vector2 Position { get; }
    public bool IsWorldPosition { get; }
    public float Speed { get; }
    public string? CurrencyId { get; }
    public double Amount { get; }
    /// <summary>The amount flies on to where it is counted.</summary>
    public bool IsToExplode { get; }
}
