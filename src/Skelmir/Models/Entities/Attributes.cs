/*
 * Holds plain values around a player's attributes: the numbers themselves, the settings for
 * deriving them, filters and marks that expire. Nothing here computes, compares or checks; the
 * types only carry data, and their strings may be null.
 */
namespace Skelmir.Models.Entities;

/// <summary>One named number of a player.</summary>
public sealed class AttributeItem
{
    public string? PlayerId { get; set; }
    public string? Name { get; set; }
    public double Value { get; set; }
    public TimeSpan? ExpirationDate { get; set; }
}

/// <summary>How an attribute is derived from a saved record.</summary>
public sealed class AttributeConfig
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? JsonPathExpression { get; set; }
    public string? PersistenceKeyName { get; set; }
    public string? Regex { get; set; }
    public string? ValueType { get; set; }
}

/// <summary>
/// Value is an object, so it can hold a text as well as a number, where AttributeFilter takes only
/// a double.
/// </summary>
public sealed class FilterExpression
{
    public FilterExpression()
    {
    }

    public FilterExpression(string? field, string? comparisonOperator, object? value) =>
        (Field, ComparisonOperator, Value) = (field, comparisonOperator, value);

    public string? Field { get; set; }
    public string? ComparisonOperator { get; set; }
    public object? Value { get; set; }
}

public sealed class AttributeFilter
{
    public string? Name { get; set; }
    public string? Operator { get; set; }
    /// <summary>
    /// Left unset this is 0, which cannot be told from a 0 that was meant.
    /// </summary>
    public double Value { get; set; }
}

/// <summary>A mark on a player that expires.</summary>
public sealed class PlayerAttribute
{
    public string? PlayerId { get; set; }
    public string? AttributeKey { get; set; }
    public long TimedToLive { get; set; }
}
