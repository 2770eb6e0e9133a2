/*
 * Wraps one marked member of DebugOptions through reflection, so that the panel can list, show,
 * change and call it without knowing it. ListAll makes the wrappers, and Kind tells which calls
 * fit: Invoke is for an Action, while Text, IsOn and TrySetText need a property. Values are read
 * from the options object each time and not kept here.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Autofac;

namespace Brannock.Debug;

/// <summary>Each kind has the layout of its row in <c>layouts/debug</c>.</summary>
public enum OptionKind { Action, Toggle, Field, Choice, Value }

/// <summary>One member of the options object, as the panel reads, writes and calls it.</summary>
public sealed partial class DebugOption(DebugOptions options, MemberInfo member, OptionAttribute attribute)
{
    /// <summary>
    /// Lets an exception from an option through as it is, not wrapped in a
    /// TargetInvocationException.
    /// </summary>
    private const BindingFlags CALL = BindingFlags.DoNotWrapExceptions;

    public string Name => member.Name;
    public string Title => WordBreak().Replace(Name, " ");
    public string Category => attribute.Category;

    /// <summary>
    /// The order of the cases matters. Methods go first, since Property cannot cast them, and a
    /// bool without a setter is a Value before it could become a Toggle.
    /// </summary>
    public OptionKind Kind => member switch
    {
        not PropertyInfo => OptionKind.Action,
        PropertyInfo { CanWrite: false } => OptionKind.Value,
        _ when Property.PropertyType == typeof(bool) => OptionKind.Toggle,
        _ => Property.PropertyType.IsEnum || attribute.Choices is not null ? OptionKind.Choice : OptionKind.Field,
    };

    public string Text => Convert.ToString(Property.GetValue(options), CultureInfo.InvariantCulture) ?? "";

    public bool IsOn
    {
        get => Property.GetValue(options) is true;
        set => Set(value);
    }

    /// <summary>
    /// The attribute holds the name of a non-public property, such as CardIds, which is read anew
    /// on each call. Without such a name the type must be an enum.
    /// </summary>
    public string[] Choices => attribute.Choices is { } list
        ? (string[])typeof(DebugOptions).GetProperty(list, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(options)!
        : Enum.GetNames(Property.PropertyType);

    private PropertyInfo Property => (PropertyInfo)member;

    /// <summary>In the order of the panel.</summary>
    public static IEnumerable<DebugOption> ListAll(DebugOptions options) =>
        from member in typeof(DebugOptions).GetMembers(BindingFlags.Instance | BindingFlags.Public)
        let attribute = member.GetCustomAttribute<OptionAttribute>()
        where attribute is not null
        orderby Array.IndexOf(DebugOptions.Categories, attribute.Category), attribute.Order
        select new DebugOption(options, member, attribute);

    public bool IsAvailable(IComponentContext services) => attribute.Needs is not { } service || services.IsRegistered(service);

    public void Invoke() => ((MethodInfo)member).Invoke(options, CALL, null, null, null);

    /// <summary>False, and nothing changes, when the text is no value of the option's type.</summary>
    public bool TrySetText(string text)
    {
        var value = Parse(text);
        if (value is not null) Set(value);
        return value is not null;
    }

    /// <summary>
    /// Null means refused. For an int "1.5" is refused; for a float "1e3" gives 1000, while an
    /// infinite number is refused. Text for a string is taken as it is.
    /// </summary>
    private object? Parse(string text)
    {
        var (type, culture) = (Property.PropertyType, CultureInfo.InvariantCulture);
        if (type.IsEnum) return Enum.TryParse(type, text, out var choice) ? choice : null;
        if (type == typeof(int)) return int.TryParse(text, culture, out var whole) ? whole : null;
        if (type != typeof(float)) return text;
        return float.TryParse(text, NumberStyles.Float, culture, out var number) && float.IsFinite(number) ? number : null;
    }

    private void Set(object value) => Property.SetValue(options, value, CALL, null, null, null);

    /// <summary>
    /// Breaks before a capital that follows a small letter, and inside a run of capitals before one
    /// that has two small letters after it: "ShowHUDPage" becomes "Show HUD Page", but "CardIDs"
    /// becomes "Card IDs".
    /// </summary>
    [GeneratedRegex("(?<=[a-z])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z]{2})")]
    private static partial Regex WordBreak();
}
