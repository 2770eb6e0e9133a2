/*
 * Edits what the game reads about its surroundings: content bucket, A/B group, API version and
 * environment, and the debug clock. The bucket and group setters write to the preferences at once,
 * so the Apply actions have nothing left to store and just quit. Time travel instead works on the
 * live ServerTime, without a restart. The request history is masked, uploaded in a routine and
 * answered in OnHistoryUploaded, which passes the link on.
 */
using Brannock.App;
using Brannock.Startup;
using Skelmir.Microservices;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>Ten years. The offset is stored, and one beyond the calendar would stop every start.</summary>
    private const float FARTHEST_TRAVEL_SECONDS = 10 * 365 * 24 * 3600f;

    [Option(BUCKET)]
    public string ContentBucket
    {
        get => preferences.GetString(SkelmirLoadingOperation.CONTENT_BUCKET_KEY, "N/A");
        set => preferences.SetString(SkelmirLoadingOperation.CONTENT_BUCKET_KEY, ToId(value));
    }

    /// <summary>
    /// Stored under its own key, so switching it off leaves the bucket name in place for later.
    /// </summary>
    [Option(BUCKET)]
    public bool Override
    {
        get => preferences.GetBool(SkelmirLoadingOperation.OVERRIDE_CONTENT_BUCKET_KEY);
        set => preferences.SetBool(SkelmirLoadingOperation.OVERRIDE_CONTENT_BUCKET_KEY, value);
    }

    /// <summary>Quits, as the other two do: the next start reads the choice.</summary>
    [Option(BUCKET)]
    public void Apply() => Quit();

    [Option(AB_GROUP)]
    public string ContentABGroup
    {
        get => ABGroupManager.GetABGroupPlayerPrefs(preferences);
        set => ABGroupManager.SetABGroupOnPrefs(preferences, value);
    }

    [Option(AB_GROUP)]
    public bool OverrideABGroup
    {
        get => ABGroupManager.IsOverriden(preferences);
        set => ABGroupManager.SetIsOverridenOnPrefs(preferences, value);
    }

    [Option(AB_GROUP)]
    public void ApplyABGroup() => Quit();

    [Option(API)]
    public int APIVersion { get => Api.APIVersionDebugOptions; set => Api.APIVersionDebugOptions = value; }

    [Option(API)]
    public bool APIVersionOverride { get => Api.APIVersionOverride; set => Api.APIVersionOverride = value; }

    [Option(API)]
    public TypeAPIEnvironment APIEnvironment { get => Api.APIEnvironmentDebugOptions; set => Api.APIEnvironmentDebugOptions = value; }

    [Option(API)]
    public bool APIEnvironmentOverride { get => Api.APIEnvironmentOverride; set => Api.APIEnvironmentOverride = value; }

    /// <summary>
    /// Held in this object and not in the preferences, so unlike the bucket and group options it
    /// does not outlast a restart.
    /// </summary>
    [Option(API)]
    public bool SkipMaintenanceStep
    {
        get;
        set
        {
            field = value;
            OnPropertyChanged();
        }
    }

    [Option(API)]
    public void OverrideApply() => Quit();

    /// <summary>Uploads the last requests without what identifies the player, and copies the link to them.</summary>
    [Option(API)]
    public void SaveRequestHistory()
    {
        var history = RequestHistory.Mask(Skelmir.Http.GetRequestHistory(), device.Id);
        var upload = new StoreEndpoint.Request(Skelmir.SkelmirSDKSettings.StoreApplicationKey, RequestHistory.AliasOf(device.Id), history);
        // The routine goes on after this method has returned, so the link turns up later, in
        // OnHistoryUploaded. A failure may come without a text, and is then logged as an empty
        // line.
        loop.Routines.Run(Get<StoreEndpoint>().Send(upload, OnHistoryUploaded, static failure => Log.Error(failure ?? "")));
    }

    [Option(TIME_TRAVEL)]
    public float Seconds { get; set; } = 60;

    [Option(TIME_TRAVEL)]
    public void Travel()
    {
        var clock = Get<ServerTime>();
        // The first town reads the stored offset; before it the clock knows none
        clock.LoadDebugTime();
        // The limit applies to the sum and not to the step, so repeated travels add up towards it,
        // forwards and backwards. It is 315,360,000 seconds: at an offset of 315,000,000 a step of
        // 400,000 is refused, while -400,000 is accepted and gives 314,600,000. NaN fails the
        // comparison and is refused too.
        if (Math.Abs(clock.DebugAdditionalTime + Seconds) <= FARTHEST_TRAVEL_SECONDS) clock.AddDebugTime(Seconds);
        else Log.Error("[DebugOptions.Travel]: The clock goes no farther than ten years");
    }

    [Option(TIME_TRAVEL)]
    public void ResetTimeTravel() => Get<ServerTime>().ResetDebugTime();

    private APIVersionUtility Api => Get<APIVersionUtility>();

    private void OnHistoryUploaded(StoreEndpoint.Response? response)
    {
        // A missing response and a response without a Url are treated alike.
        if (response?.Url is not { } link)
        {
            Log.Error("[DebugOptions.SaveRequestHistory]: The answer holds no link");
            return;
        }
        Log.Info(link);
        CopyToClipboard(link);
    }
}
