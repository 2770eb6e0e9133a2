using System.Runtime.CompilerServices;

namespace Brannock.Debug;

/// <summary>Shows a member of <see cref="DebugOptions"/> in the panel. Within a category the options stand as in their file.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class OptionAttribute(string category, [CallerLineNumber] int order = 0) : Attribute
{
    public string Category { get; } = category;
    public int Order { get; } = order;

    /// <summary>The option is disabled in a scene without this service.</summary>
    public Type? Needs { get; init; }

    /// <summary>The name of the property that lists the values of a text option.</summary>
    public string? Choices { get; init; }
}
