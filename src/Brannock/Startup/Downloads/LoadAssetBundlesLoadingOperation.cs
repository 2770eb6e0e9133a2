using System.Collections;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Startup;

public sealed class LoadAssetBundlesLoadingOperation : PackageLoadingOperation
{
    [Inject] private IResources m_resources = null!;

    private ILoadAssetBundleAsyncOperationGroup? m_loadOperation;

    public override float Progress => m_loadOperation?.TotalProgress ?? 0;
    public override string DisplayMessage => Text("loading_operation.load_asset_bundles", "Loading assets");
    public override string FailTitle => Text("loading_operation.load_asset_bundles_failed.title", "Failed to load assets");
    public override string FailDescription => Text("loading_operation.load_asset_bundles_failed.description",
        "There was an error loading the assets. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        var names = NamesOf(m_assetBundleManager.GetAssetBundleNames, isMainOnly: args.GetBool(USE_STREAMING_ASSETS));
        // A package that proved damaged at the last try is gone, and the step that downloads is over
        yield return Download(Array.FindAll(names, n => !m_assetBundleManager.IsAssetBundleInDisk(n)));
        if (IsDone) yield break;
        m_loadOperation = m_assetBundleManager.LoadAssetBundles(names);
        while (!m_loadOperation.IsDone) yield return null;
        if (!m_loadOperation.IsSuccess)
        {
            Fail(m_loadOperation.FailMessage);
            yield break;
        }
        try
        {
            // The town asks for its art at any time, and must not wait for it
            m_resources.ReadAhead();
            Succeed();
        }
        catch (IOException error)
        {
            Fail(error.Message);
        }
    }
}
