/*
 * Defines the requests that read, update and remove devices and that migrate an account to a
 * device by social id. Their verbs come from ApiRoutes.Devices, while the paths are constants of
 * their own that repeat the text there. Each Request names its sibling Response as the type of
 * answer; for single devices that is one PlayerDevice, and for a removal nothing beyond the base
 * class.
 */
using Skelmir.Http;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

public static class GetDevice
{
    public sealed class Request(string? deviceId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "devices/{deviceId}";

        public string? DeviceId => deviceId;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Devices.Get.Method;

        /// <summary>
        /// The device id "abc" gives devices/abc. A null id removes the placeholder and leaves
        /// devices/.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{deviceId}", DeviceId);
    }

    public sealed class Response(PlayerDevice? device) : SkelmirResponse
    {
        public PlayerDevice? Device { get; } = device;
    }
}

public static class GetPlayerDevices
{
    /// <summary>
    /// Names no player; the path is fixed and the class has no properties of its own.
    /// </summary>
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/devices";

        public override HttpMethod GetHttpMethod() => ApiRoutes.Devices.Get.Method;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PlayerDevice[]? devices) : SkelmirResponse
    {
        public PlayerDevice[]? Devices { get; } = devices;
    }
}

public static class UpdateDevice
{
    /// <summary>
    /// Both ids stay out of the path, so they are available only as properties of the request.
    /// </summary>
    public sealed class Request(string? deviceId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "devices";

        public string? DeviceId => deviceId;
        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Devices.Put.Method;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PlayerDevice? device) : SkelmirResponse
    {
        public PlayerDevice? Device { get; } = device;
    }
}

public static class RemoveDevice
{
    public sealed class Request(string? deviceId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "devices/{deviceId}";

        public string? DeviceId => deviceId;

        /// <summary>
        /// RemoveDevice and GetDevice build the same path, so returning the wrong verb here would
        /// turn a removal into a read.
        /// </summary>
        public override HttpMethod GetHttpMethod() => ApiRoutes.Devices.Delete.Method;

        public override string GetEndPoint() => END_POINT.Replace("{deviceId}", DeviceId);
    }

    public sealed class Response : SkelmirResponse;
}

public static class MigrateAccountWithSocialId
{
    public sealed class Request(string? deviceId, string? socialId, SocialMediaPlatform platform, bool overrideAccount) : SkelmirRequest<Response>
    {
        public const string END_POINT = "devices/migrate";

        public string? DeviceId => deviceId;
        public string? SocialId => socialId;
        /// <summary>
        /// Can be changed after construction, unlike the other values, which have no setter. The
        /// enum starts at 1, so a default zero names no platform.
        /// </summary>
        public SocialMediaPlatform Platform { get; set; } = platform;
        /// <summary>
        /// Passed on as given; nothing in this class decides what happens to an existing account.
        /// </summary>
        public bool OverrideAccount => overrideAccount;

        /// <summary>
        /// Shares PUT with UpdateDevice, so here the path and not the verb separates the two.
        /// </summary>
        public override HttpMethod GetHttpMethod() => ApiRoutes.Devices.Put.Method;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PlayerDevice? device) : SkelmirResponse
    {
        public PlayerDevice? Device { get; } = device;
    }
}
