namespace Brannock.Server.Records;

/// <summary>How the game derives a number about the player from a saved record.</summary>
public sealed class AttributeConfigRecord
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public string JsonPathExpression { get; set; } = "";
    public string PersistenceKeyName { get; set; } = "";
    public string Regex { get; set; } = "";
    public string ValueType { get; set; } = "double";
}

internal sealed record AttributeRecord(string PlayerId, string Name, double Value, TimeSpan? ExpirationDate = null);

internal sealed record ItemRecord(string Key, string Value);
