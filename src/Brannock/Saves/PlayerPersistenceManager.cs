using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Files;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Saves;

/// <summary>The backend's copy of the save: fetched when a start needs it, changed while the game is played.</summary>
public sealed class PlayerPersistenceManager(
    SkelmirSDK skelmir, LocalSaves saves, PendingSaves pendingSaves, AttributeRules attributes, SaveRefusals refusals,
    Lazy<IAnalyticsManager> analyticsManager, IPreferences preferences, Device device)
{
    public const string FIRST_SESSION_KEY = "isFirstSession";
    private const string LOCAL_PERSISTENCE_KEY = "local_persistence_broken";

    private bool m_isKnownToBeMissing, m_areUnsentRefused;
    private DateTime m_latestLocalSave;
    /// <summary>The account's own town, while this device still has the one of another account.</summary>
    private ConnectMediaDuplicatedSocialIdError? m_otherTown;

    /// <summary>When the town of this device was last played: before this start, or when it was last sent.</summary>
    public DateTime LastPlayed => m_otherTown is null && skelmir.SyncController.Player is { } player
        && player.LastSaveDeviceId == device.Id && player.LastSaveGame > m_latestLocalSave ? player.LastSaveGame : m_latestLocalSave;

    /// <summary>Starts that failed in a row.</summary>
    public int GetLoadingAttempts() => preferences.GetInt(LOCAL_PERSISTENCE_KEY);

    public void IncrementLoadingAttempts() => preferences.SetInt(LOCAL_PERSISTENCE_KEY, GetLoadingAttempts() + 1);

    public void ResetLoadingAttempts() => preferences.Delete(LOCAL_PERSISTENCE_KEY);

    /// <summary>The save of this device stays, unless there is none or the support desk has changed the player's.</summary>
    /// <param name="latestLocalSave">The stamp of this device's last save, if there is one.</param>
    public void LoadGame(
        Action onLoadSuccess, Action<string> onLoadFailed, bool existsLocalSaves, bool existsServerSaves, bool changedByAcp,
        string latestLocalSave = "")
    {
        var isStamp = long.TryParse(latestLocalSave, CultureInfo.InvariantCulture, out var stamp);
        m_latestLocalSave = isStamp ? TimerUtil.ToDateTime(stamp) : DateTime.MinValue;
        if (existsLocalSaves || !existsServerSaves) Fetch();
        else TakeOver(Fetch, onLoadFailed);

        void Fetch() => skelmir.SyncController.Get(response =>
        {
            // An empty answer would wipe the progress, soon on the server too: it counts only when it comes twice
            var takesServerSave = changedByAcp || !existsLocalSaves && existsServerSaves;
            var isMissing = takesServerSave && response.Persistences.Length == 0;
            if (isMissing && !m_isKnownToBeMissing)
            {
                m_isKnownToBeMissing = true;
                onLoadFailed("The backend has a save and has sent nothing of it");
                return;
            }
            m_isKnownToBeMissing = false;
            var hasTwoTowns = existsLocalSaves && !takesServerSave && response.Persistences.Length > 0
                && IsOfAnotherAccount(response.Player);
            m_otherTown = hasTwoTowns ? new(response.Player, response.Attributes) : null;
            if (!hasTwoTowns) NoteAccount(response.Player);
            if (response.Player?.PlayerId is { } playerId) analyticsManager.Value.SetUserId(playerId);
            attributes.Set(response.AttributesConfigs);
            preferences.SetBool(FIRST_SESSION_KEY, response.Persistences.Length == 0);
            try
            {
                if (takesServerSave) saves.Replace(response.Persistences);
                // A record of the other town must not get into this one
                else saves.Reconcile(hasTwoTowns || IsOfAnotherDevice(response.Player) ? [] : response.Persistences);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error("The save can't be written", e);
                onLoadFailed(e.Message);
                return;
            }
            if (hasTwoTowns) onLoadSuccess();
            else if (takesServerSave && existsLocalSaves) Confirm(onLoadSuccess, onLoadFailed);
            else SendNumbers(onLoadSuccess);
        }, error =>
        {
            Report(error, "OnSyncGetFailed");
            onLoadFailed(error.Summary);
        });
    }

    private bool IsOfAnotherAccount(Player? player) =>
        preferences.GetPlayerUniqueIdentifier() is { Length: > 0 } owner && owner != player?.PlayerId;

    /// <summary>The account's town was last played elsewhere: this device is behind.</summary>
    private bool IsOfAnotherDevice(Player? player) => player?.LastSaveDeviceId is { Length: > 0 } latest && latest != device.Id;

    /// <summary>The town of this device belongs to that account.</summary>
    private void NoteAccount(Player? player)
    {
        m_otherTown = null;
        if (player?.PlayerId is not { } playerId) return;
        preferences.SetPlayerUniqueIdentifier(playerId);
        preferences.SetString(Device.ID_KEY, device.Id);
    }

    /// <summary>
    /// This device goes on with the backend's copy. It says so before it fetches that: whatever another device saves from then on
    /// is refused there, or the two towns would mix. Changes that have outlived the save of this device go into the copy, unless
    /// another device has saved since.
    /// </summary>
    private void TakeOver(Action onSuccess, Action<string> onFailed)
    {
        var unsent = pendingSaves.GetPlayerPrefsPersistences();
        foreach (var (key, text) in unsent.ToArray())
            if (text != PendingSaves.DELETED && !RecordCheck.IsSound(text)) unsent.Remove(key);
        if (unsent.Count == 0 || IsOfAnotherAccount(skelmir.SyncController.Player))
        {
            Confirm(onSuccess, onFailed);
            return;
        }
        Send(unsent, _ => onSuccess(), error =>
        {
            // A refusal for another reason may pass, but must not keep the player out for ever
            if (!SaveRefusals.IsOutdated(error) && (error.IsUnanswered || !m_areUnsentRefused))
            {
                m_areUnsentRefused = !error.IsUnanswered;
                onFailed(error.Summary);
                return;
            }
            // Once the backend takes this device for the latest they would count as newer
            pendingSaves.DeletePlayerPrefsPersistences();
            if (preferences.Save(Patience.Long)) Confirm(onSuccess, onFailed);
            else onFailed("The changes of a save that has gone can't be dropped");
        });
    }

    /// <summary>This device goes on with the backend's copy. Until it says so, its own changes count as outdated.</summary>
    private void Confirm(Action onSuccess, Action<string> onFailed) =>
        skelmir.SyncController.Save(
            skelmir.SyncController.Player, [], [], _ => onSuccess(), error => onFailed(error.Summary), forceSave: true);

    /// <summary>
    /// Numbers that an earlier run could not send decide a place in a leaderboard, which the town may ask for at once. The records
    /// wait for the town.
    /// </summary>
    private void SendNumbers(Action onFinished)
    {
        if (pendingSaves.Attributes.Length == 0) onFinished();
        else Send([], _ =>
        {
            pendingSaves.Attributes = [];
            onFinished();
        }, _ => onFinished());
    }

    /// <summary>All that waits on this device, when there is no town to send it.</summary>
    public void SendPending(Action onAnswered)
    {
        var unsent = pendingSaves.GetPlayerPrefsPersistences();
        var account = skelmir.SyncController.Player;
        if (account is null || IsOfAnotherAccount(account) || unsent.Count + pendingSaves.Attributes.Length == 0) onAnswered();
        else Send(unsent, _ =>
        {
            pendingSaves.DeletePlayerPrefsPersistences();
            onAnswered();
        }, _ => onAnswered());
    }

    /// <summary>
    /// Sends the items, then the deletions among them: only the first is refused when this device is behind. While the account has
    /// another town, the player is asked instead, and only a forced save replaces that.
    /// </summary>
    public void SyncSaveProgress(
        PersistenceItem[] persistences, AttributeItem[] playerAttributes, Action<SyncSaveProgress.Response>? callback,
        Action<SkelmirError>? onFailure, bool forceSave = false)
    {
        if (m_otherTown is { } other && !forceSave)
        {
            onFailure?.Invoke(new() { Message = nameof(ErrorCode.OUTDATED_DEVICE) });
            refusals.AskWhichStays(other);
            return;
        }
        Send(persistences, playerAttributes, response =>
        {
            if (forceSave) NoteAccount(response.Player);
            callback?.Invoke(response);
        }, error =>
        {
            onFailure?.Invoke(error);
            Report(error, "OnSyncSaveProgressFailed");
            refusals.Show(error);
        }, forceSave);
    }

    private void Send(OrderedDictionary<string, string> unsent, Action<SyncSaveProgress.Response> onSaved, Action<SkelmirError> onRefused)
    {
        var derived = unsent.Select(record => attributes.DeriveFrom(record.Key, record.Value)).OfType<AttributeItem>();
        Send([.. unsent.Select(static record => new PersistenceItem(record.Key, record.Value))], [.. derived, .. pendingSaves.Attributes],
            onSaved, onRefused, forceSave: false);
    }

    private void Send(
        PersistenceItem[] persistences, AttributeItem[] playerAttributes, Action<SyncSaveProgress.Response>? onSaved,
        Action<SkelmirError> onRefused, bool forceSave)
    {
        var deleted = Array.FindAll(persistences, static item => item.Value == PendingSaves.DELETED);
        var written = Array.FindAll(persistences, static item => item.Value != PendingSaves.DELETED);
        skelmir.SyncController.Save(skelmir.SyncController.Player, written, playerAttributes, response =>
        {
            if (deleted.Length == 0) onSaved?.Invoke(response);
            else skelmir.PlayerPersistence.DeletePlayerPersistence(_ => onSaved?.Invoke(response), onRefused, deleted);
        }, onRefused, forceSave);
    }

    /// <summary>Has the backend forget an edition's records, and then this device.</summary>
    public void DeleteEventPersistenceFiles(string contentId, int uniqueId)
    {
        var keys = saves.FindKeys(string.Create(CultureInfo.InvariantCulture, $"{contentId}_{uniqueId}_"));
        skelmir.PlayerPersistence.DeletePlayerPersistence(
            _ => saves.Delete(keys), error => Report(error, nameof(DeleteEventPersistenceFiles)),
            [.. keys.Select(static key => new PersistenceItem(key, ""))]);
    }

    private void Report(SkelmirError error, string operation) =>
        analyticsManager.Value.SendCaughtError(error.Summary, $"PlayerPersistenceManager.{operation}");
}
