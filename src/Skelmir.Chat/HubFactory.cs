using Microsoft.AspNetCore.SignalR.Client;

namespace Skelmir.Chat;

public interface IHubFactory<out THub, in TClient>
{
    THub Create(HubConnection hubConnection, TClient hubClient);
}

/// <summary>Makes a proxy whose constructor takes the connection, the client, the main thread's queue and the clock.</summary>
public sealed class HubFactory<TImplementation, THub, TClient>(ActionQueue queue, TimeProvider time) : IHubFactory<THub, TClient>
    where TImplementation : THub
{
    public THub Create(HubConnection hubConnection, TClient hubClient) =>
        (THub)Activator.CreateInstance(typeof(TImplementation), hubConnection, hubClient, queue, time)!;
}
