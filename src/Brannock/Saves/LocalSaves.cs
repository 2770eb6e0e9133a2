using System.Globalization;
using Brannock.App;
using Brannock.Files;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Saves;

/// <summary>Where the player's progress lies on this device.</summary>
public sealed class LocalSaves(Device device, PendingSaves pending, TimeProvider clock)
{
    private const int KEPT_ASIDE = 5;
    /// <summary>Lies beside the records until a start succeeds. It names the folder of the save that made room, if any.</summary>
    private const string UNPLAYED_MARK = "unplayed";
    /// <summary>Holds the pending changes of a save that made room. It is used up when they return.</summary>
    private const string UNSENT = "unsent.json";

    private string[] m_refused = [];
    private bool m_isResumed;

    /// <summary>A record was deleted past the serializer, which must forget it too.</summary>
    public event Action<string>? Deleted;

    /// <summary>Everything that a reset takes.</summary>
    public string SaveFolderPrefix { get; } = Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME);
    /// <summary>The records, for this class and for the content that runs.</summary>
    public SaveFolder Files { get; } =
        new(Path.Combine(device.Folder, Context.SAVE_FOLDER_NAME, Context.SAVE_FOLDER_NAME), BrannockJsonSerializer.LATEST_SAVE);

    /// <summary>The stamp of the last save; null when nothing was ever saved here, and empty when it can't be read now.</summary>
    public string? LatestSave
    {
        get
        {
            try
            {
                return SafeFile.ReadText(Files.GetSaveFilePath(BrannockJsonSerializer.LATEST_SAVE));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The stamp of the last save can't be read: {e.Message}");
                return "";
            }
        }
    }

    /// <summary>The last start has failed because this version lacks the chapter in which the save is.</summary>
    public bool IsOfNewerGame { get; set; }

    public bool HasRecords => FindKeys("").Any(RecordList.IsRecord);

    private string UnplayedMark => Path.Combine(SaveFolderPrefix, UNPLAYED_MARK);
    private string UnsentFile => Path.Combine(SaveFolderPrefix, UNSENT);
    /// <summary>Takes the place of the save folder as soon as it is whole.</summary>
    private string Fresh => SaveFolderPrefix + ".new";
    private string[] FoldersAside => Directory.GetDirectories(device.Folder, $"{Context.SAVE_FOLDER_NAME}-*");

    public void ResetUserLocally()
    {
        // It could bring an earlier save back
        SafeFile.DeleteFolder(Fresh);
        SafeFile.DeleteFolder(SaveFolderPrefix);
        Forget();
    }

    /// <summary>Moves the save out of the way; the newest ones are kept. False without a save.</summary>
    public bool SetAside() => SetAside(untilStarted: false);

    /// <summary>Puts the backend's copy in the place of this device's, as a whole or not at all.</summary>
    public void Replace(IEnumerable<PersistenceItem> items)
    {
        SafeFile.DeleteFolder(Fresh);
        var folder = Path.Combine(Fresh, Context.SAVE_FOLDER_NAME);
        Directory.CreateDirectory(folder);
        foreach (var item in items)
        {
            if (SafeName.IsSafe(item.Key)) SafeFile.Write(Path.Combine(folder, $"{item.Key}.json"), item.Value ?? "");
            else Log.Error($"The backend's record \"{item.Key}\" can't be a file and is left out");
        }
        var mark = SafeFile.ReadText(UnplayedMark);
        SafeFile.Write(Path.Combine(Fresh, UNPLAYED_MARK), mark ?? "");
        if (mark is null) SetAside();
        SafeFile.DeleteFolder(SaveFolderPrefix);
        SafeFile.MoveFolder(Fresh, SaveFolderPrefix);
        Forget();
        LoadFiles();
    }

    /// <summary>
    /// A lost or damaged record comes back as it was to be sent, or else as the backend has it. All in which the backend
    /// differs is pending from now on: it may have lost something itself.
    /// </summary>
    public void Reconcile(IEnumerable<PersistenceItem> items)
    {
        LoadFiles();
        var served = new Dictionary<string, string>();
        foreach (var item in items) served[item.Key ?? ""] = item.Value ?? "";
        pending.SetPlayerPrefsPersistences(new SaveRepair(Files, pending.GetPlayerPrefsPersistences(), served).Run());
    }

    /// <summary>
    /// A played save that may be the cause makes room for the backend's copy. A save that was never played is dropped, and
    /// the one that made room for it returns: it was not the cause.
    /// </summary>
    public void OnStartFailed(bool mayBeTheCause)
    {
        if (SafeFile.ReadText(UnplayedMark) is { } replaced)
        {
            if (!TryReturn(replaced)) ResetUserLocally();
        }
        else if (mayBeTheCause) SetAside(untilStarted: true);
    }

    public void OnStartSucceeded()
    {
        SafeFile.Delete(UnplayedMark);
        SafeFile.Delete(UnsentFile);
    }

    /// <summary>
    /// For the program's first start. When the one before was killed while it tried another save, nothing speaks against the
    /// played one: it returns, with all that the backend has not got yet.
    /// </summary>
    public void ResumeKilledStart()
    {
        if (m_isResumed) return;
        if (LatestSave is not null)
        {
            // The kill came while it made room or returned
            TakeUnsentBack();
            // With a stamp the other save was played, and only its mark is left
            SafeFile.Delete(UnplayedMark);
        }
        else if ((SafeFile.ReadText(UnplayedMark) ?? SafeFile.ReadText(Path.Combine(Fresh, UNPLAYED_MARK))) is { } replaced)
            TryReturn(replaced);
        m_isResumed = true;
    }

    /// <summary>Null for a name that can't be a file, or without one.</summary>
    public string? Read(string? key) => SafeName.IsSafe(key) ? Files.Read(key) : null;

    public string[] FindKeys(string prefix) => Array.FindAll(Files.FindIds(), key => key.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>For records that the backend has deleted already.</summary>
    public void Delete(string[] keys)
    {
        Files.Commit(keys.Select(static key => KeyValuePair.Create(key, default(string))));
        var unsent = pending.GetPlayerPrefsPersistences();
        foreach (var key in keys)
        {
            unsent.Remove(key);
            Deleted?.Invoke(key);
        }
        pending.SetPlayerPrefsPersistences(unsent);
    }

    /// <summary>
    /// Another program may hold a record for a moment, which says nothing against it: the start fails and can be tried again.
    /// What can't be read then either is set aside, and counts as lost.
    /// </summary>
    private void LoadFiles()
    {
        while (Files.Load() is { Length: > 0 } refused)
        {
            (var before, m_refused) = (m_refused, refused);
            if (refused.Except(before).FirstOrDefault() is { } first) throw new IOException($"The record {first} can't be read now");
            foreach (var key in refused)
            {
                var aside = SafeFile.SetAside(Files.GetSaveFilePath(key));
                Log.Warning($"The record {key} could not be read again and is set aside as {aside}");
            }
        }
        m_refused = [];
    }

    /// <param name="untilStarted">It returns unless the next save starts.</param>
    private bool SetAside(bool untilStarted)
    {
        if (!HasRecords) return false;
        var name = $"{SaveFolderPrefix}-{clock.GetUtcNow().ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
        if (untilStarted)
        {
            SafeFile.Write(UnsentFile, pending.Pack());
            SafeFile.DeleteFolder(Fresh);
            SafeFile.Write(Path.Combine(Fresh, UNPLAYED_MARK), Path.GetFileName(name));
        }
        SafeFile.MoveFolder(SaveFolderPrefix, name);
        if (untilStarted) SafeFile.MoveFolder(Fresh, SaveFolderPrefix);
        Forget();
        Log.Warning($"The save was set aside as {name}");
        // By a wrong clock this one can look like the oldest
        var others = FoldersAside.Except([name]).Order(StringComparer.Ordinal);
        foreach (var old in others.SkipLast(KEPT_ASIDE - 1)) SafeFile.DeleteFolder(old);
        return true;
    }

    /// <summary>Brings a save back that was set aside. A mark lies in one of the two folders until it is there.</summary>
    private bool TryReturn(string name)
    {
        if (Array.Find(FoldersAside, folder => Path.GetFileName(folder) == name) is not { } played) return false;
        if (File.Exists(UnplayedMark))
        {
            SafeFile.DeleteFolder(Fresh);
            SafeFile.MoveFolder(SaveFolderPrefix, Fresh);
        }
        else SafeFile.DeleteFolder(SaveFolderPrefix);
        SafeFile.MoveFolder(played, SaveFolderPrefix);
        SafeFile.DeleteFolder(Fresh);
        Forget();
        TakeUnsentBack();
        return true;
    }

    private void TakeUnsentBack()
    {
        if (SafeFile.ReadText(UnsentFile) is not { } packed) return;
        pending.Load(packed);
        // Else it stays until the town stands, for the start after a kill
        if (device.Preferences.Save(Patience.Long)) SafeFile.Delete(UnsentFile);
    }

    /// <summary>What was not written or sent yet belonged to the save that has gone.</summary>
    private void Forget()
    {
        Files.Forget();
        pending.DeletePlayerPrefsPersistences();
    }
}
