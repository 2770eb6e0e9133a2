using Newtonsoft.Json;

namespace Brannock.Content;

/// <summary>Which groups of packages each platform gets. A group is how the names of its packages begin.</summary>
public sealed class AssetBundleSettings
{
    /// <summary>The platform whose packages this program uses.</summary>
    public const string PLATFORM = "Android";

    [JsonProperty] private string m_bundlePath = "";
    [JsonProperty] private string m_mainBundle = "";
    [JsonProperty] private string[] m_availableAndroidBundles = [];
    [JsonProperty] private string[] m_availableIosBundles = [];

    /// <summary>The packages that came with the program, below its content.</summary>
    public string BundlePath => m_bundlePath;
    public string MainBundle => m_mainBundle;

    public string[] GetAvailableBundles(string platform) => platform switch
    {
        PLATFORM => m_availableAndroidBundles,
        "IPhonePlayer" => m_availableIosBundles,
        _ => throw new ArgumentOutOfRangeException(nameof(platform), platform, null),
    };
}
