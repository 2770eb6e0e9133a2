/*
 * Starts a group of loading steps and deals with its end. InitializerLoad shows the loading screen
 * where it is wanted, waits for the group and stops there on success. After a failure it either
 * reloads the loading scene, if the cache manager could leave a closed folder, or shows a popup
 * with the likeliest cause. The popup's button leads to the group's own callback or back through
 * RetryDownload, which runs the whole coroutine again.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.Files;
using Brannock.Ui;

namespace Brannock.Startup;

/// <summary>Runs the group of its scene, and again when the player retries.</summary>
public sealed class LoadingInitializer : Component
{
    /// <summary>
    /// 16 &lt;&lt; 20 is 16,777,216 bytes, or 16 MB. The disk counts as full when FolderCheck finds
    /// no room for that much.
    /// </summary>
    private const long LARGEST_DOWNLOAD = 16 << 20;

    [Inject] private ILoadingManager m_loadingManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IBenchmarkManager m_benchmarkManager = null!;
    [Inject] private LoadingScreen m_loadingScreen = null!;
    [Inject] private LoadingScreenController.Factory m_loadingScreenControllerFactory = null!;
    [Inject] private Device m_device = null!;
    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private PackageRenewal m_packageRenewal = null!;
    [Inject] private ProgramState m_program = null!;
    [Inject(Optional = true)] private LoadingScreenPopupController.Factory? m_retryScreenControllerFactory = null;
    [Inject(Optional = true)] private LoadingScreenPopup? m_retryScreen = null;

    /// <summary>The game scene runs its own group, without the loading screen.</summary>
    public bool UseGameGroup { get; set; }

    /// <summary>
    /// Used for logs and the benchmark key only; the groups themselves are named in lower case.
    /// </summary>
    private string SceneName => UseGameGroup ? "Game" : "Loading";

    protected override void Start() => Coroutiner.DoCoroutine(InitializerLoad());

    protected override void OnDestroy() => PrintStopwatch();

    public void RetryDownload() => Coroutiner.DoCoroutine(InitializerLoad());

    public void QuitGame() => m_program.RequestQuit();

    private IEnumerator InitializerLoad()
    {
        var group = m_loadingManager.Load(UseGameGroup ? "game" : "loading");
        if (!UseGameGroup)
            m_loadingScreen.Show(m_loadingScreenControllerFactory.Create(new(m_loadingScreen.State, group)), hasProgress: true);
        yield return Wait.Until(() => group.IsDone);
        PrintStopwatch();
        if (group.IsSuccess) yield break;
        Log.Error($"Loading of group {SceneName} Scene finished with error! Message: {group.FailMessage}");
        // The town goes on without what has failed
        if (m_retryScreen is null) yield break;
        // Asked first because a full disk rules out the way round below: thanks to the short
        // circuit, TryLeaveClosed isn't even called then.
        var isFull = FolderCheck.IsFull(m_device.Folder, LARGEST_DOWNLOAD);
        if (!isFull && m_cacheManager.TryLeaveClosed())
        {
            // Must be requested before the scene is loaded again, as this coroutine ends right
            // after and the new scene begins its own run.
            m_packageRenewal.Request();
            m_loadingScreen.ShowScreenAndLoadScene(m_loadingScreen.State, SceneNames.LOADING);
            yield break;
        }
        // The first cause that applies wins: full disk, closed folder, damaged program file, and
        // last the failed step's own texts.
        var (title, description) = isFull
            ? (m_i18N.GetOrDefault("loading.disk_full.title", "Your disk is full"),
                m_i18N.GetOrDefault("loading.disk_full.description", "Please make some room and try again."))
            : FindCause() ?? (group.FailTitle, group.FailDescription);
        // The factory is optional like the popup, so both have to be bound together: only the
        // popup is checked for null above.
        m_retryScreen.Show(m_retryScreenControllerFactory!.Create(new(null, group.FailCallback ?? RetryDownload,
            title, description, "", "", m_i18N.GetOrDefault("loading.retry_screen.retry", "Retry"))));
    }

    /// <summary>A step only knows what it lacks, not what lies behind it.</summary>
    private (string Title, string Description)? FindCause()
    {
        if (FolderCheck.FindClosed(m_device.Folder) is { } closed)
            return (m_i18N.GetOrDefault("loading.folder_closed.title", "We can't keep your town"),
                m_i18N.GetOrDefault("loading.folder_closed.description", $"The game may not open or change {closed}", closed));
        if (ProgramFiles.FindDamaged() is { } damaged)
            return (m_i18N.GetOrDefault("loading.file_damaged.title", "A piece is missing"),
                m_i18N.GetOrDefault("loading.file_damaged.description", $"Please copy or install the game again: {damaged} is damaged", damaged));
        // Null means no deeper cause was found, and the caller falls back on the group's texts.
        return null;
    }

    private void PrintStopwatch()
    {
        // The key is the scene's name with a colon, such as "Loading:". This is logged when a
        // group ends, failed or not, and again when the component is destroyed.
        Log.Info($"[Benchmark]: Full load of scene {SceneName} took {m_benchmarkManager.ElapsedGroupTime(SceneName + ":")} ms");
        if (UseGameGroup) Log.Info(m_benchmarkManager.GetReport());
    }
}
