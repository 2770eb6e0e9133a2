using System.Collections;
using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Quillmark.Services.Wexmoor;

/// <summary>Writes a table as the canonical text over which it is signed.</summary>
public static class QueryWriter
{
    /// <summary>Joins "key=value" by "&amp;", with the keys in ordinal order and the values encoded.</summary>
    public static string WriteData(RecordTable table) => string.Join(
        '&', table.OrderBy(static p => p.Key, StringComparer.Ordinal).Select(static p => $"{p.Key}={EncodeForPHP(ToText(p.Value))}"));

    /// <summary>Keeps letters, digits and "-_.", writes a space as "+", and every other byte of the UTF-8 form as "%XX".</summary>
    public static string EncodeForPHP(string text)
    {
        var encoded = new StringBuilder(text.Length);
        foreach (var unit in Encoding.UTF8.GetBytes(text))
        {
            var letter = (char)unit;
            if (char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.') encoded.Append(letter);
            else if (letter == ' ') encoded.Append('+');
            else encoded.Append(CultureInfo.InvariantCulture, $"%{unit:X2}");
        }
        return encoded.ToString();
    }

    /// <summary>The text of a value. Signing and sending both take it from here, so the two can't differ.</summary>
    public static string ToText(object? value) => value switch
    {
        string text => text,
        bool flag => flag ? "1" : "0",
        IEnumerable nested => JsonConvert.SerializeObject(nested),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    /// <summary>A table with the same keys and only texts as values.</summary>
    public static RecordTable ToSentForm(RecordTable table)
    {
        var form = new RecordTable();
        foreach (var (key, value) in table) form[key] = ToText(value);
        return form;
    }
}
