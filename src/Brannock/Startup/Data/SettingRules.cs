/*
 * Checks settings against the names that the code and the definitions really have.
 * FindRemoteFaults judges a flat list by the setting's name: its words must be known, and its
 * ending decides what value it must hold. FindUnknown walks nested settings and looks up the
 * values of certain fields, such as screens, keys and classes. Names from the code come from
 * s_classes and CodeStrings; the ids and layouts come from the caller.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Brannock.App;
using Brannock.Ui;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Finds settings that nothing reads, and those that name what is nowhere.</summary>
internal static partial class SettingRules
{
    /// <summary>
    /// Collected by reflection once, from this assembly only. These are bare class names without a
    /// namespace, so settings must name a class in that form.
    /// </summary>
    private static readonly HashSet<string> s_classes = typeof(SettingRules).Assembly.GetTypes()
        .Where(static type => type.IsAssignableTo(typeof(IUIScreen)) || type.IsAssignableTo(typeof(ILoadingOperation)))
        .Select(static type => type.Name).ToHashSet();

    /// <param name="ids">Those of all definitions.</param>
    public static IEnumerable<(JToken At, string Fault)> FindRemoteFaults(JObject settings, IReadOnlySet<string> ids)
    {
        // The code puts many names together, so only their words can be looked up
        var words = CodeStrings.All.Concat(ids).SelectMany(static text => text.Split('_')).ToHashSet();
        // Only the first branch that fits reports, so a setting has at most one fault at a time,
        // and another may show once that is mended.
        foreach (var setting in settings.Properties())
        {
            var value = setting.Value.ToString();
            // Whole numbers pass as words: "event_3_cost" needs only "event" and "cost" to be
            // known. The order of the branches matters, because double.Parse relies on the branch
            // before it having turned away what is no number. A chance must lie from 0 to 100,
            // while other numbers have no upper limit. An id may lack its beginning, so
            // "gold_reward" fits the definition "spring_gold_reward".
            if (Array.Find(setting.Name.Split('_'), word => !words.Contains(word) && !int.TryParse(word, out _)) is { } unknown)
                yield return (setting, $"nothing reads \"{setting.Name}\": \"{unknown}\" stands nowhere in the code");
            else if (NameOfNumber().IsMatch(setting.Name) && !double.TryParse(value, CultureInfo.InvariantCulture, out _))
                yield return (setting, $"\"{setting.Name}\" must be a number, not \"{value}\"");
            else if (NameOfNumber().IsMatch(setting.Name) && double.Parse(value, CultureInfo.InvariantCulture) is var number
                && (number < 0 || number > 100 && setting.Name.EndsWith("_chance", StringComparison.Ordinal)))
                yield return (setting, $"\"{setting.Name}\" can't be {value}");
            else if (NameOfSwitch().IsMatch(setting.Name) && !bool.TryParse(value, out _))
                yield return (setting, $"\"{setting.Name}\" must be true or false, not \"{value}\"");
            // An event's reward is named without the event
            else if (NameOfId().IsMatch(setting.Name) && !ids.Any(id => id == value || id.EndsWith("_" + value, StringComparison.Ordinal)))
                yield return (setting, $"\"{setting.Name}\" refers to \"{value}\", which is nowhere");
        }
    }

    /// <summary>Screens without a class or a layout of that class, and steps of the start without a class.</summary>
    /// <param name="layouts">By their paths.</param>
    public static IEnumerable<(JToken At, string Fault)> FindUnknown(JObject settings, IReadOnlyDictionary<string, XElement> layouts) =>
        from field in settings.Descendants().OfType<JProperty>()
        let name = field.Value.ToString()
        let isKnown = field.Name switch
        {
            "ScreenPath" => layouts.TryGetValue(name, out var layout) && IsOf(layout, (string?)field.Parent!["ScreenType"] ?? ""),
            "Key" => CodeStrings.All.Contains(name),
            "StringValue" => Argument().Matches(name).All(static argument => CodeStrings.All.Contains(argument.Groups[1].Value)),
            "ScreenType" => s_classes.Contains(name),
            "Type" when field.Path.StartsWith("m_loadGroups", StringComparison.Ordinal) => s_classes.Contains(name),
            _ => true,
        }
        where !isKnown
        select ((JToken)field, field.Name == "ScreenPath" ? $"there is no \"{name}\" of that class" : $"there is no \"{name}\"");

    /// <summary>An unknown class is told by itself.</summary>
    private static bool IsOf(XElement layout, string type) => !s_classes.Contains(type)
        || ((string?)layout.Attribute("class") ?? "").Split(',', StringSplitOptions.TrimEntries).Contains(type);

    /// <summary>
    /// The underscore is part of the ending: "shop_cost" must be a number, but a setting called
    /// just "cost" is not tested.
    /// </summary>
    [GeneratedRegex("_(?:amount|chance|cooldown|cost|multiplier|stage|time)$")] private static partial Regex NameOfNumber();
    /// <summary>
    /// Takes both "_enable" and "_enabled".
    /// </summary>
    [GeneratedRegex("_(?:enabled?|notify|tapping)$")] private static partial Regex NameOfSwitch();
    /// <summary>
    /// "%level% of %max%" gives "level" and "max", and FindUnknown wants both among the strings of
    /// the code. A text without such places passes, since there is nothing to look up.
    /// </summary>
    [GeneratedRegex(@"%(\w+)%")] private static partial Regex Argument();
    /// <summary>
    /// A name that ends in "_sheet_id" is spared, as its value is not looked up among the
    /// definitions. A first_time reward counts as an id although its name doesn't end like one.
    /// </summary>
    [GeneratedRegex("(?<!_sheet)_id$|^first_time_.+_reward$")] private static partial Regex NameOfId();
}
