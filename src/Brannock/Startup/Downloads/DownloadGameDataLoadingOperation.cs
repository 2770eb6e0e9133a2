/*
 * Brings the main game's data and then that of the events into the cache, one content after
 * another. Load runs a first GameDataDownload for the main game and ends the step if that fails.
 * LoadEventsGameData then drives a second one through the contents the events service lists, and
 * only logs what fails there. Both report through Failure and TagFolder, which are read after an
 * Update has run to its end. The events service is refreshed last, just before the step succeeds.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.LiveEvents;

namespace Brannock.Startup;

/// <summary>Downloads the game data. It fails without the main game's; an event that can't be had is left out.</summary>
public sealed class DownloadGameDataLoadingOperation : LoadingOperation
{
    private const string SOURCE = "DownloadGameDataLoadingOperation";

    [Inject] private Request m_requests = null!;
    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private ISettingsReader m_settings = null!;

    public override string DisplayMessage => Text("loading_operation.download_game_data", "Downloading Game Data");
    public override string FailTitle => Text("loading_operation.download_game_data_failed.title", "Failed to check game data");
    public override string FailDescription => Text("loading_operation.download_game_data_failed.description",
        "There was an error checking the game data. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        if (!HasArguments(args, GameDataDownload.END_POINT_KEY, LoadingArguments.CACHE_FOLDER_KEY, GameDataDownload.CACHE_KEY)) yield break;
        var mainGame = Download("game_data");
        yield return mainGame.Update(ContentIdentity.MAIN_GAME_CONTENT_ID);
        if (mainGame.Failure is { } failure)
        {
            Fail(failure);
            yield break;
        }
        // Reached only after the failure check, so a failed update leaves the method before
        // anything is cleaned up.
        mainGame.RemoveOthers();
        Log.Info($"[{SOURCE}.LoadMainGameData] Game Data path set as: {mainGame.TagFolder}");

        yield return LoadEventsGameData(Download(GameDataDownload.EVENT_KIND));
        // Must wait until the event downloads have ended, with or without failures, since they are
        // what it goes by.
        m_eventsService.RefreshPlayableEvents();
        Succeed();

        GameDataDownload Download(string kind) => new(m_requests, m_cacheManager, m_eventsService, m_abGroupManager, args, kind, SOURCE);
    }

    /// <summary>
    /// One download object serves the whole list, so Failure and TagFolder have to be read before
    /// the next Update. An empty list skips the loop.
    /// </summary>
    private IEnumerator LoadEventsGameData(GameDataDownload download)
    {
        const string Trace = $"[{SOURCE}].[LoadEventsGameData]";
        var contents = m_eventsService.GetContentsToDownload(m_settings);
        for (var i = 0; i < contents.Length; i++)
        {
            yield return download.Update(contents[i]);
            if (download.Failure is null) Log.Info($"{Trace}: Content {i} path set as: {download.TagFolder}");
            else
                Log.Error($"{Trace}: Failed to load data for event: {contents[i]}! "
                    + "Please check if the event exists and his game data was already built for the current bucket.");
        }
        // Stands after the loop because the object is shared: cleaning up belongs after the last
        // event, not between two.
        download.RemoveOthers();
    }
}
