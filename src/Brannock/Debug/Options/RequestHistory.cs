using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Skelmir.SDK.Internal;

namespace Brannock.Debug;

/// <summary>Makes the backend requests fit to be shared. Whoever knows a player's or a device's id can play as them.</summary>
public static partial class RequestHistory
{
    public const string MASK = "***";

    /// <summary>The requests as JSON, without those ids wherever they stand, and without the bodies' tokens and account ids.</summary>
    public static string Mask(RequestData[] requests, string deviceId)
    {
        var ids = requests.SelectMany(static request => request.Headers)
            .Where(static header => header.Key.ToUpperInvariant() is "X-PLAYER-ID" or "X-DEVICE-ID")
            .SelectMany(static header => header.Value).Append(deviceId).Where(static id => id.Length > 0).Distinct();
        var json = JsonConvert.SerializeObject(requests.Select(static r => r with { Body = SecretValue().Replace(r.Body, MASK) }));
        return ids.Aggregate(json, static (text, id) => text.Replace(id, MASK, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Tells the uploads of one device from another's without giving its id away.</summary>
    public static string AliasOf(string deviceId) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(deviceId)), 0, 8);

    [GeneratedRegex("""(?<="(id|\w*(token|socialId|playerId|deviceId))"\s*:\s*")(\\.|[^"\\])+""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretValue();
}
