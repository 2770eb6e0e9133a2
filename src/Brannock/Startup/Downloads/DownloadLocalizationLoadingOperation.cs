/*
 * Runs the inherited archive download as a step of its own. Download reports only failure, so
 * success is declared here.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Startup;

public sealed class DownloadLocalizationLoadingOperation : LocalizationLoadingOperation
{
    public override string DisplayMessage =>
        Text("loading_operation.download_localization", "09 LOCMQY - Pointless Emails Personal Reader clg.");
    public override string FailTitle => "Failed to check localization";
    public override string FailDescription =>
        "There was an error checking the localization. Please try again. If the error persists, contact support.";

    public override IEnumerator Load(LoadingArguments args)
    {
        yield return Download(args);
        // IsDone is already true when Download has failed the step, and that result must stand.
        if (!IsDone) Succeed();
    }
}
