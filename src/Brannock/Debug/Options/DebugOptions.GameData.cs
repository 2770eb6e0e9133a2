/*
 * Deletes, reloads, saves and snapshots the player's data. Backend calls answer in callbacks, so
 * Reset and ClearServer hide the panel at once and finish only when the deletion has been
 * answered. SnapshotId links the two snapshot actions: CreateSnapshot writes it and LoadSnapshot
 * reads it. A loaded snapshot takes effect through StartFromSnapshot, which gives up the local
 * progress and reloads.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Saves;
using Brannock.Startup;
using Brannock.Store;
using Brannock.Story;
using Skelmir.SDK;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>The names are what the backend calls the environment of a snapshot.</summary>
    public enum Environment { dev, staging, live }

    /// <summary>Deletes the player on the backend and on this device, and quits.</summary>
    [Option(GAME_DATA, Needs = typeof(ProgressReset))]
    public void Reset()
    {
        // Fetched before the request, since the callback runs later: if ClearLocal then finds no
        // ProgressReset, it falls back on this one.
        var (reset, attributes) = (Get<ProgressReset>(), Get<IPlayerAttributeService>());
        var trunkId = Get<IStoreManager>().TimedReward?.staticDataId;
        Get<PlayerManager>().DeletePlayer(_ =>
        {
            // With a timed reward, its attribute is deleted first and the local wipe waits for
            // that to succeed; an error there is only logged. Without one, the wipe follows
            // directly.
            if (trunkId is null) ClearLocal(reset);
            else attributes.DeleteTimerTrunkAttribute(trunkId, () => ClearLocal(reset), OnRequestError);
        }, null);
        HidePanel();
    }

    [Option(GAME_DATA, Needs = typeof(IRunningContent))]
    public void Reload()
    {
        Get<IRunningContent>().Reload();
        HidePanel();
    }

    [Option(GAME_DATA)]
    public void ClearCache()
    {
        Get<ICacheManager>().TryClearDirectory("");
        HidePanel();
    }

    [Option(GAME_DATA, Needs = typeof(TutorialPointer))]
    public void SkipTutorial()
    {
        // Only switches the pointer's node off; no tutorial progress is written here.
        // CompleteAllGoals ends with this call too.
        Get<TutorialPointer>().Node.SetActive(false);
        HidePanel();
    }

    /// <summary>Deletes the player on the backend only, and quits.</summary>
    [Option(GAME_DATA, Needs = typeof(SaveGameListener))]
    public void ClearServer()
    {
        var saveGameListener = Get<SaveGameListener>();
        Get<PlayerManager>().DeletePlayer(_ =>
        {
            // Nobody is there to get the last save
            saveGameListener.IsSending = false;
            Quit();
        }, null);
        HidePanel();
    }

    [Option(GAME_DATA, Needs = typeof(SaveGameListener))]
    public void ClearSocialIDs() => Skelmir.SocialMediasController.GetPlayerMedias(response =>
    {
        // A null list counts as empty. Each disconnection has its own error callback, so one that
        // fails is logged without stopping the others.
        foreach (var media in response.Medias ?? [])
            Skelmir.SocialMediasController.Disconnect(media.Id, media.Platform, null, static error =>
                Log.Error($"[DebugOptions].[OnDisconnectError] Error disconnecting player media:{error.Summary}"));
    }, static error => Log.Error($"[DebugOptions].[OnGetPlayerMediasError] Error getting player medias:{error.Summary}"));

    [Option(GAME_DATA, Needs = typeof(SaveGameListener))]
    public void SavePersistence() => Get<SaveGameListener>().ForceSyncSaveProgress(null);

    /// <summary>
    /// The change is announced because the value is also set from CreateSnapshot's callback, not
    /// just by whoever edits the option.
    /// </summary>
    [Option(SNAPSHOT)]
    public int SnapshotId
    {
        get;
        set
        {
            field = value;
            OnPropertyChanged();
        }
    }

    [Option(SNAPSHOT)]
    public Environment SnapshotAPI { get; set; }

    /// <summary>
    /// The save is synced first, so that the snapshot is asked for only after the current progress
    /// has been sent. The returned key must be a whole number, as int.Parse throws on anything
    /// else.
    /// </summary>
    [Option(SNAPSHOT, Needs = typeof(SaveGameListener))]
    public void CreateSnapshot() => Get<SaveGameListener>().ForceSyncSaveProgress(_ => Skelmir.SnapshotController.CreateSnapshot(
        "", response => SnapshotId = int.Parse(response.SnapshotKey!, CultureInfo.InvariantCulture), OnRequestError));

    [Option(SNAPSHOT, Needs = typeof(SaveGameListener))]
    public void LoadSnapshot() => Skelmir.SnapshotController.LoadSnapshot(SnapshotId, SnapshotAPI.ToString(), response =>
    {
        if (response.IsLoaded) StartFromSnapshot();
        else Log.Error("[LoadSnapshot]: fail");
    }, OnRequestError);

    private static void OnRequestError(SkelmirError error) => Log.Error($"[Request]: Error: {error.Summary}");

    /// <summary>The backend has marked this device's save as outdated, so the next start takes the snapshot in any case.</summary>
    private void StartFromSnapshot()
    {
        if (Find<IRunningContent>() is not { } content) return;
        // Saving stops and pending changes are dropped before the reload, so that progress from
        // before the snapshot is not written over it. The main game is then named as the content
        // to load, even if an event was being played.
        content.StopSaving();
        Get<SaveGameListener>().ClearChanges();
        Get<ContentIdentity>().ContentToLoad = ContentIdentity.MAIN_GAME_CONTENT_ID;
        Reload();
    }

    /// <summary>Another town may have started while the backend was asked.</summary>
    private void ClearLocal(ProgressReset reset) => (Find<ProgressReset>() ?? reset).WipeAndQuit();
}
