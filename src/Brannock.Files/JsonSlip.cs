using System.Text;
using System.Text.Json;

namespace Brannock.Files;

/// <summary>Finds what is wrong with a JSON document that somebody writes by hand, and in which line.</summary>
public static class JsonSlip
{
    /// <summary>Null for a sound document.</summary>
    public static (int Line, string Fault)? Find(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes);
        var names = new Stack<HashSet<string>>();
        var (end, mayEnd) = (0, false);
        try
        {
            while (reader.Read())
            {
                (end, mayEnd) = ((int)reader.BytesConsumed, false);
                switch (reader.TokenType)
                {
                    case JsonTokenType.StartObject:
                        names.Push([]);
                        break;
                    case JsonTokenType.StartArray:
                        break;
                    case JsonTokenType.PropertyName:
                        if (!names.Peek().Add(reader.GetString()!)) return (LineOf((int)reader.TokenStartIndex), $"\"{reader.GetString()}\" stands here twice");
                        break;
                    default:
                        if (reader.TokenType == JsonTokenType.EndObject) names.Pop();
                        mayEnd = reader.CurrentDepth > 0;
                        break;
                }
            }
            return null;
        }
        catch (JsonException fault)
        {
            // The reader stumbles over what follows a comma, often lines further down
            var next = Skip(end);
            if (next < bytes.Length && bytes[next] == ',' && Skip(next + 1) is var after && (after == bytes.Length || bytes[after] is (byte)',' or (byte)']' or (byte)'}'))
                return (LineOf(next), "there is a comma too many");
            if (mayEnd && next < bytes.Length && bytes[next] is not ((byte)',' or (byte)':' or (byte)']' or (byte)'}'))
                return (LineOf(end), "a comma is missing at the end");
            return ((int)(fault.LineNumber ?? 0) + 1, fault.Message.Split(" LineNumber:")[0]);
        }

        int Skip(int from)
        {
            while (from < bytes.Length && bytes[from] is (byte)' ' or (byte)'\t' or (byte)'\r' or (byte)'\n') from++;
            return from;
        }

        int LineOf(int at) => 1 + bytes.AsSpan(0, at).Count((byte)'\n');
    }
}
