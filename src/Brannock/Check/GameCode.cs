/*
 * Walks through the compiled instructions of each method in the game's assembly and notes every
 * text that is loaded, with the size of the array and the type of the setting that follow it. Read
 * decodes one method, and FindType looks at the calls in it. Uses holds the result by text; it is
 * gathered once, when first asked for.
 */
using System.Reflection;
using System.Reflection.Emit;
using Brannock.App;

namespace Brannock.Check;

/// <summary>
/// The texts in the instructions of the game. Nothing else knows which keys, scenes and settings its code asks for, and with how
/// many values.
/// </summary>
internal static class GameCode
{
    /// <summary>
    /// Only what a type declares itself, or inherited methods would be read again for each type
    /// below.
    /// </summary>
    private const BindingFlags ALL =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> s_codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);
    private static readonly Lazy<ILookup<string, Use>> s_uses = new(static () => typeof(GameCode).Assembly.GetTypes()
        .SelectMany(static type => type.GetMembers(ALL)).OfType<MethodBase>().SelectMany(Read).ToLookup(static use => use.Text));

    /// <param name="Values">How many go with it.</param>
    /// <param name="Type">What it is read as, if it is a setting.</param>
    public sealed record Use(string Text, int Values = 0, Type? Type = null);

    public static ILookup<string, Use> Uses => s_uses.Value;

    private static IEnumerable<Use> Read(MethodBase method)
    {
        // Abstract methods have no body and give no uses.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var (number, use) = (0, (Use?)null);
        for (var at = 0; at < body.Length;)
        {
            // Codes of two bytes begin with 0xFE, and their values are negative shorts: FE 01 is
            // looked up as -511.
            var code = s_codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            // The size must be right for each kind of operand, or the next byte would be taken for
            // an instruction. A switch holds its count and 4 bytes for each target: 16 for three.
            var size = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
            var token = size == 4 ? BitConverter.ToInt32(body, at) : 0;
            if (code == OpCodes.Ldstr)
            {
                // A text stays open until the next one is loaded, so arrays and calls in between
                // are counted as its own.
                if (use is not null) yield return use;
                use = new(method.Module.ResolveString(token));
            }
            else if (code == OpCodes.Newarr && use?.Values == 0) use = use with { Values = number };
            else if (code.FlowControl == FlowControl.Call && use is { Type: null }) use = use with { Type = FindType(method, token) };
            // The codes for the constants 0 to 8 follow one another, so the distance from the
            // first is the constant: 0x19 - 0x16 is 3. An array's size is pushed just before
            // newarr, which reads it in the next round.
            number = code.Value - OpCodes.Ldc_I4_0.Value;
            at += size;
        }
        if (use is not null) yield return use;
    }

    /// <summary>What a call reads a setting as.</summary>
    private static Type? FindType(MethodBase method, int token)
    {
        // Inside generic code, a token may refer to type parameters, which can't be resolved
        // without these arguments. Constructors can't be asked for theirs, hence the condition.
        var called = method.Module.ResolveMethod(
            token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : []);
        var isSetting = called!.DeclaringType == typeof(ISettingsReader) || called.DeclaringType == typeof(SettingsExtension);
        // Null for any other call, so that the text stays open for a later one that does read a
        // setting.
        return isSetting && called.IsGenericMethod ? called.GetGenericArguments()[0] : null;
    }
}
