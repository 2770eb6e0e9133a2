/*
 * Requests the backend's time during loading and hands it to ServerTime. The answer arrives
 * through callbacks, while the coroutine waits until one of them has ended the step with Succeed
 * or Fail. The clock is set only from an answer that carries a time.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Asks the backend for the time and sets the game's clock by it.</summary>
public sealed class GetServerTimeLoadingOperation : LoadingOperation
{
    private const string SOURCE = "[GetServerTimeLoadingOperation.OnError]";

    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private ServerTime m_serverTime = null!;

    public override string DisplayMessage => Text("loading_operation.get_server_time", "Aiding the farmers");
    public override string FailTitle => Text("loading_operation.get_server_time.title", "Failed");
    public override string FailDescription => Text("loading_operation.get_server_time.description", "Failed to load server time");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_skelmir.TimeController.GetTime(response =>
        {
            if (response.Time == default)
            {
                // Saved with the year 1, everything would be overdue ever after
                Fail("The backend has told no time");
                return;
            }
            // Set before the step succeeds, so that whatever follows its success finds the clock
            // right.
            m_serverTime.Set(response.Time);
            Succeed();
        }, error =>
        {
            m_analyticsManager.SendCaughtError(error.Summary, SOURCE);
            Log.Error($"{SOURCE}: Error: {error.Summary}");
            Fail("");
        });
        // Each path through the callbacks must end in Succeed or Fail, or this would go on
        // waiting.
        yield return Wait.Until(() => IsDone);
    }
}
