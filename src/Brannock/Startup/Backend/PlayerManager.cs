/*
 * Points the SDK's client at a backend and keeps saves and preferences from crossing between
 * backends or players. Init sets the address, asks for the match of this build, follows it to
 * staging if told to, and only then compares the final address with the one of the last start.
 * RemoveLeftovers does a similar check for a player who has just been created, by the device id in
 * the preferences. Both set the local save aside and delete preferences.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Saves;
using Brannock.Server;
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Chooses the backend of this start, and wipes what belongs to another one.</summary>
public sealed class PlayerManager(
    SkelmirSDK skelmir, APIVersionUtility apiVersion, IPreferences preferences, LocalSaves saves, Device device,
    IDebugPanel? debugPanel = null)
{
    /// <summary>Seconds.</summary>
    private const double YOUNG = 60, LARGEST_SKEW = 5;
    private const string LAST_URL_KEY = "last_skelmir_url", BUILD_INFORMATION = "Build Information";

    /// <summary>What testers chose survives a change of the backend.</summary>
    private static readonly string[] s_kept =
    [
        APIVersionUtility.API_VERSION_KEY, APIVersionUtility.API_ENVIRONMENT_KEY, APIVersionUtility.OVERRIDE_API_ENVIRONMENT_KEY,
        APIVersionUtility.OVERRIDE_API_VERSION_KEY, SkelmirLoadingOperation.CONTENT_BUCKET_KEY,
        SkelmirLoadingOperation.OVERRIDE_CONTENT_BUCKET_KEY, ABGroupManager.CONTENT_AB_GROUP_KEY,
        ABGroupManager.OVERRIDE_CONTENT_AB_GROUP_KEY,
    ];

    /// <summary>
    /// The last part of the version must be a whole number without a sign, or the parse throws.
    /// </summary>
    public static uint BuildNumber => uint.Parse(GetBuildNumber(BuildInfo.Version), CultureInfo.InvariantCulture);

    public void Init(Action onInitializeSuccess, Action<string> onInitializeFailed)
    {
        // The match request needs an address, so the environment is set once before the answer can
        // correct it.
        SetEnvironment();
        skelmir.Http.BuildNumber = BuildNumber;
        skelmir.ApiMatchController.GetMatchByBuildNumber(skelmir.Http.BuildNumber, response =>
        {
            // A pinned version, not a pinned environment, makes the game ignore the staging mark
            // in the answer.
            if (apiVersion.APIVersionOverride) SetEnvironment();
            else if (response.ApiMatche is { IsStaging: true }) FollowToStaging();
            // Needs the final address, and must be done before the success callback lets the start
            // go on with the local save.
            ValidateEnvironmentChange();
            debugPanel?.SetInformation(BUILD_INFORMATION, "Api Version", skelmir.Http.GetApiVersion());
            debugPanel?.SetInformation(BUILD_INFORMATION, "Api Environment", skelmir.Http.ApiEnviroment);
            debugPanel?.SetInformation(BUILD_INFORMATION, "Api URL", skelmir.Http.BaseUrl ?? "");
            onInitializeSuccess();
        }, error => onInitializeFailed(error.Summary));
    }

    public void DeletePlayer(Action<DeletePlayer.Response>? success, Action<SkelmirError>? onFailure) =>
        skelmir.Player.DeletePlayer(success, error =>
        {
            onFailure?.Invoke(error);
            Log.Error($"[PlayerManager].[DeletePlayer] Error deleting player: {error.Summary}.");
        });

    public void PlayerDebuggerTTL(Action<PlayerDebugger.Response> onSuccess) =>
        skelmir.Player.PlayerDebuggerTTL(onSuccess, static error => Log.Error($"[PlayerManager].[PlayerDebuggerTTL] {error.Summary}."));

    /// <summary>The last part of the version.</summary>
    public static string GetBuildNumber(string applicationVersion)
    {
        // "1.4.250" gives "250", a version without dots is returned whole, and "1.4." ends in an
        // empty part and gives "0".
        var last = applicationVersion.Split('.')[^1];
        if (last.Length > 0) return last;
        Log.Error("Could not parse application version. Build number will be defined as 0.");
        return "0";
    }

    /// <summary>
    /// A player who was made just now has no progress: saves that came here from another device are another player's. What
    /// was played on this one stays, also when the backend has forgotten its player and makes a new one.
    /// </summary>
    public void RemoveLeftovers(Player player, DateTime utcNow)
    {
        // A player made 30 seconds ago counts as new, one made 60 seconds ago doesn't. An age of
        // -3 still passes, since this clock may lag the backend's by up to 5 seconds; -10 doesn't.
        var age = (utcNow - player.CreationDate).TotalSeconds;
        if (age is < -LARGEST_SKEW or >= YOUNG || preferences.GetPlayerUniqueIdentifier("") == player.PlayerId) return;
        // Without a stored id the default is this device's own, so nothing is removed. The
        // preferences go only once the save has been set aside.
        if (preferences.GetString(Device.ID_KEY, device.Id) != device.Id && saves.SetAside()) preferences.DeleteAll();
    }

    private void SetEnvironment() =>
        (skelmir.Http.BaseUrl, skelmir.Http.ApiEnviroment) = (apiVersion.SkelmirURL, apiVersion.APIEnvironment.ToString());

    private void FollowToStaging()
    {
        // This stores the choice but sets no override flag, so SkelmirURL may still give another
        // address; the client therefore gets staging's address and name directly.
        apiVersion.APIEnvironmentDebugOptions = TypeAPIEnvironment.staging;
        (skelmir.Http.BaseUrl, skelmir.Http.ApiEnviroment) =
            (skelmir.SkelmirSDKSettings.StagingEndPoint, nameof(TypeAPIEnvironment.staging));
    }

    /// <summary>
    /// An address that isn't a complete URI counts as a real backend.
    /// </summary>
    private static bool IsWithinProgram(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Host == LocalServerHandler.BackendHost;

    private void ValidateEnvironmentChange()
    {
        var address = skelmir.Http.BaseUrl ?? "";
        // On a first start the default equals the current address, so nothing is wiped.
        var last = preferences.GetString(LAST_URL_KEY, address);
        // A town that was played without a real backend moves to the first one
        if (last != address && !IsWithinProgram(last))
        {
            saves.SetAside();
            preferences.DeleteAll(s_kept);
        }
        // Must follow the wipe, which doesn't spare this key. It is also stored when the town is
        // kept, so the next change from this backend does wipe.
        preferences.SetString(LAST_URL_KEY, address);
    }
}
