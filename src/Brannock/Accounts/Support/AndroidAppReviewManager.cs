using Brannock.App;

namespace Brannock.Accounts;

/// <summary>A store's own review dialog. Each callback gets the name of an error, or null.</summary>
public interface IReviewFlow
{
    /// <summary>The version number of the system that offers it.</summary>
    int SdkInt { get; }

    void RequestReviewFlow(Action<string?> onFinished);

    void LaunchReviewFlow(Action<string?> onFinished);
}

/// <summary>Requests the store's flow and launches it. A desktop has none, so there the answer is false at once.</summary>
public sealed class AndroidAppReviewManager(
    ISettingsReader settingsReader, IPreferences preferences, WebPages webPages, Device device, IReviewFlow? reviewFlow = null)
    : AppReviewManager(settingsReader, preferences, webPages, device)
{
    private const int OLDEST_SDK = 21;

    /// <summary>0 without a flow.</summary>
    public int GetSDKInt() => reviewFlow?.SdkInt ?? 0;

    protected override void AskReview()
    {
        if (GetSDKInt() < OLDEST_SDK) FinishAskingReview(false);
        else reviewFlow!.RequestReviewFlow(OnRequested);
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
