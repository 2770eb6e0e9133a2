/*
 * Prepares the asset bundle manager, either from the files shipped with the program or from the
 * content host. Load makes that choice, stores it in the arguments for the steps that follow,
 * starts Init and waits frame by frame until it ends. A manager that is already initialized is
 * left alone, and one still busy from an earlier try is reset first.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.Saves;

namespace Brannock.Startup;

public sealed class InitAssetBundlesLoadingOperation : PackageLoadingOperation
{
    private const string END_POINT_KEY = "asset_bundle_end_point";
    // Copying on this computer is done within a frame: one each keeps the bar moving
    private const uint DOWNLOADS = 10, COPIES = 1;
    private static readonly string[] s_variants = ["hd"];

    [Inject] private IPreferences m_preferences = null!;
    [Inject] private StreamingAssets m_streamingAssets = null!;

    public override string DisplayMessage => Text("loading_operation.init_asset_bundles", "Checking updates");
    public override string FailTitle => Text("loading_operation.init_asset_bundles_failed.title", "Failed to check updates");
    public override string FailDescription => Text("loading_operation.init_asset_bundles_failed.description",
        "There was an error checking updates. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        // The preference counts as true when it was never written, so a fresh install with the
        // argument set and a folder present uses the program's files. If one of the three is
        // missing, the host is used.
        var fromProgram = m_preferences.GetBool(PlayerPersistenceManager.FIRST_SESSION_KEY, true) && args.GetBool(USE_STREAMING_ASSETS)
            && m_streamingAssets.Folder is not null;
        // LoadAssetBundlesLoadingOperation reads this to decide whether only the main group is
        // loaded. It is written before the early return below, so that path passes the choice on
        // too.
        args.SetBool(USE_STREAMING_ASSETS, fromProgram);
        if (m_assetBundleManager.IsInitialized())
        {
            Log.Warning("InitAssetBundlesLoadingOperation is initialized");
            Succeed();
            yield break;
        }
        // An earlier try whose time ran out may still wait for the host
        if (m_assetBundleManager.IsInitializing()) m_assetBundleManager.Reset();
        // The end point needs a closing slash to keep its last segment: a base ending in "v1/"
        // keeps it, while one ending in "v1" has it replaced by the platform.
        var operation = m_assetBundleManager.Init(fromProgram
            ? new AssetBundleLoadOptions(EngineRequest.AddressOf(m_streamingAssets.Folder + "/"), COPIES, s_variants)
            : new AssetBundleLoadOptions(
                new Uri(new Uri(args.GetString(END_POINT_KEY)), $"{AssetBundleSettings.PLATFORM}/asset_bundles/"), DOWNLOADS, s_variants));
        while (m_assetBundleManager.IsInitializing()) yield return null;
        if (!operation.IsSuccess) Fail(operation.FailMessage);
        else if (!m_assetBundleManager.IsInternetAvailable() && m_assetBundleManager.GetMissingAssetBundleNames().Length > 0)
        {
            // Nothing later could fetch them, so the next try begins here again
            m_assetBundleManager.Reset();
            Fail(operation.FailMessage);
        }
        else Succeed();
    }
}
