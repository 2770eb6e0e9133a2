/*
 * Fetches the API match of a build and keeps it in the shared SkelmirHttp, where ApiVersion reads
 * it.
 */
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class ApiMatchController(SkelmirHttp http)
{
    public ApiMatch? ApiVersion
    {
        get => http.ApiMatch;
        set => http.ApiMatch = value;
    }

    public void GetMatchByBuildNumber(uint buildNumber, Action<GetMatch.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetMatch.Request(buildNumber), response =>
        {
            // Stored before the callback runs, so that it can read ApiVersion; a null match
            // replaces the old one.
            ApiVersion = response.ApiMatche;
            onSuccess?.Invoke(response);
        }, onFailure);
}
