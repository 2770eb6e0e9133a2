using System.Collections;
using System.Reflection;
using Brannock.LiveEvents;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Check;

/// <summary>Definitions that are played together, and those that they can name as well: an event is played with the main game's.</summary>
internal sealed class AuthoredContent(IReadOnlyCollection<AuthoredRecord> records, AuthoredContent? others = null)
{
    private readonly ILookup<string, AuthoredRecord> m_byId = records.ToLookup(static record => record.Id);

    public IReadOnlyCollection<AuthoredRecord> Records => records;

    public IEnumerable<AuthoredRecord> this[string? id] => m_byId[id ?? ""].Concat(others?[id] ?? []);

    /// <summary>Its own of that kind.</summary>
    public IEnumerable<(AuthoredRecord Record, T Data)> All<T>() where T : class =>
        records.Where(static record => record.Data is T).Select(static record => (record, (record.Data as T)!));

    public T? Find<T>(string? id) where T : class => this[id].Select(static record => record.Data).OfType<T>().FirstOrDefault();

    /// <summary>Where its own definitions name one of that kind.</summary>
    public IEnumerable<(AuthoredRecord Record, string Id)> NamesOf<T>() =>
        records.SelectMany(static record => record.Fields)
            .Where(static field => field.Rules<NamesAttribute>().Any(static rule => rule.kind == typeof(T)))
            .SelectMany(static field => field.Texts, static (field, name) => (field.Record, name));
}

/// <summary>A definition and the text that it was read from. Without data, it could not be read.</summary>
internal sealed record AuthoredRecord(string File, JObject Source, IStaticData? Data)
{
    public string Id => Source["_id"]?.ToString() ?? "";

    /// <summary>The line of its name.</summary>
    public int Line => Fault.LineOf(Source.Property("_id") ?? (JToken)Source);

    /// <summary>The content in whose files it stands.</summary>
    public string Folder => File.Split('/')[1];

    /// <summary>The content that it is for. What the main game must know of an event stands in the main game's files.</summary>
    public string ContentId =>
        (Data as IEventSettingsData)?.eventContentId ?? (Data as ILeaderboardRewardsData)?.contentId ?? Folder;

    /// <summary>All fields that it could have, however deep, also those that were left out.</summary>
    public IEnumerable<AuthoredField> Fields => Data is null ? [] : AuthoredField.In(this, Data, Source);
}

/// <summary>A field of a definition, or of one of its parts.</summary>
/// <param name="Owner">What the game has read.</param>
/// <param name="Source">What the author has written.</param>
/// <param name="List">The field that holds the part; empty for the definition's own.</param>
internal sealed record AuthoredField(AuthoredRecord Record, FieldInfo Info, object Owner, JObject Source, string List)
{
    public string Name => Info.Name;
    /// <summary>What it holds, or each part of its list.</summary>
    public Type Kind => Info.FieldType.GetElementType() ?? Info.FieldType;
    public object? Value => Info.GetValue(Owner);
    /// <summary>Null if it was left out.</summary>
    public JToken? Given =>
        Source[Name] ?? Rules<FormerKeyAttribute>().Select(former => Source[former.key]).OfType<JToken>().FirstOrDefault();
    public IEnumerable<JToken> Values => Given switch { null => [], JArray list => list, var one => [one] };
    public IEnumerable<string> Texts => Values.Where(static text => text.Type == JTokenType.String).Select(static text => (string)text!);

    public IEnumerable<T> Rules<T>() where T : Attribute => Info.GetCustomAttributes<T>();

    public static IEnumerable<AuthoredField> In(AuthoredRecord record, object owner, JObject source, string list = "")
    {
        foreach (var info in StoredFieldsResolver.FieldsOf(owner.GetType()))
        {
            var field = new AuthoredField(record, info, owner, source, list);
            yield return field;
            var parts = field.Value is IEnumerable and not string ? ((IEnumerable)field.Value).Cast<object>() : [field.Value!];
            foreach (var (part, text) in parts.Zip(field.Values))
                if (text is JObject inner && part is not (Vector2 or System.Numerics.Vector3))
                    foreach (var deeper in In(record, part, inner, field.Name)) yield return deeper;
        }
    }
}
