/*
 * Converts the text of attributes to typed values. Read picks the format by the wanted type, tries
 * its own formats first, then enumerations, and leaves the rest to Convert. Arrays are split at
 * commas, and ReadEach sends their parts back through Read. Numbers are read with the invariant
 * culture, so a file means the same on every machine.
 */
using System.Globalization;

namespace Brannock.Engine;

/// <summary>Reads the values of attributes: numbers, pairs "10,20", colours "#RRGGBBAA", names of enumerations, sprites by path.</summary>
internal sealed class LayoutValues(Func<string, Sprite?> sprites)
{
    /// <summary>
    /// Follows the branches of Read without needing a text; a type added to one has to be added to
    /// the other. Arrays are readable only for strings, floats and enumerations.
    /// </summary>
    public static bool CanRead(Type type) =>
        Nullable.GetUnderlyingType(type) is { } inner ? CanRead(inner)
        : type.IsEnum || type.IsPrimitive || type == typeof(string) || type == typeof(Vector2) || type == typeof(Color)
            || type == typeof(Edges) || type == typeof(Sprite) || type == typeof(decimal) || type == typeof(string[]) || type == typeof(float[])
            || type.GetElementType() is { IsEnum: true };

    /// <summary>Throws a FormatException that says what was expected.</summary>
    public object? Read(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(float)) return Numbers(text, 1)[0];
        if (type == typeof(bool)) return bool.Parse(text);
        // The var pattern matches whatever comes and just names the result, so the null is never
        // reached.
        if (type == typeof(Vector2)) return Numbers(text, 2) is var v ? new Vector2(v[0], v[1]) : null;
        if (type == typeof(Edges)) return Numbers(text, 4) is var e ? new Edges(e[0], e[1], e[2], e[3]) : null;
        if (type == typeof(Color)) return ReadColor(text);
        // An empty path means no sprite, and the lookup isn't asked.
        if (type == typeof(Sprite)) return text.Length == 0 ? null : sprites(text);
        // Only text with a slash is looked up by name; without one it goes on to the branches
        // below.
        if (type == typeof(SortingLayer) && text.Contains('/')) return SortingLayers.ByName(text);
        // The count comes from the text itself, so a list of any length fits.
        if (type == typeof(float[])) return Numbers(text, text.Split(',').Length);
        if (type == typeof(string[])) return text.Split(',', StringSplitOptions.TrimEntries);
        if (type.IsArray) return ReadEach(text.Split(',', StringSplitOptions.TrimEntries), type);
        // TryParse also takes the number of a value in place of its name.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value
                : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}");
        return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
    }

    private Array ReadEach(string[] texts, Type arrayType)
    {
        var values = Array.CreateInstanceFromArrayType(arrayType, texts.Length);
        for (var i = 0; i < texts.Length; i++) values.SetValue(Read(texts[i], arrayType.GetElementType()!), i);
        return values;
    }

    /// <summary>One number may stand for all of them.</summary>
    public static float[] Numbers(string text, int count)
    {
        // With a count of 2, "5" gives 5 and 5, "10, 20" gives both since blanks around a number
        // are allowed, and "1,2,3" throws.
        var parts = text.Split(',');
        if (parts.Length != count && parts.Length != 1) throw new FormatException($"\"{text}\" should be {count} numbers");
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"\"{text}\" is no number");
        return numbers;
    }

    /// <summary>
    /// "#FFC830" is read as one number whose bytes are cut out by shifting: 255, 200, 48, with
    /// alpha 255. With nine characters each colour sits a byte higher and the lowest byte is alpha,
    /// so a final 80 gives 128.
    /// </summary>
    public static Color ReadColor(string text) =>
        text.Length is 7 or 9 && text[0] == '#' && uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value)
            ? text.Length == 7
                ? new Color((byte)(value >> 16), (byte)(value >> 8), (byte)value, (byte)255)
                : new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value)
            : throw new FormatException($"\"{text}\" is no colour such as #FFC830 or #FFC83080");
}
