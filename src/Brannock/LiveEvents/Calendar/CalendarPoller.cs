using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Skelmir.Models.Entities;
using Skelmir.SDK;

namespace Brannock.LiveEvents;

/// <summary>Fetches the calendar again and again while the main game runs, and then the contents that it names.</summary>
public sealed class CalendarPoller(
    SkelmirSDK skelmir, ICorvanePlayerEventsService eventsService, ISettingsReader settingsReader, IAnalyticsManager analyticsManager,
    Request requests, ICacheManager cacheManager, IABGroupManager abGroupManager, LoadingSettings loadingSettings,
    IPreferences preferences, Loop loop) : IDisposable
{
    private const string TIME_TO_CHECK_FOR_NEW_EVENTS_KEY = "time_to_check_for_new_events";
    private const int DEFAULT_INTERVAL = 240;

    private readonly int m_serverVerificationTime = settingsReader.Get(TIME_TO_CHECK_FOR_NEW_EVENTS_KEY, DEFAULT_INTERVAL);
    private double m_nextPoll;
    private bool m_isAsking, m_isDisposed;
    private Routine? m_pass;

    /// <summary>The calendar was replaced and its contents are up to date.</summary>
    public event Action? Updated;

    public bool IsChecking => m_isAsking || m_pass is { IsDone: false };

    public void RestartCountdown() => m_nextPoll = loop.Time.RealNow + m_serverVerificationTime;

    /// <summary>The countdown is in real time, so the first tick after a long pause polls.</summary>
    public void Tick()
    {
        if (loop.Time.RealNow >= m_nextPoll) Poll();
    }

    /// <summary>Does nothing while a poll or its downloads are under way.</summary>
    public void Poll()
    {
        if (IsChecking) return;
        m_isAsking = true;
        skelmir.EventController.GetStaticRangeEvents(response => OnCalendar(response.Events), OnError);
    }

    public void Dispose() => m_isDisposed = true;

    private void OnCalendar(List<Event>? editions)
    {
        if (m_isDisposed) return;
        m_isAsking = false;
        RestartCountdown();
        eventsService.SetEvents(editions);
        m_pass = Coroutiner.DoCoroutine(DownloadEventData());
    }

    private void OnError(SkelmirError error)
    {
        if (m_isDisposed) return;
        m_isAsking = false;
        RestartCountdown();
        Log.Error($"[ContentEventManager]-> Failed to get player events. Message: {error.Summary}");
        analyticsManager.SendCaughtError(error.Summary, "ContentEventManager.OnError");
    }

    /// <summary>A content that fails is skipped, and keeps the version that it has.</summary>
    private IEnumerator DownloadEventData()
    {
        var download = new GameDataDownload(
            requests, cacheManager, eventsService, abGroupManager, MakeArguments(),
            GameDataDownload.EVENT_KIND, nameof(ContentEventManager));
        foreach (var contentId in eventsService.GetContentsToDownload(settingsReader))
        {
            yield return download.Update(contentId);
            if (download.Failure is { } failure) Log.Error($"[ContentEventManager][CheckAndDownloadEventData]: {contentId}: {failure}");
        }
        download.RemoveOthers();
        RestartCountdown();
        Updated?.Invoke();
    }

    /// <summary>The bucket is the one that the start has chosen.</summary>
    private LoadingArguments MakeArguments()
    {
        var arguments = loadingSettings.MountArgs();
        var bucket = preferences.GetString(PlayerPrefsUtility.CONTENT_BUCKET_KEY, PlayerPrefsUtility.DEFAULT_CONTENT_BUCKET);
        arguments.SetString(PlayerPrefsUtility.CONTENT_BUCKET_KEY, bucket);
        arguments.Refresh();
        return arguments;
    }
}
