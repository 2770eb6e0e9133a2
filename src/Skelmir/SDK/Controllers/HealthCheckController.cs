/*
 * Sends the health request; the callbacks tell whether it succeeded, as the Response declares no
 * data.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class HealthCheckController(SkelmirHttp http)
{
    public void HealthCheck(Action<HealthCheck.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new HealthCheck.Request(), onSuccess, onFailure);
}
