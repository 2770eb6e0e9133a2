using System.Text.RegularExpressions;
using Brannock.Offers;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds amounts that would give something away or can't be reached, and values that don't read like one.</summary>
internal static partial class NumberRules
{
    private static readonly HashSet<string> s_aboveZero =
    [
        "_amount", "_amounts", "_baseDurationInSeconds", "_baseGeneratorUnitCost", "_basePayout", "_cost", "_costToAutomate", "_count",
        "_duration", "_eventDurationInSeconds", "_generatorUnitAmount", "_inputAmount", "_max", "_maxDuration", "_min", "_multiplier",
        "_numberOfGoalsRequired", "_position", "_refreshSeconds", "_requiredAmount", "_targetAmount", "_timeToSkip",
        "_weight",
    ];

    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        foreach (var record in records)
            foreach (var field in record.Fields)
            {
                foreach (var number in field.Value is JArray list ? list : Enumerable.Repeat(field.Value, 1))
                    if (number.Type is JTokenType.Integer or JTokenType.Float && IsWrong(record.Data, field.Name, (double)number))
                        yield return new(record, $"has {number} as its {field.Name}", number);
                    else if (number.Type == JTokenType.String && Figure().IsMatch((string)number!))
                        yield return new(record, $"has \"{number}\" as its {field.Name}, and numbers stand without quotes", number);
                if (field.Name.EndsWith("Enabled", StringComparison.Ordinal) && !bool.TryParse(field.Value.ToString(), out _))
                    yield return new(record, $"has neither true nor false in {field.Name}", field);
                if (field.Name.EndsWith("Color", StringComparison.Ordinal) && Markup.ParseColor((string?)field.Value) is null)
                    yield return new(record, $"has no colour like #3FC3D3 in {field.Name}", field);
                if (field.Name == "_min" && field.Parent!["_max"] is { } most && (double?)field.Value > (double?)most)
                    yield return new(record, "has a _min above its _max", field);
            }
    }

    private static bool IsWrong(IStaticData? data, string field, double number) => number switch
    {
        // An offer without end
        < 0 => !(data is ISpecialOfferData && field == "_durationInSeconds"),
        // Each regular would be cheaper than the one before
        <= 1 when field == "_rampingCoefficient" => true,
        // A gatherer may be a gift
        0 => s_aboveZero.Contains(field) || field == "_costToBuy" && data is IGeneratorBalanceData,
        _ => false,
    };

    [GeneratedRegex(@"^-?\d[\d.,]*$")] private static partial Regex Figure();
}
