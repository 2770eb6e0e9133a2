using System.Globalization;
using Newtonsoft.Json;
using Skelmir.Models.Entities;

namespace Brannock.Saves;

/// <summary>
/// Changes that the backend has not got yet. They are kept on the device, so that a restart sends them. They belong to its
/// save: they go aside and return with it.
/// </summary>
public sealed class PendingSaves(IPreferences preferences)
{
    /// <summary>Stands in the place of the text of a record that the backend is to delete.</summary>
    public const string DELETED = "";
    private const string DIRTY_LENGTH = "dirty_persistence.length", DIRTY_ATTRIBUTES = "dirty_attributes";

    /// <summary>The last values of the numbers that are sent with a save but lie in no record.</summary>
    public AttributeItem[] Attributes
    {
        get => Read<AttributeItem[]>(preferences.GetString(DIRTY_ATTRIBUTES)) ?? [];
        set
        {
            if (value.Length == 0) preferences.Delete(DIRTY_ATTRIBUTES);
            else preferences.SetString(DIRTY_ATTRIBUTES, JsonConvert.SerializeObject(value));
        }
    }

    public OrderedDictionary<string, string> GetPlayerPrefsPersistences()
    {
        var items = new OrderedDictionary<string, string>();
        for (var i = 0; i < preferences.GetInt(DIRTY_LENGTH); i++)
            items[preferences.GetString(KeyOf(i))] = preferences.GetString(ValueOf(i));
        return items;
    }

    public void SetPlayerPrefsPersistences(OrderedDictionary<string, string> items)
    {
        for (var i = items.Count; i < preferences.GetInt(DIRTY_LENGTH); i++) Forget(i);
        for (var i = 0; i < items.Count; i++)
        {
            preferences.SetString(KeyOf(i), items.GetAt(i).Key);
            preferences.SetString(ValueOf(i), items.GetAt(i).Value);
        }
        preferences.SetInt(DIRTY_LENGTH, items.Count);
    }

    /// <summary>Also deletes the attributes.</summary>
    public void DeletePlayerPrefsPersistences()
    {
        for (var i = 0; i < preferences.GetInt(DIRTY_LENGTH); i++) Forget(i);
        preferences.Delete(DIRTY_LENGTH);
        preferences.Delete(DIRTY_ATTRIBUTES);
    }

    /// <summary>All of it as one text, for <see cref="Load"/>.</summary>
    public string Pack() => JsonConvert.SerializeObject(new Packed(GetPlayerPrefsPersistences(), Attributes));

    public void Load(string packed)
    {
        if (Read<Packed>(packed) is not { Records: { } records, Attributes: { } attributes }) return;
        SetPlayerPrefsPersistences(records);
        Attributes = attributes;
    }

    private static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(text);
        }
        catch (JsonException e)
        {
            Log.Warning($"Changes that were not sent can't be read: {e.Message}");
            return null;
        }
    }

    private void Forget(int index)
    {
        preferences.Delete(KeyOf(index));
        preferences.Delete(ValueOf(index));
    }

    private static string KeyOf(int index) => string.Create(CultureInfo.InvariantCulture, $"dirty_persistence.{index}.key");

    private static string ValueOf(int index) => string.Create(CultureInfo.InvariantCulture, $"dirty_persistence.{index}.value");

    private sealed record Packed(OrderedDictionary<string, string>? Records, AttributeItem[]? Attributes);
}
