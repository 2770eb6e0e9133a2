/*
 * Builds, watches and drops one hub connection at a time. Init comes once and fixes the address
 * and the client; Connect then builds a connection and its proxy, and may be called again after
 * that connection has failed to start or has closed. Start results and connection events go
 * through the queue to the Handle methods, and those that handle an end clear the connection field
 * before they call anyone. The flag set by Disconnect tells them whether the end was asked for.
 */
using System.Globalization;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Skelmir.SDK.Internal;

namespace Skelmir.Chat;

/// <summary>The life of a hub's connection. All that the connection reports passes the queue, so the state needs no lock.</summary>
public class HubController<THub, TClient>(
    IHubFactory<THub, TClient> hubFactory, SkelmirHttp http, ActionQueue queue, IHubLog log, TimeProvider time)
    : IHubController<THub, TClient> where THub : class where TClient : class
{
    /// <summary>
    /// Set from Connect until a failed start or a close is handled; while it is set, a second
    /// Connect throws.
    /// </summary>
    private HubConnection? m_hubConnection;
    private TClient? m_hubClient;
    private Uri? m_uri;
    private bool m_wasDisconnectMethodCalled;

    public event Action? OnConnected, OnDisconnected, OnConnectionLost, OnReconnected;

    /// <summary>The waits before each try to mend a broken connection. After the last one it is lost.</summary>
    public TimeSpan[] ReconnectDelays { get; init; } = [TimeSpan.Zero, TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(10)];

    /// <summary>
    /// Stays set after the connection is gone, so a value here does not mean connected; State tells
    /// that.
    /// </summary>
    public THub? Hub { get; private set; }
    public HubConnectionState State => m_hubConnection?.State ?? HubConnectionState.Disconnected;

    private string Now => time.GetLocalNow().ToString("G", CultureInfo.InvariantCulture);

    public void Init(TClient hubClient, string endPoint) => Init(hubClient, http.BaseUrl is { } url ? new Uri(url) : null, endPoint);

    /// <summary>
    /// The slash at the end of the base matters: /api/ with chat gives /api/chat, but /api with
    /// chat gives /chat.
    /// </summary>
    public void Init(TClient hubClient, Uri? baseUri, string endPoint)
    {
        if (m_uri != null)
            throw new InvalidOperationException("HubController Already initialized!");
        ArgumentNullException.ThrowIfNull(hubClient);
        ArgumentNullException.ThrowIfNull(baseUri);
        ArgumentNullException.ThrowIfNull(endPoint);
        (m_hubClient, m_uri) = (hubClient, new Uri(baseUri, endPoint));
    }

    public void Connect(Action onSuccess, Action<string> onFailed)
    {
        ArgumentNullException.ThrowIfNull(onSuccess);
        ArgumentNullException.ThrowIfNull(onFailed);
        if (m_uri == null || m_hubClient == null)
            throw new InvalidOperationException("HubController is not initialized!");
        if (m_hubConnection != null)
            throw new InvalidOperationException("HubController has a connection already!");

        // A null naming policy keeps names as declared: Channel travels as Channel, where
        // SignalR's default would write channel.
        var connection = m_hubConnection = new HubConnectionBuilder()
            .WithUrl(m_uri)
            .WithAutomaticReconnect(ReconnectDelays)
            .AddJsonProtocol(json => json.PayloadSerializerOptions.PropertyNamingPolicy = null)
            .Build();
        Hub = hubFactory.Create(connection, m_hubClient);
        m_wasDisconnectMethodCalled = false;

        // A connection may close before its start has been reported: what follows waits for that
        var reported = new TaskCompletionSource();
        connection.Reconnecting += failure => Report(() => HandleReconnecting(failure));
        connection.Reconnected += _ => Report(HandleReconnected);
        connection.Closed += failure => Report(() => HandleClosed(failure, onFailed));
        connection.StartAsync().On(queue, () =>
        {
            // Lets held events through. After a failed start this is never reached, so
            // HandleFailedStart alone reports the end.
            reported.SetResult();
            OnConnected?.Invoke();
            onSuccess();
        }, failure => HandleFailedStart(failure, onFailed));

        async Task Report(Action handler)
        {
            await reported.Task.ConfigureAwait(false);
            queue.EnqueueAction(handler);
        }
    }

    public void Disconnect()
    {
        // Set before the stop begins, since the close it causes is judged by this flag; a start
        // that fails meanwhile is judged by it too.
        m_wasDisconnectMethodCalled = true;
        m_hubConnection?.StopAsync().On(queue, () => { }, LogError);
    }

    private void HandleFailedStart(Exception failure, Action<string> onFailed)
    {
        // Goes first, so that a callback may call Connect again.
        ForgetConnection();
        if (m_wasDisconnectMethodCalled)
            OnDisconnected?.Invoke();
        else
            LogError(failure);
        onFailed(failure.Message);
    }

    private void HandleClosed(Exception? failure, Action<string> onFailed)
    {
        log.Info($"[HubController.OnClosed] [{Now}]");
        ForgetConnection();
        if (m_wasDisconnectMethodCalled)
        {
            OnDisconnected?.Invoke();
            return;
        }
        if (failure != null)
            LogError(failure);
        log.Error("[HubController.HandleLostConnection]");
        OnConnectionLost?.Invoke();
        // A close without an exception raises OnConnectionLost but leaves onFailed silent.
        if (failure != null)
            onFailed(failure.Message);
    }

    private void HandleReconnecting(Exception? failure) => log.Warning($"[HubController.HandleReconnecting] [{Now}] {failure?.Message}");

    private void HandleReconnected()
    {
        log.Warning($"[HubController.HandleReconnected] [{Now}]");
        OnReconnected?.Invoke();
    }

    private void ForgetConnection()
    {
        // The disposal runs on by itself and only its failure is logged; the field is free at
        // once.
        m_hubConnection?.DisposeAsync().AsTask().On(queue, () => { }, LogError);
        m_hubConnection = null;
    }

    private void LogError(Exception failure) => log.Error("[HubController.HandleError] " + failure.Message);
}
