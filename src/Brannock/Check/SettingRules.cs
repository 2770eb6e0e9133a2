/*
 * Compares the setting files with the code, the definitions and the layouts. FindRemote judges the
 * names and values of remote settings, FindUnknown the entries for screens and loading steps, and
 * FindUnseen the screen layouts that no entry mentions. They share GameCode.Uses, which is looked
 * up by the texts in the code, and s_classes, which holds the class names that entries may give.
 */
using System.ComponentModel;
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Brannock.App;
using Brannock.Ui;
using Newtonsoft.Json.Linq;

namespace Brannock.Check;

/// <summary>Finds settings that nothing reads, and those that name what is nowhere.</summary>
internal static partial class SettingRules
{
    private const string SCREENS = "settings/UIScreenDatabase.json", STEPS = "settings/LoadingSettings.json";

    /// <summary>
    /// Bare names without a namespace, as the entries are compared with them; renaming such a class
    /// makes the entries that name it faults.
    /// </summary>
    private static readonly HashSet<string> s_classes = typeof(SettingRules).Assembly.GetTypes()
        .Where(static type => type.IsAssignableTo(typeof(IUIScreen)) || type.IsAssignableTo(typeof(ILoadingOperation)))
        .Select(static type => type.Name).ToHashSet();

    public static IEnumerable<Fault> FindRemote(Assets assets)
    {
        // The ids serve twice: their words count as known in names of settings, and a setting that
        // refers to something must give one of them.
        var ids = assets.Everything.Records.Select(static record => record.Id).ToHashSet();
        // The code puts many names together, so only their words can be looked up, and what they end with
        var words = GameCode.Uses.Select(static use => use.Key).Concat(ids).SelectMany(static text => text.Split('_')).ToHashSet();
        // A use with an empty text is left out, since every name ends with it.
        var types = GameCode.Uses.SelectMany(static use => use).Where(static use => use is { Type: not null, Text.Length: > 0 }).ToList();
        foreach (var setting in assets.ReadObject(Assets.REMOTE_SETTINGS).Properties())
        {
            var (name, value) = (setting.Name, $"{setting.Value}");
            // The longest ending decides: "shop_max_level" takes its type from "_max_level" rather
            // than from "_level". If no ending fits, type is null and the value's form isn't
            // checked.
            var type = types.Where(use => name.EndsWith(use.Text, StringComparison.Ordinal)).MaxBy(static use => use.Text.Length)?.Type;
            // Numbers count as known, so of "event_3_cost" only "event" and "cost" are looked up.
            var unknown = Array.Find(name.Split('_'), word => !words.Contains(word) && !int.TryParse(word, out _));
            // The first condition that holds gives the setting's only fault. A chance may be 0 and
            // 100 as well. A bool is kept from the last test because its value is no id, even if
            // its name ends with "_reward". A setting named like an id has to refer to one too.
            var fault = unknown is not null ? $"nothing reads \"{name}\": \"{unknown}\" stands nowhere in the code"
                : type is not null && !TypeDescriptor.GetConverter(type).IsValid(value)
                    ? $"\"{name}\" must be {(type == typeof(bool) ? "true or false" : "a number")}, not \"{value}\""
                : name.EndsWith("_chance", StringComparison.Ordinal) && double.Parse(value, CultureInfo.InvariantCulture) is < 0 or > 100
                    ? $"\"{name}\" can't be {value}"
                : type != typeof(bool) && (NameOfId().IsMatch(name) || ids.Contains(name)) && !ids.Any(id => IsMeant(id, name, value))
                    ? $"\"{name}\" refers to \"{value}\", which is nowhere"
                : null;
            if (fault is not null) yield return new(Assets.REMOTE_SETTINGS, setting, fault);
        }
    }

    /// <summary>Screens without a class or a layout of that class, and steps of the start without a class.</summary>
    public static IEnumerable<Fault> FindUnknown(Assets assets)
    {
        foreach (var file in (string[])[SCREENS, STEPS])
            foreach (var field in assets.ReadObject(file).Descendants().OfType<JProperty>())
            {
                var name = $"{field.Value}";
                // The name of the field decides what its value must be. A ScreenPath needs a
                // layout whose class list has the ScreenType beside it. In a StringValue each name
                // between percent signs must be in the code, so "%a% of %b%" needs "a" and "b",
                // and a text without any passes. Fields of other names are let through.
                var isKnown = field.Name switch
                {
                    "ScreenPath" => assets.Layouts.TryGetValue(name, out var layout) && IsOf(layout, $"{field.Parent!["ScreenType"]}"),
                    "Key" => GameCode.Uses.Contains(name),
                    "StringValue" => Argument().Matches(name).All(static argument => GameCode.Uses.Contains(argument.Groups[1].Value)),
                    "ScreenType" => s_classes.Contains(name),
                    "Type" when field.Path.StartsWith("m_loadGroups", StringComparison.Ordinal) => s_classes.Contains(name),
                    _ => true,
                };
                var whose = field.Name == "ScreenPath" ? " of that class" : "";
                if (!isKnown) yield return new(file, field, $"there is no \"{name}\"{whose}");
            }
    }

    public static IEnumerable<Fault> FindUnseen(Assets assets)
    {
        // Takes the values of all fields, not of ScreenPath alone, so a path counts as shown
        // wherever the screen settings mention it.
        var shown = assets.ReadObject(SCREENS).Descendants().OfType<JProperty>().Select(static field => $"{field.Value}").ToHashSet();
        return assets.Layouts.Keys.Except(shown)
            .Where(static path => path.StartsWith("screens/", StringComparison.Ordinal) && !GameCode.Uses.Contains(path))
            .Select(static path => new Fault($"layouts/{path}.xml", 1, $"nothing shows it: it has no line in {SCREENS}"));
    }

    /// <summary>An event's reward is named without the event.</summary>
    private static bool IsMeant(string id, string setting, string value) =>
        id == value || setting.StartsWith("event_", StringComparison.Ordinal) && id.EndsWith("_" + value, StringComparison.Ordinal);

    /// <summary>An unknown class is told by itself.</summary>
    private static bool IsOf(XElement layout, string type) => !s_classes.Contains(type)
        || ((string?)layout.Attribute("class") ?? "").Split(',', StringSplitOptions.TrimEntries).Contains(type);

    [GeneratedRegex(@"%(\w+)%")] private static partial Regex Argument();
    /// <summary>
    /// Endings of names whose value is an id, such as "shop_currency" or "club_product_level_3".
    /// The lookbehind leaves out names that end with "_sheet_id".
    /// </summary>
    [GeneratedRegex(@"(?<!_sheet)_id$|_currency$|_reward$|_product_level_\d$")] private static partial Regex NameOfId();
}
