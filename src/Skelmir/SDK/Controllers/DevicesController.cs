/*
 * Looks up, updates and removes devices and migrates accounts, each by one request through
 * SkelmirHttp. Arguments, nulls included, go into the request as given. The methods return
 * nothing; results come through the callbacks.
 */
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class DevicesController(SkelmirHttp http)
{
    public void GetDevice(string? deviceId, Action<GetDevice.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetDevice.Request(deviceId), onSuccess, onFailure);

    public void UpdateDevice(
        string? deviceId, string? playerId, Action<UpdateDevice.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new UpdateDevice.Request(deviceId, playerId), onSuccess, onFailure);

    public void RemoveDevice(string? deviceId, Action<RemoveDevice.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new RemoveDevice.Request(deviceId), onSuccess, onFailure);

    /// <summary>
    /// Sends MigrateAccountWithSocialId, so the Response has that name too; overrideAccount is only
    /// passed on and decides nothing here.
    /// </summary>
    public void MigrateDevice(
        string? deviceId, string? socialId, SocialMediaPlatform platform, bool overrideAccount,
        Action<MigrateAccountWithSocialId.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new MigrateAccountWithSocialId.Request(deviceId, socialId, platform, overrideAccount), onSuccess, onFailure);
}
