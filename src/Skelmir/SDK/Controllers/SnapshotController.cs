/*
 * Creates, fetches and loads snapshots through the shared SkelmirHttp, keeping neither keys nor
 * replies between calls.
 */
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

public sealed class SnapshotController(SkelmirHttp http)
{
    public void CreateSnapshot(string? description, Action<CreateSnapshot.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new CreateSnapshot.Request(description), onSuccess, onFailure);

    /// <summary>
    /// Takes the same key and environment as LoadSnapshot but sends another request type with its
    /// own reply, so the two are not interchangeable.
    /// </summary>
    public void GetSnapshot(
        int snapshotKey, string? snapshotEnvironment,
        Action<GetSnapshotPersistence.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new GetSnapshotPersistence.Request(snapshotKey, snapshotEnvironment), onSuccess, onFailure);

    /// <summary>
    /// The reply goes to onSuccess alone: the Player held by SkelmirHttp does not change here.
    /// </summary>
    public void LoadSnapshot(
        int snapshotKey, string? snapshotEnvironment, Action<LoadSnapshot.Response>? onSuccess, Action<SkelmirError>? onFailure) =>
        http.DoRequest(new LoadSnapshot.Request(snapshotKey, snapshotEnvironment), onSuccess, onFailure);
}
