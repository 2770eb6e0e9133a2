namespace Brannock.Analytics;

/// <summary>One card or currency that a purchase brought.</summary>
public readonly record struct ItemData(string Name, string Type, long Amount, bool IsUpgradeableCurrency);
