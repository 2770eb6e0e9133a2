/*
 * Covers the life of a guild: finding, creating, changing, handing over and deleting it, and the
 * players' joining, leaving and join requests. Each method wraps its arguments in one request and
 * passes it with the callbacks to SkelmirHttp; the controller keeps no guild and compares no
 * levels, capacities or policies itself. Argument order differs: GetInfo and TransferGuild take
 * their ids first, the others take the callbacks first.
 */
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Groups of players with a leader, a minimum level and an access policy.</summary>
public sealed class GuildsController(SkelmirHttp http)
{
    public void GetInfo(string? guildId, Action<GetGuildInfo.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetGuildInfo.Request(guildId), onSuccess, onFailure);

    /// <summary>
    /// The four numbers share one type, so swapped arguments still compile; naming them at the call
    /// avoids that. Filters and paging are passed on, not applied here.
    /// </summary>
    public void ListGuildsHub(
        Action<ListGuildsHub.Response>? onSuccess, Action<SkelmirError>? onFailure,
        string? filter, int levelFilter, int capacityFilter, int skip, int take) =>
        http.DoRequest(new ListGuildsHub.Request(filter, levelFilter, capacityFilter, skip, take), onSuccess, onFailure);

    public void CreateGuild(
        Action<CreateGuild.Response>? onSuccess, Action<SkelmirError>? onFailure,
        string? name, string? description, string? visualIdentification, string? leaderId, int minLevel, GuildAccessPolicy accessPolicy)
    {
        // Creating sends one DTO with no id among its values, while UpdateGuild sends separate
        // values with the id of an existing guild.
        var guild = new GuildDto(name, description, visualIdentification, leaderId, minLevel, accessPolicy);
        http.DoRequest(new CreateGuild.Request(guild), onSuccess, onFailure);
    }

    public void DeleteGuild(Action<DeleteGuild.Response>? onSuccess, Action<SkelmirError>? onFailure, string? id) =>
        http.DoRequest(new DeleteGuild.Request(id), onSuccess, onFailure);

    /// <summary>
    /// Names only the new leader; the present one is not passed.
    /// </summary>
    public void TransferGuild(
        string? id, string? newLeaderId, Action<TransferGuild.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new TransferGuild.Request(id, newLeaderId), onSuccess, onFailure);

    /// <summary>
    /// Level and policy may be null here, while CreateGuild demands both. The name is not among the
    /// values; it goes through UpdateGuildName.
    /// </summary>
    public void UpdateGuild(
        Action<UpdateGuild.Response>? onSuccess, Action<SkelmirError>? onFailure,
        string? id, string? description, string? visualIdentification, int? minLevel, GuildAccessPolicy? accessPolicy) =>
        http.DoRequest(new UpdateGuild.Request(id, description, visualIdentification, minLevel, accessPolicy), onSuccess, onFailure);

    public void UpdateGuildName(Action<UpdateGuildName.Response>? onSuccess, Action<SkelmirError>? onFailure, string? id, string? name) =>
        http.DoRequest(new UpdateGuildName.Request(id, name), onSuccess, onFailure);

    public void JoinGuild(Action<JoinGuild.Response>? onSuccess, Action<SkelmirError>? onFailure, string? guildId, string? playerId) =>
        http.DoRequest(new JoinGuild.Request(guildId, playerId), onSuccess, onFailure);

    public void LeaveGuild(Action<LeaveGuild.Response>? onSuccess, Action<SkelmirError>? onFailure, string? guildId, string? playerId) =>
        http.DoRequest(new LeaveGuild.Request(guildId, playerId), onSuccess, onFailure);

    /// <summary>
    /// Takes a player and no guild, so it cannot ask about one particular guild.
    /// </summary>
    public void PlayerIsMemberToGuild(Action<PlayerIsMemberTo.Response>? onSuccess, Action<SkelmirError>? onFailure, string? playerId) =>
        http.DoRequest(new PlayerIsMemberTo.Request(playerId), onSuccess, onFailure);

    public void GetGuildJoinRequests(Action<GetGuildJoinRequests.Response>? onSuccess, Action<SkelmirError>? onFailure, string? guildId) =>
        http.DoRequest(new GetGuildJoinRequests.Request(guildId), onSuccess, onFailure);

    /// <summary>
    /// Guild first, then player, as in joining, leaving and declining; both are strings, so a swap
    /// would compile.
    /// </summary>
    public void AcceptGuildJoinRequest(
        Action<AcceptGuildJoinRequest.Response>? onSuccess, Action<SkelmirError>? onFailure, string? guildId, string? playerId) =>
        http.DoRequest(new AcceptGuildJoinRequest.Request(guildId, playerId), onSuccess, onFailure);

    public void DeclineGuildJoinRequest(
        Action<DeclineGuildJoinRequest.Response>? onSuccess, Action<SkelmirError>? onFailure, string? guildId, string? playerId) =>
        http.DoRequest(new DeclineGuildJoinRequest.Request(guildId, playerId), onSuccess, onFailure);
}
