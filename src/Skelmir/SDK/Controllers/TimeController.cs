/*
 * Asks the backend for its time through the shared SkelmirHttp and stores no result.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class TimeController(SkelmirHttp http)
{
    public void GetTime(Action<GetTime.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetTime.Request(), onSuccess, onFailure);
}
