/*
 * Works out which backend address and which version number the game uses. Two pairs of preferences
 * each hold a flag and a value, and a value counts only while its flag is set. Without a flag, the
 * version comes from the backend's match and the environment from the kind of build. SkelmirURL
 * turns the resulting environment into one of the SDK's configured addresses.
 */
using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>The names are what the backend calls its environments.</summary>
public enum TypeAPIEnvironment { dev, live, staging }

/// <summary>Which backend the game speaks to, and in which version; testers may pin both.</summary>
public sealed class APIVersionUtility(IPreferences preferences, SkelmirSDK skelmir)
{
    public const string OVERRIDE_API_VERSION_KEY = "override_api_ver", API_VERSION_KEY = "api_ver";
    public const string OVERRIDE_API_ENVIRONMENT_KEY = "override_api_env", API_ENVIRONMENT_KEY = "api_env";

    public bool APIVersionOverride
    {
        get => preferences.GetBool(OVERRIDE_API_VERSION_KEY);
        set => preferences.SetBool(OVERRIDE_API_VERSION_KEY, value);
    }

    public int APIVersionDebugOptions
    {
        get => preferences.GetInt(API_VERSION_KEY);
        set => preferences.SetInt(API_VERSION_KEY, value);
    }

    /// <summary>
    /// A pin wins over the backend's match; with neither, the version is 0.
    /// </summary>
    public int APIVersion => APIVersionOverride ? APIVersionDebugOptions : skelmir.ApiMatchController.ApiVersion?.Version ?? 0;

    public bool APIEnvironmentOverride
    {
        get => preferences.GetBool(OVERRIDE_API_ENVIRONMENT_KEY);
        set => preferences.SetBool(OVERRIDE_API_ENVIRONMENT_KEY, value);
    }

    public TypeAPIEnvironment APIEnvironmentDebugOptions
    {
        get => (TypeAPIEnvironment)preferences.GetInt(API_ENVIRONMENT_KEY);
        // Stored as the member's position, staging as 2, so reordering the enum would change what
        // a stored choice means.
        set => preferences.SetInt(API_ENVIRONMENT_KEY, (int)value);
    }

    public TypeAPIEnvironment APIEnvironment =>
        APIEnvironmentOverride ? APIEnvironmentDebugOptions : BuildInfo.IsDevelopment ? TypeAPIEnvironment.dev : TypeAPIEnvironment.live;

    public string SkelmirURL
    {
        get
        {
            var settings = skelmir.SkelmirSDKSettings;
            switch (APIEnvironment)
            {
                case TypeAPIEnvironment.dev: return settings.DevEndPoint;
                case TypeAPIEnvironment.live: return settings.LiveEndPoint;
                case TypeAPIEnvironment.staging: return settings.StagingEndPoint;
                // The cast from the stored number checks nothing: a stored 7 lands here and gets
                // staging's address, while APIEnvironment still reports 7.
                default:
                    Log.Error($"[{nameof(APIVersionUtility)}].[{nameof(SkelmirURL)}] Unexpected Environment type: {APIEnvironment}, "
                        + $"using {TypeAPIEnvironment.staging} instead!");
                    return settings.StagingEndPoint;
            }
        }
    }
}
