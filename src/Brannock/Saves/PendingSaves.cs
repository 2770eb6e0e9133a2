using System.Globalization;

namespace Brannock.Saves;

/// <summary>Changes that the backend has not got yet. They are kept on the device, so that a restart sends them.</summary>
public sealed class PendingSaves(IPreferences preferences)
{
    /// <summary>Stands in the place of the text of a record that the backend is to delete.</summary>
    public const string DELETED = "";
    private const string DIRTY_LENGTH = "dirty_persistence.length";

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

    public void DeletePlayerPrefsPersistences()
    {
        for (var i = 0; i < preferences.GetInt(DIRTY_LENGTH); i++) Forget(i);
        preferences.Delete(DIRTY_LENGTH);
    }

    private void Forget(int index)
    {
        preferences.Delete(KeyOf(index));
        preferences.Delete(ValueOf(index));
    }

    private static string KeyOf(int index) => string.Create(CultureInfo.InvariantCulture, $"dirty_persistence.{index}.key");

    private static string ValueOf(int index) => string.Create(CultureInfo.InvariantCulture, $"dirty_persistence.{index}.value");
}
