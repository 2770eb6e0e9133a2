using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Skelmir.Models.Entities;
using Skelmir.SDK;

namespace Brannock.LiveEvents;

/// <summary>Fetches the calendar. It never fails: without an answer the game starts with the local editions alone.</summary>
public sealed class LoadPlayerEventsLoadingOperation : LoadingOperation
{
    /// <summary>Seconds. A silent backend keeps a request waiting for longer than the loading screen waits for a step.</summary>
    private const float PATIENCE = 10;

    [Inject] private Loop m_loop = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private ICorvanePlayerEventsService m_corvanePlayerEventsService = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private ContentIdentity m_identity = null!;

    public override float Progress => 0;
    public override string DisplayMessage => Text("loading_operation.download_player_events", "Checking Events Data");
    public override string FailTitle => Text("loading_operation.download_player_events_failed.title", "Failed to check events data");
    public override string FailDescription => Text("loading_operation.download_player_events_failed.description",
        "There was an error checking the events data. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_skelmir.EventController.GetStaticRangeEvents(response => Finish(response.Events), OnError);
        var deadline = m_loop.Time.RealNow + PATIENCE;
        while (!IsDone && m_loop.Time.RealNow < deadline) yield return null;
        if (!IsDone) OnError(new() { Message = "The calendar did not come in time." });
    }

    private void OnError(SkelmirError error)
    {
        if (IsDone) return;
        m_analyticsManager.SendCaughtError(error.Summary, "LoadPlayerEventsLoadingOperation.OnError");
        Finish([]);
        FailMessage = error.Summary;
    }

    private void Finish(List<Event>? editions)
    {
        if (IsDone) return;
        m_corvanePlayerEventsService.SetEvents(editions);
        // An event's records are kept under its edition: without one it can't go on
        if (m_corvanePlayerEventsService.GetCurrentEventEdition(m_identity.ContentToLoad) is null)
            m_identity.ContentToLoad = ContentIdentity.MAIN_GAME_CONTENT_ID;
        Succeed();
    }
}
