/*
 * Marks timed trunks as opened at the backend, through the SDK's player attributes, with the trunk
 * id as key and a lifetime in seconds. A null or empty id is logged and never sent. Answers arrive
 * through callbacks, and nothing is remembered here between calls. Failures are handled by call: a
 * save logs and reports them, a query reports them and shows a dialog, a delete hands them to its
 * caller.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Ui;
using Skelmir.SDK;

namespace Brannock.Saves;

/// <summary>What the backend remembers of a player for a while: which timed trunks were opened.</summary>
public interface IPlayerAttributeService
{
    /// <param name="timeToLive">In seconds.</param>
    void SaveTimerTrunkAttribute(string timerTrunkId, long timeToLive);
    /// <summary>Without an answer a dialog is shown instead.</summary>
    void HasTimerTrunkAttribute(string timerTrunkId, Action<bool>? onSuccess);
    void DeleteTimerTrunkAttribute(string timerTrunkId, Action? onSuccess, Action<SkelmirError>? onFailure);
}

public sealed class PlayerAttributeService(
    SkelmirSDK skelmir, ScreenManager screenManager, IAnalyticsManager analyticsManager) : IPlayerAttributeService
{
    public void SaveTimerTrunkAttribute(string timerTrunkId, long timeToLive)
    {
        if (IsMissing(timerTrunkId, nameof(SaveTimerTrunkAttribute))) return;
        skelmir.PlayerAttribute.SavePlayerAttribute(timerTrunkId, timeToLive, null, error =>
        {
            Log.Error($"PlayerAttributeService Error: {error.Summary}");
            Report(error, "OnError");
        });
    }

    public void HasTimerTrunkAttribute(string timerTrunkId, Action<bool>? onSuccess)
    {
        // A missing id is answered with false before this method returns. After a backend error
        // onSuccess doesn't run at all, so a caller must not count on an answer.
        if (IsMissing(timerTrunkId, nameof(HasTimerTrunkAttribute))) onSuccess?.Invoke(false);
        else skelmir.PlayerAttribute.HasPlayerAttribute(
            timerTrunkId, response => onSuccess?.Invoke(response.HasTimedAttribute), WaitAndShowErrorScreen);
    }

    public void DeleteTimerTrunkAttribute(string timerTrunkId, Action? onSuccess, Action<SkelmirError>? onFailure)
    {
        // Without an id there is nothing to delete, which counts as success; onFailure hears only
        // of the backend's errors.
        if (IsMissing(timerTrunkId, nameof(DeleteTimerTrunkAttribute))) onSuccess?.Invoke();
        else skelmir.PlayerAttribute.DeletePlayerAttribute(timerTrunkId, _ => onSuccess?.Invoke(), onFailure);
    }

    private static bool IsMissing(string timerTrunkId, string operation)
    {
        if (!string.IsNullOrEmpty(timerTrunkId)) return false;
        Log.Error($"{operation}: Timed Gacha Id is null or empty.");
        return true;
    }

    private void WaitAndShowErrorScreen(SkelmirError error)
    {
        Report(error, nameof(WaitAndShowErrorScreen));
        // The dialog opens only once the processing screen has gone; the report doesn't wait for
        // that.
        if (screenManager.IsShown<ProcessingScreen>()) Coroutiner.WaitUntil(() => !screenManager.IsShown<ProcessingScreen>(), OpenPopUp);
        else OpenPopUp();
    }

    private void OpenPopUp() => screenManager.Ask(
        new(null, null, "screen.generic.timed_gacha_title", "screen.generic.timed_gacha_description"));

    /// <summary>
    /// A failed save, for example, is reported under "PlayerAttributeService.OnError".
    /// </summary>
    private void Report(SkelmirError error, string operation) =>
        analyticsManager.SendCaughtError(error.Summary, $"PlayerAttributeService.{operation}");
}
