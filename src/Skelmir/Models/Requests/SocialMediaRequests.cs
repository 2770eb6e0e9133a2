/*
 * Describes the calls that list, look up, connect, disconnect and migrate the social media
 * identities of players. The lookup posts identities and gets a list of the same DTO back, which
 * AttributesController uses to find the player ids of friends. Connect, disconnect and migrate
 * send an id with its platform and have a Response without data, so their success callback tells
 * only that the call succeeded.
 */
using Skelmir.Http;
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

public static class GetPlayerSocialMedias
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "social-medias/players";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(List<SocialMediaDto>? medias) : SkelmirResponse
    {
        public List<SocialMediaDto>? Medias { get; } = medias;
    }
}

public static class GetPlayerIds
{
    /// <summary>
    /// Reads data but uses POST, since the identities to look up go into the body and not into the
    /// path.
    /// </summary>
    public sealed class Request(SocialMediaDto[]? identifiers) : SkelmirRequest<Response>
    {
        public const string END_POINT = "social-medias";

        public SocialMediaDto[]? Identifiers => identifiers;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(List<SocialMediaDto>? identifiers) : SkelmirResponse
    {
        /// <summary>
        /// Can be null; GetAttributesBySocialMedias turns that into an empty list before it goes
        /// on.
        /// </summary>
        public List<SocialMediaDto>? Identifiers { get; } = identifiers;
    }
}

public static class ConnectMedia
{
    public sealed class Request(string? id, SocialMediaPlatform platform) : SkelmirRequest<Response>
    {
        public const string END_POINT = "social-medias/connect";

        public string? Id => id;
        public SocialMediaPlatform Platform => platform;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class DisconnectSocialMedia
{
    /// <summary>
    /// Id and platform are not in the path, so they depend on the body being sent with the DELETE.
    /// </summary>
    public sealed class Request(string? id, SocialMediaPlatform platform) : SkelmirRequest<Response>
    {
        public const string END_POINT = "social-medias/disconnect";

        public string? Id => id;
        public SocialMediaPlatform Platform => platform;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class MigrateSocialMedia
{
    public sealed class Request(string? id, SocialMediaPlatform platform, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "social-medias/migrate";

        public string? Id => id;
        public SocialMediaPlatform Platform => platform;
        /// <summary>
        /// Connect and disconnect name no player; migrating passes one beside the identity.
        /// </summary>
        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}
