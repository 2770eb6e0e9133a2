/*
 * Keeps the folder of story scenes up to date and tells the events service where it lies. Load
 * first throws away a folder with leftover archives or broken seals, then lets an ArchiveDownload
 * fetch what is needed. Its Unpacking callback feeds this step's Progress. After a success the new
 * path is published, and freshly downloaded scenes get a seal that the next run checks.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.LiveEvents;

namespace Brannock.Startup;

/// <summary>Downloads the stories, and unpacks their many small files in the background with a bar of its own.</summary>
public sealed class DownloadPlotPointsLoadingOperation : LoadingOperation
{
    private const string END_POINT_KEY = "plot_points_end_point";
    private const string CACHE_KEY = "plot_points_cache";

    [Inject] private Request m_requests = null!;
    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;

    public override string DisplayMessage => Text("loading_operation.download_plot_points", "Checking Plot Points");
    public override string FailTitle => Text("loading_operation.download_plot_points_failed.title", "Checking Plot Points");
    public override string FailDescription => Text("loading_operation.download_plot_points_failed.description",
        "There was an error checking the plot points. Please try again. If the error persists, contact the support.");
    public override bool HasOwnBar => true;
    /// <summary>
    /// Unpacking many small files can take long on a slow disk, so the step is not bound by a time
    /// limit.
    /// </summary>
    public override bool HasTimeout => false;

    public override IEnumerator Load(LoadingArguments args)
    {
        if (!HasArguments(args, END_POINT_KEY, LoadingArguments.CACHE_FOLDER_KEY, CACHE_KEY)) yield break;
        var folder = args.GetString(LoadingArguments.CACHE_FOLDER_KEY).Fill("plot_points");
        try
        {
            // A leftover zip or one damaged scene folder costs the whole folder: the update below
            // then starts from nothing. This has to come before the update, which would otherwise
            // work on the damaged files.
            if (m_cacheManager.HasAnyZip(folder) || HasDamagedScenes(folder)) m_cacheManager.DeleteDirectory(folder, deleteAll: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A locked or forbidden file ends the step here, before any download is tried.
            Fail(error.Message);
            yield break;
        }

        var download = new ArchiveDownload(
            m_requests, m_abGroupManager, m_cacheManager, folder, $"[{nameof(DownloadPlotPointsLoadingOperation)}")
        {
            Unpacking = value => Progress = value,
        };
        yield return download.Update(args.GetString(END_POINT_KEY), args.GetString(CACHE_KEY));
        if (download.Failure is { } failure)
        {
            Fail(failure);
            yield break;
        }
        download.RemoveOthers();
        m_eventsService.PlotPointsPath = m_cacheManager.MountFilePath(download.TagFolder);
        // Only a new download is sealed. Scenes that were there before have just passed the check
        // at the top of Load, and sealing follows unpacking because the seal must cover the
        // finished files.
        if (download.HasDownloaded) FolderSeal.Write(m_eventsService.PlotPointsPath);
        Succeed();
    }

    /// <summary>Checks the seals now: scenes are read only when needed, and a chapter can't end without its last one.</summary>
    private bool HasDamagedScenes(string folder) =>
        m_cacheManager.DirectoryExists(folder) && !Directory.GetDirectories(m_cacheManager.MountFilePath(folder)).All(FolderSeal.IsIntact);
}
