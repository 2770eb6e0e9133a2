using Brannock.App;

namespace Brannock.Accounts;

/// <summary>A store's own review dialog. Each callback gets the name of an error, or null.</summary>
public interface IReviewFlow
{
    void RequestReviewFlow(Action<string?> onFinished);

    void LaunchReviewFlow(Action<string?> onFinished);
}

/// <summary>Requests the store's flow and launches it. A desktop has none, so there the answer is false at once.</summary>
public sealed class AndroidAppReviewManager(
    ISettingsReader settingsReader, IPreferences preferences, WebPages webPages, Device device, IReviewFlow? reviewFlow = null)
    : AppReviewManager(settingsReader, preferences, webPages, device)
{
    protected override void AskReview()
    {
        if (reviewFlow is null) FinishAskingReview(false);
        else reviewFlow.RequestReviewFlow(OnRequested);
    }

    private void OnRequested(string? error)
    {
        if (error is not null) Finish("requestFlowOperation", error);
        else reviewFlow!.LaunchReviewFlow(launchError => Finish("launchFlowOperation", launchError));
    }

    private void Finish(string operation, string? error)
    {
        if (error is not null) Log.Error($"[AppReviewManager].[AskReviewAndroid].[{operation}.Error] = {error}");
        FinishAskingReview(error is null);
    }
}
