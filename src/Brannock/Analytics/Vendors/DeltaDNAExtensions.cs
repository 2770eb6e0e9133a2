namespace Brannock.Analytics;

public static class DeltaDNAExtensions
{
    /// <summary>Leaves an empty or absent text out.</summary>
    public static void AddStringParam(this List<Parameter> gameEvent, string key, string? value)
    {
        if (!string.IsNullOrEmpty(value)) gameEvent.Add(new(key, value));
    }
}
