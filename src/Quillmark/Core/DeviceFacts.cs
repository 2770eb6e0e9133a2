using System.Globalization;
using System.Runtime.InteropServices;

namespace Quillmark.Core;

/// <summary>What events say about this computer and this build.</summary>
public sealed record DeviceFacts(string Id)
{
    public const string ANDROID = "Android", APPLE_PHONE = "IPhonePlayer";

    private volatile string m_address = "";

    public string Name { get; init; } = Environment.MachineName;
    public string Model { get; init; } = $"PC ({RuntimeInformation.OSArchitecture})";
    public string OperatingSystemText { get; init; } = RuntimeInformation.OSDescription;
    public string Platform { get; init; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public string Language { get; init; } = "English";
    public string Country { get; init; } = RegionInfo.CurrentRegion.Name;
    public string ClientVersion { get; init; } = typeof(DeviceFacts).Assembly.GetName().Version?.ToString(3) ?? "";
    public string EngineVersion { get; init; } = typeof(Loop).Assembly.GetName().Version?.ToString(3) ?? "";
    public bool IsDevelopmentBuild { get; init; }

    /// <summary>The IPv4 address; empty without one, and until <see cref="FindAddress"/> has ended.</summary>
    public string Address => m_address;

    /// <summary>Reads the network interfaces on a worker, since a system may take its time over them.</summary>
    public Task FindAddress() => Task.Run(() => m_address = IPManager.GetIP(IPType.IPv4) ?? "");
}
