/*
 * Turns a text with tags into a flat list of runes, each with the style that holds at its place.
 * Read walks the string once and keeps the current style in now and the tags still open, each with
 * the style before it, in open. TryTag changes both for a tag it knows; Close takes one property
 * back. TextLayout measures and breaks the resulting list.
 */
using System.Globalization;
using System.Text;

namespace Brannock.Engine;

public readonly record struct StyledRune(Rune Rune, float Size, bool Bold, Color? Color, string? Link, bool Slanted = false);

/// <summary>
/// Reads the tags size (n, +n, -n, n%), color (#RGB to #RRGGBBAA), b, i and link. A tag may stay open; what is no tag is text.
/// </summary>
public static class Markup
{
    public const string ColorPattern = "#(?:[0-9a-fA-F]{3,4}){1,2}";

    public static void Read(string text, bool tags, float size, bool bold, List<StyledRune> into)
    {
        var now = new StyledRune(default, size, bold, null, null);
        var open = new List<(string Tag, StyledRune Before)>();
        for (var i = 0; i < text.Length;)
        {
            // A '<' that begins no tag is added as a letter and the scan moves on by one, so in "a
            // < b <b>c" the later tag still counts.
            if (tags && text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && TryTag(text.AsSpan(i + 1, end - i - 1), ref now, open))
            {
                i = end + 1;
                continue;
            }
            if (!Rune.TryGetRuneAt(text, i, out var rune)) rune = Rune.ReplacementChar;
            // A lone surrogate and a real U+FFFD both take one UTF-16 unit; other runes may take
            // two.
            i += rune == Rune.ReplacementChar ? 1 : rune.Utf16SequenceLength;
            // Without '\r', a Windows line end makes one break.
            if (rune.Value != '\r') into.Add(now with { Rune = rune });
        }
    }

    public static Color? ParseColor(ReadOnlySpan<char> text)
    {
        if (text is not ['#', .. var digits] || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var n)) return null;
        // Without alpha digits the colour is opaque: #F80 becomes 0xF80F, and Short makes it 255,
        // 136, 0, 255. Five or seven digits give null.
        return digits.Length switch
        {
            3 => Short(n << 4 | 15),
            4 => Short(n),
            6 => Long(n << 8 | 255),
            8 => Long(n),
            _ => null,
        };

        static Color Short(uint n) => new((int)(n >> 12 & 15) * 17, (int)(n >> 8 & 15) * 17, (int)(n >> 4 & 15) * 17, (int)(n & 15) * 17);
        static Color Long(uint n) => new((int)(n >> 24), (int)(n >> 16 & 255), (int)(n >> 8 & 255), (int)(n & 255));
    }

    /// <summary>
    /// On false, now and open are unchanged, so the caller can show the tag as text.
    /// </summary>
    private static bool TryTag(ReadOnlySpan<char> tag, ref StyledRune now, List<(string Tag, StyledRune Before)> open)
    {
        if (tag is ['/', .. var closed])
        {
            // A closing tag that was never opened is still swallowed.
            if (Name(closed) is not { } known) return false;
            Close(known, ref now, open);
            return true;
        }
        var equals = tag.IndexOf('=');
        // Only b and i go without a value: "<b=1>" and "<size>" stay text.
        if (Name(equals < 0 ? tag : tag[..equals]) is not { } name || (name is "b" or "i") != (equals < 0)) return false;
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        var before = now;
        switch (name)
        {
            case "b":
                now = now with { Bold = true };
                break;
            case "i":
                now = now with { Slanted = true };
                break;
            case "link":
                now = now with { Link = value.ToString() };
                break;
            case "color" when ParseColor(value) is { } color:
                now = now with { Color = color };
                break;
            // Relative sizes start from the size in force, so nested ones multiply: 50% twice
            // leaves a quarter.
            case "size" when ParseSize(value, now.Size) is { } size:
                now = now with { Size = size };
                break;
            default:
                return false;
        }
        open.Add((name, before));
        return true;
    }

    /// <summary>Gives back only what the closed tag changed: tags may cross.</summary>
    private static void Close(string name, ref StyledRune now, List<(string Tag, StyledRune Before)> open)
    {
        // The latest tag of that name need not be the last one opened: after "<b><i></b>" the text
        // is still slanted.
        var last = open.FindLastIndex(t => t.Tag == name);
        if (last < 0) return;
        var before = open[last].Before;
        open.RemoveAt(last);
        now = name switch
        {
            "b" => now with { Bold = before.Bold },
            "i" => now with { Slanted = before.Slanted },
            "link" => now with { Link = before.Link },
            "color" => now with { Color = before.Color },
            _ => now with { Size = before.Size },
        };
    }

    private static string? Name(ReadOnlySpan<char> tag) => tag switch
    {
        "b" => "b",
        "i" => "i",
        "link" => "link",
        "color" => "color",
        "size" => "size",
        _ => null,
    };

    private static float? ParseSize(ReadOnlySpan<char> text, float now)
    {
        var percent = text is [.., '%'];
        if (!float.TryParse(percent ? text[..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) || float.IsNaN(n)) return null;
        // From 42, "50%" gives 21, "+8" gives 50 and "8" gives 8. Empty text has already failed to
        // parse, so text[0] exists.
        var size = percent ? now * n / 100 : text[0] is '+' or '-' ? now + n : n;
        return Math.Clamp(size, 1, 1000);
    }
}
