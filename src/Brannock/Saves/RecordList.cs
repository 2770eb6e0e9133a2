using Newtonsoft.Json;

namespace Brannock.Saves;

/// <summary>
/// The saved ids of all records that this device should have, stored with the flush that changes them. It tells a file
/// that was lost from one that the game has deleted or never stored. The backend gets no copy of it.
/// </summary>
public static class RecordList
{
    public const string SAVED_ID = "recordList";

    /// <summary>False for the files that only keep the books: this list, the journal and the stamp.</summary>
    public static bool IsRecord(string savedId) =>
        savedId is not (SAVED_ID or Tivra.SaveFolder.JOURNAL or BrannockJsonSerializer.LATEST_SAVE);

    /// <summary>Null when there is none or it can't be read.</summary>
    public static HashSet<string>? Read(Tivra.SaveFolder files)
    {
        try
        {
            return JsonConvert.DeserializeObject<HashSet<string>>(files.Read(SAVED_ID) ?? "");
        }
        catch (JsonException e)
        {
            Log.Warning($"The list of records can't be read and is made anew: {e.Message}");
            return null;
        }
    }

    public static string Write(IEnumerable<string> savedIds) => JsonConvert.SerializeObject(savedIds.Order(StringComparer.Ordinal));
}
