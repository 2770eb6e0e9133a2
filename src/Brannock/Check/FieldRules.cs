/*
 * Walks through all fields of all definitions, nested ones too, and checks what was written
 * against the attributes on the game's own fields. For each field, Find first asks IsMissing
 * whether something had to be there, and then FindFault about each value. Names are looked up in
 * the content at hand, while the whole of the data only serves to say whether an unknown one
 * exists elsewhere. FindMislaid is a separate, later pass, which counts how often a part is named
 * in its home.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Check;

/// <summary>Holds each field to what its definition says of it.</summary>
internal sealed class FieldRules(AuthoredContent everything)
{
    /// <summary>
    /// The order matters: s_numbers copies s_whole, which must be set by then.
    /// </summary>
    private static readonly Type[] s_whole = [typeof(int), typeof(long)],
        s_numbers = [.. s_whole, typeof(float), typeof(double), typeof(decimal)];

    /// <summary>
    /// Names that were reported as unknown. It is shared by all contents and scenes of one run, so
    /// each is named only where it is met first.
    /// </summary>
    private readonly HashSet<string> m_unknown = [];

    public static IEnumerable<Fault> Find(Assets assets)
    {
        var rules = new FieldRules(assets.Everything);
        return assets.Contents.Concat(assets.Scenes).SelectMany(rules.Find);
    }

    /// <summary>What must stand in one place, and is in none or in several.</summary>
    public static IEnumerable<Fault> FindMislaid(AuthoredContent content, Assets assets)
    {
        // Grouped by the kind that has its home there and by the field's name. Fields that are no
        // home share a null kind and are skipped below.
        var homes = content.Records.SelectMany(static record => record.Fields)
            .GroupBy(static field => (field.Rules<NamesAttribute>().FirstOrDefault(static rule => rule.isHome)?.kind, field.Name));
        foreach (var home in homes.Where(static home => home.Key.kind is not null))
        {
            var names = home.SelectMany(static field => field.Texts).ToLookup(static name => name);
            // Grouped by how often each part is named; one that is never named gets 0.
            var parts = content.Records.Where(part => home.Key.kind!.IsInstanceOfType(part.Data)).ToLookup(part => names[part.Id].Count());
            // One that stands there twice has often taken the place of another
            var isDouble = parts.Any(static times => times.Key > 1);
            // With parts a, b and c, and a list of a, a and c, only a is reported. The missing b
            // shows up once no part stands there twice.
            foreach (var times in parts.Where(times => isDouble ? times.Key > 1 : times.Key == 0))
                foreach (var part in times) yield return new(part, $"stands {times.Key} times in {home.Key.Name}");
        }
    }

    private IEnumerable<Fault> Find(AuthoredContent content)
    {
        foreach (var field in content.Records.SelectMany(static record => record.Fields))
        {
            if (IsMissing(field))
                yield return field.List.Length == 0 ? new(field.Record, $"has no {field.Name}")
                    : new(field.Record, $"has no {field.Name} in {field.List}", field.Source);
            foreach (var value in field.Values)
                if (FindFault(content, field, value) is { } fault) yield return new(field.Record, fault, value);
        }
    }

    private static bool IsMissing(AuthoredField field)
    {
        // A field without any rule may be left out, and so may an optional one, if its condition
        // holds.
        if (!field.Rules<FieldRuleAttribute>().Any() || field.Rules<OptionalAttribute>().Any(IsAllowed)) return false;
        // A number that was left out passes if its start value is within the limits: a start of 0
        // does, unless a rule asks for more. Texts and objects have no such way out.
        return field.Given switch
        {
            // The start value may do
            null => field.Rules<NeededAttribute>().Any() || field.Value is not IConvertible start || start is string
                || !IsWithin(field, start.ToDouble(CultureInfo.InvariantCulture)),
            // An empty list of names is an answer
            JArray list => list.Count == 0 && !field.Rules<NamesAttribute>().Any(),
            var given => given.Type == JTokenType.String && string.IsNullOrWhiteSpace((string?)given),
        };

        // Without a field to stand in for it, the rule holds at once. Otherwise that field must be
        // written beside this one, and not be false.
        bool IsAllowed(OptionalAttribute rule) =>
            rule.instead.Length == 0 || field.Source[rule.instead] is not (null or JValue { Value: false });
    }

    private string? FindFault(AuthoredContent content, AuthoredField field, JToken value)
    {
        var (name, isNumber) = (field.Name, value.Type is JTokenType.Integer or JTokenType.Float);
        if (value.Type == JTokenType.Null) return $"has null in {name}, and what isn't there is left out";
        if (field.Kind == typeof(string) && value.Type == JTokenType.String) return FindFault(content, field, (string)value!);
        if (field.Kind == typeof(string)) return $"has {value} as its {name}, and texts stand in quotes";
        if (field.Kind == typeof(bool)) return value.Type == JTokenType.Boolean ? null : $"has neither true nor false in {name}";
        // Parts with fields of their own end here; AuthoredField.In lists those fields separately.
        if (!s_numbers.Contains(field.Kind)) return null;
        if (!isNumber) return $"has \"{value}\" as its {name}, and numbers stand without quotes";
        if (!IsWithin(field, (double)value)) return $"has {value} as its {name}";
        // Compares with the same field of the part before it in the list; the first part has none.
        // With a step of 1, going from 3 to 5 passes, while 5 to 5 has the sign 0 and is reported.
        return field.Rules<OrderAttribute>().FirstOrDefault() is { } order && field.Source.Previous?[name] is { } last
            && Math.Sign((double)value - (double)last) != order.step ? $"goes from {last} to {value} in {name}" : null;
    }

    private string? FindFault(AuthoredContent content, AuthoredField field, string text)
    {
        if (text.Length == 0) return null;
        // The group makes the whole text count: without it, a pattern such as a|b would be tied to
        // the start only on its left side and to the end only on its right.
        if (field.Rules<ReadsAttribute>().FirstOrDefault() is { } form && !Regex.IsMatch(text, $"^(?:{form.pattern})$"))
            return $"has \"{text}\" in {field.Name}, which should read like {form.example}";
        if (field.Rules<ArtAttribute>().Any() && !Assets.HasArt(text)) return $"names \"{text}\" in {field.Name}, which nobody has drawn";
        if (field.Rules<NamesAttribute>().Select(static rule => rule.kind).ToArray() is not [var kind, ..] kinds) return null;
        var named = content[text].ToArray();
        // One fitting definition of any allowed kind is enough. One without data has an unknown
        // kind, and gets the benefit of the doubt.
        if (Array.Exists(named, other => other.Data is null || Array.Exists(kinds, kind => kind.IsInstanceOfType(other.Data)))) return null;
        return named.Length > 0 ? $"refers to \"{text}\" in {field.Name}, which is no {kind.Name}"
            // A slip in its name, where it is defined, is one slip
            : !m_unknown.Add(text) ? null
            : $"refers to \"{text}\" in {field.Name}, which {(everything[text].Any() ? "only an event has" : "is nowhere")}";
    }

    /// <summary>
    /// Written as negations because a comparison with null is false, so a limit that isn't given
    /// forbids nothing. Only the lowest has a default, 0, so negative numbers need a rule that
    /// allows them. For whole numbers, 2.5 fails, as 2.5 % 1 is 0.5.
    /// </summary>
    private static bool IsWithin(AuthoredField field, double number) =>
        !(number < (field.Rules<AtLeastAttribute>().FirstOrDefault()?.limit ?? 0))
        && !(number <= field.Rules<AboveAttribute>().FirstOrDefault()?.limit)
        && !(number > field.Rules<AtMostAttribute>().FirstOrDefault()?.limit)
        && !(number % 1 != 0 && s_whole.Contains(field.Kind));
}
