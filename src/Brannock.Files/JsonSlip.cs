/*
 * Reads a document up to its first fault and tells the line, counted from one. Names that stand
 * twice in an object are caught while reading, with one set of names for each open object. When
 * the reader throws, the bytes after the last good token show whether a comma is missing or too
 * many; otherwise the reader's own message is used.
 */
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
        // The byte just past the last good token, and whether a comma could follow there.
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
                        var name = reader.GetString()!;
                        if (!names.Peek().Add(name)) return (LineOf((int)reader.TokenStartIndex), $"\"{name}\" stands here twice");
                        break;
                    default:
                        if (reader.TokenType == JsonTokenType.EndObject) names.Pop();
                        // At depth zero the document is complete and no comma may follow.
                        mayEnd = reader.CurrentDepth > 0;
                        break;
                }
            }
            return null;
        }
        catch (JsonException fault)
        {
            // The reader stumbles over what follows a comma, often lines further down
            var next = FindLetter(end);
            // In "[1,]" the comma after 1 is followed by ']'.
            if (LetterAt(next) == ',' && LetterAt(FindLetter(next + 1)) is ',' or ']' or '}' or '\0')
                return (LineOf(next), "there is a comma too many");
            // The line where the comma belongs, not that of the next token.
            if (mayEnd && LetterAt(next) is not (',' or ':' or ']' or '}' or '\0')) return (LineOf(end), "a comma is missing");
            // The reader counts lines from zero and repeats the position in its message, which is
            // cut off.
            return ((int)(fault.LineNumber ?? 0) + 1, fault.Message.Split(" LineNumber:")[0]);
        }

        int FindLetter(int from)
        {
            while (LetterAt(from) is ' ' or '\t' or '\r' or '\n') from++;
            return from;
        }

        // Past the end this gives '\0', so looking ahead needs no check.
        char LetterAt(int place) => place < bytes.Length ? (char)bytes[place] : '\0';

        int LineOf(int at) => 1 + bytes.AsSpan(0, at).Count((byte)'\n');
    }
}
