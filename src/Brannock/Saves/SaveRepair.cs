using Brannock.App;
using Brannock.Files;
using Tivra;

namespace Brannock.Saves;

/// <summary>Compares this device's records with the backend's at a start, and restores those that are lost or damaged.</summary>
/// <param name="unsent">The changes that the backend has not got yet.</param>
internal sealed class SaveRepair(SaveFolder files, IReadOnlyDictionary<string, string> unsent, IReadOnlyDictionary<string, string> served)
{
    /// <summary>Returns what the backend must be told: all that it lacks, has otherwise, or still has although it was deleted.</summary>
    public OrderedDictionary<string, string> Run()
    {
        var listed = RecordList.Read(files);
        var changed = new OrderedDictionary<string, string>();
        foreach (var key in files.FindIds().Union(unsent.Keys).Union(served.Keys))
        {
            if (!SafeName.IsSafe(key) || !RecordList.IsRecord(key)) continue;
            var text = files.Read(key);
            // Without a list nobody knows better than the pending changes
            var shouldExist = listed?.Contains(key) ?? unsent.GetValueOrDefault(key) != PendingSaves.DELETED;
            if (text is null && !shouldExist)
            {
                if (served.ContainsKey(key)) changed[key] = PendingSaves.DELETED;
            }
            else if (Mend(key, text) is { } sound && sound != served.GetValueOrDefault(key)) changed[key] = sound;
        }
        files.Finish();
        return changed;
    }

    /// <summary>The record as it stands afterwards; null when no copy of it is sound.</summary>
    private string? Mend(string key, string? text)
    {
        string?[] copies = [unsent.GetValueOrDefault(key), served.GetValueOrDefault(key)];
        // A text that went out like this was written by the game itself
        if (copies.Contains(text) && RecordCheck.IsWhole(text)) return text;
        var spare = Array.Find(copies, static copy => RecordCheck.IsSound(copy));
        if (RecordCheck.IsSound(text, spare)) return text;
        // The serializer finds out by itself that it can't read this one
        if (spare is null && !RecordCheck.IsWhole(text)) return null;
        var aside = SafeFile.SetAside(files.GetSaveFilePath(key));
        files.Commit([new(key, spare)]);
        var (fault, outcome) = (text is null ? "missing" : "damaged", spare is null ? "has no sound copy" : "is restored");
        Log.Warning($"The record {key} was {fault} and {outcome}{(aside is null ? "" : $"; it was set aside as {aside}")}");
        return spare;
    }
}
