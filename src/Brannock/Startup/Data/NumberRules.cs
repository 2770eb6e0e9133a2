/*
 * Checks the fields of each record against limits that are looked up by field name. FindFaults
 * first tests the single values, going through a list element by element, for null, wrong numbers
 * and numbers in quotes. It then checks the field as a whole: switches, colours, operators, the
 * order within lists, and _min against _max. IsWrong holds the limits for numbers, and the sets
 * and tables above it supply the names.
 */
using System.Text.RegularExpressions;
using Brannock.Offers;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds amounts that would give something away or can't be reached, and values that don't read like one.</summary>
internal static partial class NumberRules
{
    /// <summary>
    /// Fields in which 0 is a fault as well. Negative numbers need no entry here, because IsWrong
    /// refuses them for nearly any field.
    /// </summary>
    private static readonly HashSet<string> s_aboveZero =
    [
        "_amount", "_amounts", "_baseDurationInSeconds", "_baseGeneratorUnitCost", "_basePayout", "_cost", "_costToAutomate", "_count",
        "_duration", "_eventDurationInSeconds", "_generatorUnitAmount", "_inputAmount", "_max", "_maxDuration", "_min", "_multiplier",
        "_numberOfGoalsRequired", "_position", "_refreshSeconds", "_requiredAmount", "_targetAmount", "_timeToSkip",
        "_weight",
    ];

    /// <summary>
    /// A fraction is a fault here: 2.0 passes, because its remainder by 1 is 0, but 2.5 doesn't.
    /// </summary>
    private static readonly HashSet<string> s_whole = ["_count", "_level", "_numberOfGoalsRequired", "_position", "_stage"];

    /// <summary>
    /// The highest value that still passes: a _discount of 99 is fine, 99.5 is not.
    /// </summary>
    private static readonly Dictionary<string, double> s_most = new() { ["_discount"] = 99, ["_epicChance"] = 1 };

    /// <summary>What must rise, or fall, from one part of a list to the next.</summary>
    private static readonly (string List, string Field, int Step)[] s_orders =
    [
        ("_ascensionRewardGroups", "_ascensionScoreRequired", 1), ("_coolKidsList", "_position", 1),
        ("_coolKidsList", "_friendsAmount", -1), ("_piggyBankLevels", "_level", 1),
    ];

    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        foreach (var record in records)
            foreach (var field in record.Fields)
            {
                // A value that is no list is wrapped as a list of one, so both go through the same
                // tests. Objects in a list match no branch and pass.
                foreach (var number in field.Value is JArray list ? list : Enumerable.Repeat(field.Value, 1))
                    if (number.Type == JTokenType.Null)
                        yield return new(record, $"has null in {field.Name}, and what isn't there is left out", number);
                    else if (number.Type is JTokenType.Integer or JTokenType.Float && IsWrong(record.Data, field.Name, (double)number))
                        yield return new(record, $"has {number} as its {field.Name}", number);
                    else if (number.Type == JTokenType.String && Figure().IsMatch((string)number!))
                        yield return new(record, $"has \"{number}\" as its {field.Name}, and numbers stand without quotes", number);
                // Goes by the text of the value, so a quoted "true" passes too, in any case of
                // letters.
                if (field.Name.EndsWith("Enabled", StringComparison.Ordinal) && !bool.TryParse(field.Value.ToString(), out _))
                    yield return new(record, $"has neither true nor false in {field.Name}", field);
                if (field.Name.EndsWith("Color", StringComparison.Ordinal) && Markup.ParseColor((string?)field.Value) is null)
                    yield return new(record, $"has no colour like #3FC3D3 in {field.Name}", field);
                if (field.Name == "_operation" && (string?)field.Value is not (ModifierOperator.PLUS or ModifierOperator.MULTIPLY))
                    yield return new(record, $"has neither {ModifierOperator.PLUS} nor {ModifierOperator.MULTIPLY} in {field.Name}", field);
                // Pairs each element with the next, so a list of one has nothing to compare. Equal
                // neighbours are a fault, since their sign is 0 and a step is 1 or -1: positions
                // 1, 2, 2 fail at the last. If either number is missing, the difference is null
                // and the pair is skipped.
                foreach (var (list, name, step) in s_orders)
                    if (list == field.Name)
                        foreach (var (last, next) in field.Value.Zip(field.Value.Skip(1)))
                            if ((double?)next[name] - (double?)last[name] is { } way && Math.Sign(way) != step)
                                yield return new(record, $"goes from {last[name]} to {next[name]} in {name}", next[name]);
                // Equal bounds pass, and so does a _min without a _max beside it.
                if (field.Name == "_min" && field.Parent!["_max"] is { } most && (double?)field.Value > (double?)most)
                    yield return new(record, "has a _min above its _max", field);
            }
    }

    /// <summary>
    /// The first arm that fits decides, so their order counts. Negative numbers end at the first,
    /// and the later arms see only 0 and above. A _rampingCoefficient of 1 is wrong and 1.01 is
    /// right.
    /// </summary>
    private static bool IsWrong(IStaticData? data, string field, double number) => number switch
    {
        // An offer without end
        < 0 => !(data is ISpecialOfferData && field == "_durationInSeconds"),
        _ when s_whole.Contains(field) && number % 1 != 0 => true,
        _ when s_most.TryGetValue(field, out var most) && number > most => true,
        // Each regular would be cheaper than the one before
        <= 1 when field == "_rampingCoefficient" => true,
        // A gatherer may be a gift
        0 => s_aboveZero.Contains(field) || field == "_costToBuy" && data is IGeneratorBalanceData,
        _ => false,
    };

    /// <summary>
    /// "12", "-1.5" and "1,000" read like numbers; "3 days" and "P30D" don't.
    /// </summary>
    [GeneratedRegex(@"^-?\d[\d.,]*$")] private static partial Regex Figure();
}
