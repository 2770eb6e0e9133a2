/*
 * Keeps the entries in a list and searches it by key. Every change goes through Save of the base
 * class, and Deserialize replaces the list with the stored one.
 */
using Tivra;

namespace Brannock.App;

public class PrefsSavedData : BaseSavedData, IPrefsSavedData
{
    protected List<Entry> Entries = [];

    public PrefsSavedData() { }

    public PrefsSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public string? Get(string key) => Entries.Find(e => e.Key == key)?.Value;

    public void Set(string key, string? value)
    {
        // Changing an entry in place keeps one entry for each key. A null value leaves the entry
        // in the list: Get can't tell it from a missing key, but Delete still finds it.
        if (Entries.Find(e => e.Key == key) is { } entry) entry.Value = value;
        else Entries.Add(new() { Key = key, Value = value });
        Save();
    }

    public bool Delete(string key)
    {
        // FindIndex gives -1 for a missing key, which is logged and leaves the record unsaved.
        if (Entries.FindIndex(e => e.Key == key) is >= 0 and var place)
        {
            Entries.RemoveAt(place);
            Save();
            return true;
        }
        Log.Error($"[PrefsSavedData].[Delete] Could not find {key} on Prefs Saved Data.");
        return false;
    }

    public override void Reset()
    {
        Entries.Clear();
        Save();
    }

    /// <summary>
    /// OfType drops null entries, on which the searches by key would fail.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) =>
        Read<PrefsSavedData>(out loaded, stored => Entries = [.. stored.Entries.OfType<Entry>()]);

    public sealed class Entry
    {
        public string Key = "";
        public string? Value;
    }
}
