/*
 * Leaves the choice between the save on this device and the backend's to PlayerPersistenceManager,
 * and waits until it calls back. The facts for that choice come out of LoadingArguments under the
 * keys of SkelmirLoginLoadingOperation, so the login step has to run first. When more than one
 * attempt is on record, the step gives up before it loads anything. Only on that path does it look
 * up whether a newer game wrote the save, which changes the title and the text of the failure.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Saves;

namespace Brannock.Startup;

/// <summary>Brings the backend's copy of the save to this device when it is needed. Nothing has read a save before.</summary>
public sealed class SkelmirLoadPlayerPersistenceLoadingOperation : LoadingOperation
{
    [Inject] private PlayerPersistenceManager m_playerPersistenceManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private LocalSaves m_saves = null!;

    private bool m_isNewer;

    public override string DisplayMessage => Text("loading_operation.skelmir_load_persistence", "05 VEVEZI - Varivor Urezi Startup ");
    public override string FailTitle => m_isNewer
        ? Text("loading.newer_save.title", "Your town is ahead")
        : Text("loading_operation.skelmir_load_persistence_failed.title", "Failed to game persistence.");
    public override string FailDescription => m_isNewer
        ? Text("loading.newer_save.description", "A newer version of the game has played this town. Please open that one, or update this one.")
        : Text("loading_operation.skelmir_load_persistence_failed.description",
            "There was an error while trying to load the game persistence. If the error persists, contact support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        if (m_playerPersistenceManager.GetLoadingAttempts() > 1)
        {
            // With the count set back, a later Load gets past this check and tries again.
            m_playerPersistenceManager.ResetLoadingAttempts();
            // Set before Fail, because FailTitle and FailDescription choose their words by it.
            m_isNewer = m_saves.IsOfNewerGame;
            Fail("[SkelmirLoadPlayerPersistenceLoadingOperation].[Load] Failed too many times loading player persistence.");
            yield break;
        }
        m_playerPersistenceManager.LoadGame(() =>
        {
            m_analyticsManager.SendPlayerDataEvent();
            Succeed();
        }, Fail,
            args.GetBool(SkelmirLoginLoadingOperation.EXISTS_LOCAL_SAVES), args.GetBool(SkelmirLoginLoadingOperation.EXISTS_SERVER_SAVES),
            args.GetBool(SkelmirLoginLoadingOperation.CHANGED_BY_ACP),
            args.GetString(SkelmirLoginLoadingOperation.LATEST_LOCAL_SAVED_DATE));
        yield return Wait.Until(() => IsDone);
    }
}
