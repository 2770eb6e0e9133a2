/*
 * Lists the routes for devices, players and social media accounts as constants, grouped by
 * resource and then by verb. The device requests take their Method from here but spell their paths
 * in their own END_POINT constants, so a changed path has to be changed in both places.
 * Placeholders in braces are left for the caller to fill.
 */
using Skelmir.Http;

namespace Skelmir.Models.Requests;

/// <summary>The backend's routes by resource and verb, also those that this client never asks for.</summary>
public static partial class ApiRoutes
{
    /// <summary>
    /// Holds no routes; the attribute requests carry their paths and verbs themselves.
    /// </summary>
    public static class Attributes;

    public static class AttributeConfigs;

    public static class Devices
    {
        public static class Get
        {
            /// <summary>
            /// GetDevice.Request and GetPlayerDevices.Request both return this value, so a change
            /// here affects both.
            /// </summary>
            public const HttpMethod Method = HttpMethod.Get;
            public const string GetDevice = "devices/{deviceId}";
            public const string GetPlayerDevices = "players/devices";
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
            public const string UpdateDevice = "devices";
            public const string MigrateAccount = "devices/migrate";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string DeleteDevice = "devices/{deviceId}";
        }
    }

    public static class Players
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            /// <summary>
            /// ReportPlayerBadName and DeletePlayerBadName have the same text, for player p1
            /// players/p1/reportname; the verb alone selects the operation.
            /// </summary>
            public const string GetPlayerBadNameCount = "players/{playerId}/reportname";
            public const string GetPlayerBadNameList = "players/reportnamelist";
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
            public const string ReportPlayerBadName = "players/{playerId}/reportname";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string DeletePlayerBadName = "players/{playerId}/reportname";
        }

        public static class Post
        {
            public const HttpMethod Method = HttpMethod.Post;
        }
    }

    public static class SocialMedias
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            public const string GetByPlayer = "social-medias/players";
        }

        public static class Post
        {
            public const HttpMethod Method = HttpMethod.Post;
            /// <summary>
            /// A lookup by name, yet it is listed under Post and has to be sent with that Method.
            /// </summary>
            public const string GetPlayerIds = "social-medias";
            public const string Connect = "social-medias/connect";
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
            public const string Migrate = "social-medias/migrate";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string Disconnect = "social-medias/disconnect";
        }
    }
}
