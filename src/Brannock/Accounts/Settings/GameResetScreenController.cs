using Brannock.Saves;
using Brannock.Store;
using Brannock.Ui;
using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>Starts over: sends the save, has the backend keep a snapshot, deletes the player, then wipes this device and quits.</summary>
public sealed class GameResetScreenController(
    SkelmirSDK skelmir, IPlayerAttributeService playerAttributeService, ScreenManager screenManager, IStoreManager storeManager,
    SaveGameListener saveGameListener, ProgressReset progressReset, StockDialogs dialogs, SignalBus signalBus)
{
    private const string SNAPSHOT_DESCRIPTION = "Back-up of player reset inside the game";

    /// <summary>False while a reset runs.</summary>
    public bool ResetGameProgressDone { get; private set; } = true;

    public void CreateSnapshot()
    {
        ResetGameProgressDone = false;
        saveGameListener.TryFlush();
        // A save that arrived after the deletion would be refused
        saveGameListener.IsSending = false;
        saveGameListener.SyncSaveProgress(
            _ => skelmir.SnapshotController.CreateSnapshot(SNAPSHOT_DESCRIPTION, _ => OnSnapshotSuccess(), OnGameResetProgressFailure),
            OnUploadFailure);
    }

    /// <summary>Without a player an earlier try has got as far as the deletion, and only its answer was lost.</summary>
    private void OnUploadFailure(SkelmirError error)
    {
        if (error.Message == nameof(ErrorCode.PLAYER_NOT_EXISTS)) OnPlayerDeleted();
        else OnGameResetProgressFailure(error);
    }

    private void OnSnapshotSuccess() => skelmir.Player.DeletePlayer(_ => OnPlayerDeleted(), OnGameResetProgressFailure);

    /// <summary>The player is gone, so the wipe follows whatever happens to the trunk's attribute.</summary>
    private void OnPlayerDeleted()
    {
        progressReset.WipeDevice();
        if (storeManager.TimedReward is not { } trunk) ClearLocal();
        else
            playerAttributeService.DeleteTimerTrunkAttribute(trunk.timedRewardData.id, ClearLocal, error =>
            {
                Log.Error($"The trunk's attribute outlives the reset: {error.Summary}");
                ClearLocal();
            });
    }

    private void ClearLocal()
    {
        ResetGameProgressDone = true;
        progressReset.WipeAndQuit();
    }

    private void OnGameResetProgressFailure(SkelmirError error)
    {
        Log.Error($"[GameResetScreen->OnGameResetProgressFailure] Message: {error.Summary}");
        ResetGameProgressDone = saveGameListener.IsSending = true;
        dialogs.Tell("screen.generic_event.game_reset.title", "screen.generic_event.game_reset.snapshot_fail_description");
        signalBus.Fire(new OnGameResetFailureSignal());
        screenManager.GetScreen<GameResetScreen>().Hide();
    }
}
