using Microsoft.AspNetCore.SignalR.Client;

namespace Skelmir.Chat;

/// <summary>Opens and closes the connection to a hub. It is used from the main thread, and calls back there.</summary>
/// <typeparam name="THub">The calls to the server.</typeparam>
/// <typeparam name="TClient">The calls from the server.</typeparam>
public interface IHubController<out THub, in TClient> where THub : class
{
    event Action OnConnected;

    /// <summary>The connection has closed after <see cref="Disconnect"/>.</summary>
    event Action OnDisconnected;

    /// <summary>The connection has closed for any other reason.</summary>
    event Action OnConnectionLost;

    /// <summary>Made anew by each <see cref="Connect"/>; null before the first.</summary>
    THub? Hub { get; }
    HubConnectionState State { get; }

    /// <summary>Resolves the end point against the backend's address.</summary>
    void Init(TClient hubClient, string endPoint);
    void Init(TClient hubClient, Uri baseUri, string endPoint);

    /// <param name="onFailed">Gets the message when connecting fails, and when the connection later ends with an error.</param>
    void Connect(Action onSuccess, Action<string> onFailed);
    void Disconnect();
}
