/*
 * Logs in with the device's language and turns the answer into facts for later steps, kept in
 * LoadingArguments: whether each side has a save, whether the backend marks the local one as
 * outdated, and when each was written. An earlier wipe must be finished and an interrupted start
 * resumed before the request goes out, since OnLogin looks at the local saves afterwards. The step
 * doesn't choose between the saves; SkelmirLoadPlayerPersistenceLoadingOperation passes the facts
 * on to the code that does.
 */
using System.Collections;
using System.Globalization;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Saves;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Startup;

/// <summary>Logs the player in, and finds out who has saved last: this device or the backend.</summary>
public sealed class SkelmirLoginLoadingOperation : LoadingOperation
{
    public const string EXISTS_LOCAL_SAVES = "exists_local_saves", EXISTS_SERVER_SAVES = "exists_server_saves";
    public const string CHANGED_BY_ACP = "changed_by_acp";
    public const string LATEST_LOCAL_SAVED_DATE = "latest_local_saved_date", LATEST_SERVER_SAVED_DATE = "latest_server_saved_date";

    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private SystemLanguage m_language = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private HelpshiftBrannock m_helpshiftBrannock = null!;
    [Inject] private PlayerManager m_playerManager = null!;
    [Inject] private LocalSaves m_saves = null!;
    [Inject] private SaveWipe m_wipe = null!;
    [Inject] private TimeProvider m_clock = null!;

    public override string DisplayMessage => Text("loading_operation.skelmir_login", "04 PPLX - Power Parity Fintech.");
    public override string FailTitle => Text("loading_operation.skelmir_login_failed.title", "Failed to login.");
    public override string FailDescription => Text("loading_operation.skelmir_login_failed.description",
        "There was an error while trying to login. If the error persists, contact support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        // While a discarded save can't be cleared away, no login is tried, because OnLogin could
        // still count it as a local save.
        if (!m_wipe.TryFinishEarlierOne())
        {
            Fail("The save that was discarded is still in the way");
            yield break;
        }
        m_saves.ResumeKilledStart();
        m_skelmir.Player.LoginPlayer(response =>
        {
            // The work on saves can meet a file that can't be read or written. That comes up
            // inside the callback, not in Load, so it is turned into a failed step here; otherwise
            // IsDone would stay false.
            try
            {
                if (response.Player is { } player) OnLogin(player, args);
                else Fail("The backend has logged nobody in");
            }
            catch (Exception closed) when (closed is IOException or UnauthorizedAccessException)
            {
                Fail(closed.Message);
            }
        }, error =>
        {
            Fail(error.Summary);
            m_analyticsManager.SendCaughtError(FailMessage, "SkelmirLoginLoadingOperation.OnLoginPlayerFailure");
        }, new Player { Language = m_language.Name }, deviceModel: null);
        yield return Wait.Until(() => IsDone);
    }

    private void OnLogin(Player player, LoadingArguments args)
    {
        m_playerManager.RemoveLeftovers(player, m_clock.GetUtcNow().UtcDateTime);
        var localSave = m_saves.LatestSave;
        // DateTime.MinValue is the default of the type, and stands for a player whose save the
        // backend doesn't have.
        var hasServerSave = player.LastSaveGame != DateTime.MinValue;
        args.SetBool(EXISTS_LOCAL_SAVES, m_saves.HasRecords);
        args.SetBool(EXISTS_SERVER_SAVES, hasServerSave);
        args.SetBool(CHANGED_BY_ACP, player.IsLocalPersistenceOutdated);
        args.SetString(LATEST_LOCAL_SAVED_DATE, localSave ?? "");
        // The invariant culture keeps the number's form the same whatever region the computer is
        // set to.
        args.SetString(LATEST_SERVER_SAVED_DATE, TimerUtil.ToTimestamp(player.LastSaveGame).ToString(CultureInfo.InvariantCulture));
        // One missing side is enough, so a known player on a new device is counted too: the
        // backend has a save there, and localSave is null.
        if (!hasServerSave || localSave is null)
            m_analyticsManager.SendWexmoorInstallEvent();
        m_helpshiftBrannock.Login();
        Succeed();
    }
}
