/*
 * Gathers the device, player, version and content group that support needs, and writes them into a
 * web query or a mail link. The properties read their sources on each access, so a login or a new
 * content bucket shows up in the next link.
 */
using System.Net;
using Brannock.App;
using Quillmark.Core;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>What tells this game apart for the support, as the settings show it and as a page or a mail takes it along.</summary>
public sealed class SupportFacts(SkelmirSDK skelmir, IPreferences preferences, Lazy<IABGroupManager> abGroupManager, DeviceFacts device)
{
    private const string SUBJECT = "[SUPPORT] Brannock Game";

    public string DeviceId => device.Id;
    /// <summary>
    /// Null while the SDK has no player; the query and the mail then show an empty value.
    /// </summary>
    public string? PlayerId => skelmir.Player.Player?.PlayerId;
    public string Environment => $"{skelmir.Http.ApiEnviroment}-{skelmir.Http.GetApiVersion()}";
    public string ContentBucket => preferences.GetString(PlayerPrefsUtility.CONTENT_BUCKET_KEY, "N/A");

    /// <summary>
    /// UrlEncode writes a space as "+", which mail programs may show literally. A real plus is
    /// already "%2B" by then, so "a b+c" becomes "a+b%2Bc" and then "a%20b%2Bc".
    /// </summary>
    public static string ConvertStringToURL(string text) => WebUtility.UrlEncode(text).Replace("+", "%20", StringComparison.Ordinal);

    public string GetABGroup(bool showDefault = true) => abGroupManager.Value.GetABGroupToDisplay(showDefault);

    /// <summary>The query for the help page.</summary>
    public string GetZendeskUrlSuffix() =>
        $"deviceId={WebUtility.UrlEncode(DeviceId)}&playerId={WebUtility.UrlEncode(PlayerId)}"
        + $"&contentBucket={WebUtility.UrlEncode(ContentBucket)}{GetABGroup()}&gameVersion={WebUtility.UrlEncode(BuildInfo.Version)}"
        + $"&deviceModel={WebUtility.UrlEncode(device.Model)}&devicePlataform={WebUtility.UrlEncode(device.OperatingSystemText)}";

    public string GetMailLink(string address)
    {
        var body = "Describe your problem here: \n\n\n\n-- Information for support team (DO NOT REMOVE!) --\n"
            + $"   - Device id: {DeviceId}\n   - Player id: {PlayerId}\n"
            + $"   - Version: {BuildInfo.Version} @ {ContentBucket}{GetABGroup()}\n";
        // Subject and body are encoded, line breaks included, but the address goes in as given.
        return $"mailto:{address}?subject={ConvertStringToURL(SUBJECT)}&body={ConvertStringToURL(body)}";
    }
}
