/*
 * Turns calls about timed keys into requests and passes them to the shared SkelmirHttp, which
 * returns at once and runs at most one callback in a later frame. It holds no state of its own. A
 * null onSuccess means that the data of a good reply is not read.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Keys that the backend forgets after a time.</summary>
public sealed class PlayerAttributeController(SkelmirHttp http)
{
    public void HasPlayerAttribute(string? attributeKey, Action<HasTimedAttribute.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new HasTimedAttribute.Request(attributeKey), onSuccess, onFailure);

    /// <summary>
    /// timeToLive goes into the request as given, with no unit or range applied here.
    /// </summary>
    public void SavePlayerAttribute(
        string? attributeKey, long timeToLive, Action<SetPlayerAttribute.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new SetPlayerAttribute.Request(attributeKey, timeToLive), onSuccess, onFailure);

    public void DeletePlayerAttribute(
        string? attributeKey, Action<DeleteTimedAttribute.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new DeleteTimedAttribute.Request(attributeKey), onSuccess, onFailure);
}
