/*
 * Tests each value of the shared motions by applying it to real motion components and catching
 * what that throws. A preset doesn't say here which kind of motion it is for, so a value is good
 * as soon as one kind takes it.
 */
using Brannock.Ui;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Finds values in shared motions that no motion can take.</summary>
internal static class MotionRules
{
    public static IEnumerable<(JToken At, string Fault)> FindFaults(JObject presets)
    {
        EasyTweenBase[] motions =
        [
            new EasyTweenScaleComponent(), new EasyTweenPositionComponent(), new EasyTweenRotationComponent(), new EasyTweenFadeComponent(),
        ];
        foreach (var preset in presets.Properties())
            if (preset.Value is not JObject) yield return (preset, $"\"{preset.Name}\" is no motion, in {{ }}");
        // A preset that is no object has no properties to try, and was reported above.
        foreach (var value in presets.Properties().SelectMany(static preset => preset.Value.OfType<JProperty>()))
        {
            // Null means that the motion took the value. Since false sorts before true, MinBy
            // prefers the message of a motion that knows the name but refuses the value.
            string?[] faults = [.. motions.Select(motion => FindFault(motion, value))];
            // Those that don't know it say so
            if (!faults.Contains(null)) yield return (value, faults.MinBy(static fault => fault!.Contains(" knows no "))!);
        }
    }

    private static string? FindFault(EasyTweenBase motion, JProperty value)
    {
        try
        {
            // Applied alone, so that the message is about this value and no other.
            new Dictionary<string, string> { [value.Name] = value.Value.ToString() }.Apply(motion);
            return null;
        }
        catch (Exception slip) when (slip is FormatException or ArgumentException or OverflowException)
        {
            return slip.Message;
        }
    }
}
