/*
 * Asks for the player's consent before asset bundles are downloaded, but downloads nothing itself.
 * Load gathers the bundles that are missing and not at hand. If there are none, it succeeds at
 * once; otherwise it shows a popup with their total size and waits, step by step, until the
 * callback of the popup sets a flag.
 */
using System.Collections;
using System.Globalization;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Startup;

/// <summary>Says how much is to be downloaded, and waits until the player agrees.</summary>
public sealed class ConfirmAssetBundlesDownloadLoadingOperation : PackageLoadingOperation
{
    [Inject] private LoadingScreenPopupController.Factory m_confirmDownloadScreenControllerFactory = null!;
    [Inject] private LoadingScreenPopup m_confirmDownloadScreen = null!;

    /// <summary>
    /// Filled only when there is something to ask about, and read by AnalyticsSourceParam as well
    /// as by the popup.
    /// </summary>
    private string m_downloadSize = "";

    public override string DisplayMessage => Text("loading_operation.confirm_asset_bundle_download", "Check bundles");
    public override string FailTitle => Text("loading_operation.confirm_asset_bundle_download_failed.title", "Failed to check bundles");
    public override string FailDescription => Text("loading_operation.confirm_asset_bundle_download_failed.description",
        "There was an error checking the bundles. Please try again. If the error persists, contact the support.");
    /// <summary>
    /// The player may take any time to answer, so a time limit could fail the step without an
    /// error.
    /// </summary>
    public override bool HasTimeout => false;
    public override string AnalyticsSourceParam => m_downloadSize;

    public override IEnumerator Load(LoadingArguments args)
    {
        // With streaming assets there is nothing to agree to, so the list is empty and no popup
        // comes.
        string[] missing = args.GetBool(USE_STREAMING_ASSETS)
            ? []
            : Array.FindAll(NamesOf(m_assetBundleManager.GetMissingAssetBundleNames, isMainOnly: false),
                n => !m_assetBundleManager.IsAssetBundleAtHand(n));
        if (missing.Length > 0)
        {
            // The bytes are summed before they are converted, so rounding happens once. The
            // decimal sign follows the player's culture.
            m_downloadSize = ToMegabytes(missing.Sum(SizeOf)).ToString("0.00", CultureInfo.CurrentCulture) + "MB";
            var isAccepted = false;
            // The callback given here sets isAccepted, and nothing else ends the loop below.
            m_confirmDownloadScreen.Show(m_confirmDownloadScreenControllerFactory.Create(new LoadingScreenPopupData(
                null, () => isAccepted = true, Text("screen.asset_bundles.title", "Download Required"),
                Text("screen.asset_bundles.description",
                    "A Download is required to continue to play. It is recommended that you enable wifi on your device."),
                m_downloadSize, "", Text("button.accept", "Accept"))));
            while (!isAccepted) yield return null;
        }
        Succeed();
    }

    /// <summary>0 for a package that the list of sizes lacks; it is downloaded all the same.</summary>
    private long SizeOf(string name)
    {
        // An unknown size must not stop the step, so it only makes the total too low: 3MB and an
        // unknown one are shown as 3MB.
        try
        {
            return m_assetBundleManager.GetAssetBundleSize(name);
        }
        catch (KeyNotFoundException)
        {
            return 0;
        }
    }
}
