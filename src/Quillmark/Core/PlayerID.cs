using System.Security.Cryptography;
using System.Text;

namespace Quillmark.Core;

/// <summary>Identifiers that only some platforms hand out.</summary>
public interface IPlatformIdentifiers
{
    /// <summary>Empty where the platform has none.</summary>
    string GetSystemId();

    /// <summary>False when the request can't be started; otherwise the answer comes later, on the main thread.</summary>
    bool RequestAdvertisingId(Action<string> answer);
}

/// <summary>A desktop has neither identifier, so all desktops share one player id.</summary>
public sealed class DesktopIdentifiers : IPlatformIdentifiers
{
    public string GetSystemId() => "";

    public bool RequestAdvertisingId(Action<string> answer) => false;
}

/// <summary>A pseudonym for the player, made from the system's id, and the advertising id once it is known.</summary>
public sealed class PlayerID(IPlatformIdentifiers platform)
{
    private const string SALT = "*qmtodw";

    private string? playerIDCache, advertisingIDCache;

    public static string GetMd5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input + SALT)));

    public string GetPlayerID() => playerIDCache ??= GetMd5Hash(platform.GetSystemId());

    public string? GetAdvertisingID() => advertisingIDCache;

    public void CacheAdvertisingID(Action<bool> isCached)
    {
        if (advertisingIDCache is not null)
        {
            isCached(true);
            return;
        }
        var isAsked = platform.RequestAdvertisingId(id =>
        {
            advertisingIDCache = id;
            isCached(true);
        });
        if (!isAsked) isCached(false);
    }
}
