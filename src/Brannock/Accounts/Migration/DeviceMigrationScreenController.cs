using Brannock.App;
using Brannock.Saves;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <param name="UserID">The identity that belongs to the other save; null when both saves are one player's.</param>
public sealed record SaveConflict(SavedGameData CloudSavedGame, string? UserID, SocialMediaPlatform Platform, Action? OnComplete);

/// <summary>Tells the backend which of two saves stays.</summary>
public sealed class DeviceMigrationScreenController(
    SaveConflict conflict, SkelmirSDK skelmir, Device device, PlayerPersistenceManager persistenceManager, AttributeRules attributeRules,
    LocalSaves saves, SaveGameListener saveGameListener, ProgressReset progressReset, ScreenManager screenManager, StockDialogs dialogs)
    : IScreenController
{
    private const float READING_TIME = 1.4f, LONGEST_WAIT = 240;
    private const string SNAPSHOT_DESCRIPTION = "Back-up of a save that another device has replaced";
    private static readonly string[] s_attributes = [SavedGameData.STAGE, SavedGameData.HARD_CURRENCY, SavedGameData.SOFT_CURRENCY];

    /// <summary>Before this question: the town goes on, and would seem to be played just now.</summary>
    private readonly DateTime m_lastPlayed = persistenceManager.LastPlayed;

    public SavedGameData CloudSavedGame => conflict.CloudSavedGame;
    public SavedGameData DeviceSavedGame => new(skelmir.Player.Player, LocalAttributes) { LastPlayed = m_lastPlayed };
    public bool IsSocialMediaConflict => !string.IsNullOrEmpty(conflict.UserID);
    public bool IsResolved { get; private set; }

    private AttributeItem[] LocalAttributes => [.. s_attributes.Select(attributeRules.GetAttributeItem).OfType<AttributeItem>()];
    private PersistenceItem[] LocalRecords =>
        [.. saves.FindKeys("").Where(RecordList.IsRecord).Select(key => new PersistenceItem(key, saves.Read(key)))];

    /// <param name="overrideLocalPlayer">The cloud's save stays.</param>
    public void ResolveConflict(bool overrideLocalPlayer, Action onSuccess, Action onFailure)
    {
        // Nothing of this device may reach the other save while the backend decides
        saveGameListener.IsSending = false;
        var processing = screenManager.GetScreen<ProcessingScreen>();
        if (IsSocialMediaConflict)
        {
            processing.Show(new(LONGEST_WAIT, "screen.in_game_loading.migrating"), sortingLayerName: StockDialogs.POPUP_LAYER);
            skelmir.DevicesController.MigrateDevice(
                device.Id, conflict.UserID, conflict.Platform, overrideLocalPlayer, _ => Succeed(), Fail);
        }
        // The backend is told nothing: a device that counts as up to date before its wipe would overwrite the chosen save
        else if (overrideLocalPlayer) skelmir.SyncController.Get(_ => Succeed(), Fail);
        else skelmir.SnapshotController.CreateSnapshot(SNAPSHOT_DESCRIPTION, _ => ReplaceCloudSave(Succeed, Fail), Fail);

        void Succeed()
        {
            IsResolved = true;
            if (overrideLocalPlayer) ClearLocalPersistence();
            else saveGameListener.IsSending = true;
            End("floating_text.migrate_device_success", conflict.OnComplete + onSuccess);
        }

        void Fail(SkelmirError error)
        {
            saveGameListener.IsSending = true;
            End("floating_text.migrate_device_failed", onFailure);
        }

        void End(string textKey, Action? next)
        {
            processing.Hide();
            dialogs.Float(textKey);
            Coroutiner.WaitForSeconds(next, READING_TIME);
        }
    }

    public void FlushDeviceSave() => saveGameListener.TryFlush();

    public void ClearLocalPersistence() => progressReset.WipeDevice();

    /// <summary>Sends the whole save and deletes the rest: with the changes alone, the two towns would mix.</summary>
    private void ReplaceCloudSave(Action onSuccess, Action<SkelmirError> onFailure) => skelmir.SyncController.Get(served =>
    {
        FlushDeviceSave();
        var own = LocalRecords;
        PersistenceItem[] rest = [.. served.Persistences.ExceptBy(own.Select(static item => item.Key), static item => item.Key)];
        persistenceManager.SyncSaveProgress(own, LocalAttributes, _ => DeleteFromCloud(rest, onSuccess), onFailure, forceSave: true);
    }, onFailure);

    /// <summary>The other town is overwritten by now, so a failure can't undo the choice. The next start deletes what is left.</summary>
    private void DeleteFromCloud(PersistenceItem[] items, Action onFinished)
    {
        if (items.Length == 0) onFinished();
        else skelmir.PlayerPersistence.DeletePlayerPersistence(_ => onFinished(), _ => onFinished(), items);
    }
}
