using System.Net.NetworkInformation;
using System.Net.Sockets;
using IPAddress = System.Net.IPAddress;

namespace Quillmark.Core;

public enum IPType { IPv4, IPv6 }

public static class IPManager
{
    /// <summary>The device's own address: empty without one, null where the system has no IPv6. Nothing is asked of the network.</summary>
    public static string? GetIP(IPType ipType)
    {
        if (ipType == IPType.IPv6 && !Socket.OSSupportsIPv6) return null;
        try
        {
            var interfaces = NetworkInterface.GetAllNetworkInterfaces();
            return Choose(interfaces.Select(static i => i.GetIPProperties().UnicastAddresses.Select(static a => a.Address)), ipType);
        }
        catch (Exception e) when (e is NetworkInformationException or PlatformNotSupportedException)
        {
            return "";
        }
    }

    /// <summary>The first address of that family on the last interface that has one.</summary>
    public static string Choose(IEnumerable<IEnumerable<IPAddress>> interfaces, IPType ipType)
    {
        var family = ipType == IPType.IPv4 ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6;
        var firsts = interfaces.Select(addresses => addresses.FirstOrDefault(a => a.AddressFamily == family));
        return firsts.LastOrDefault(static a => a is not null)?.ToString() ?? "";
    }
}
