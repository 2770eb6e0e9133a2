/*
 * Lists the routes for events, event players, groups and leaderboards as constants, adding them to
 * the partial class ApiRoutes. Each resource has one nested class per verb, which pairs that
 * verb's Method with its paths. The two belong together, because several operations share one path
 * and differ only in the verb. Names in braces are placeholders that a caller has to replace
 * before sending. Nothing here holds state or sends anything.
 */
using Skelmir.Http;

namespace Skelmir.Models.Requests;

public static partial class ApiRoutes
{
    public static class Events
    {
        public static class Get
        {
            /// <summary>
            /// Being const, the value is copied into other assemblies at compile time, so these
            /// need a rebuild after a change.
            /// </summary>
            public const HttpMethod Method = HttpMethod.Get;
            /// <summary>
            /// GetCurrentEvents.Request spells this path again in its own END_POINT, so a change
            /// has to be made in both places.
            /// </summary>
            public const string GetCurrentEvents = "events/current";
            public const string GetUpcomingEvents = "events/upcoming";
        }

        public static class Post
        {
            public const HttpMethod Method = HttpMethod.Post;
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
        }
    }

    public static class EventPlayers
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            public const string GetEventsByPlayer = "eventplayers";
            /// <summary>
            /// With event 7 and player p1 this becomes eventplayers/7/p1. DeleteOne has the same
            /// text, so only the verb tells reading from removing.
            /// </summary>
            public const string GetOne = "eventplayers/{eventId}/{playerId}";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string DeleteOne = "eventplayers/{eventId}/{playerId}";
            public const string DeleteByEventId = "eventplayers/{eventId}";
            /// <summary>
            /// Has no placeholder for the player, whereas DeleteByEventId carries its event in the
            /// path.
            /// </summary>
            public const string DeleteByPlayerId = "eventplayers";
        }

        public static class Post
        {
            public const HttpMethod Method = HttpMethod.Post;
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
        }
    }

    public static class Groups
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            public const string GetAllByLeaderboardDefinitionId = "leaderboards/definitions/{leaderboardDefinitionId}/groups";
            public const string GetByKey = "groups/{key}";
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
        }
    }

    public static class LeaderboardDefinitions
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            public const string GetOneById = "leaderboards/definitions/{id}";
            /// <summary>
            /// Neither the event id nor the name has a placeholder, so filling in the path cannot
            /// supply them.
            /// </summary>
            public const string GetOneByEventIdAndName = "leaderboards/definitions";
            public const string GetManyByEventId = "leaderboards/definitions/events/{eventId}";
            public const string GetAllPaginatedAsync = "leaderboards/definitions/listing";
        }

        public static class Put
        {
            public const HttpMethod Method = HttpMethod.Put;
            public const string CreateOrUpdate = "leaderboards/definitions";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string DeleteById = "leaderboards/definitions/{id}";
            /// <summary>
            /// The same text as CreateOrUpdate, which makes the verb the only difference between
            /// writing a definition and deleting many.
            /// </summary>
            public const string DeleteManyByEventId = "leaderboards/definitions";
        }
    }

    public static class Leaderboards
    {
        public static class Get
        {
            public const HttpMethod Method = HttpMethod.Get;
            /// <summary>
            /// Three operations share this text: this one with GET, JoinMany with POST and
            /// LeaveManyByEventId with DELETE.
            /// </summary>
            public const string GetManyByEventId = "events/{eventId}/leaderboards";
            public const string GetOneByEventIdAndName = "leaderboards";
            public const string GetOne = "leaderboards/{key}";
        }

        public static class Post
        {
            public const HttpMethod Method = HttpMethod.Post;
            /// <summary>
            /// Expects the numeric id of a definition, not the text key of a leaderboard that
            /// Get.GetOne takes.
            /// </summary>
            public const string JoinByDefinition = "leaderboards/definitions/{leaderboardDefinitionId}/leaderboards";
            public const string Join = "leaderboards";
            public const string JoinMany = "events/{eventId}/leaderboards";
        }

        public static class Delete
        {
            public const HttpMethod Method = HttpMethod.Delete;
            public const string LeaveOne = "leaderboards";
            public const string LeaveManyByEventId = "events/{eventId}/leaderboards";
        }
    }
}
