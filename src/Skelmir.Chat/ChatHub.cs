/*
 * Carries the chat's calls in both directions over a connection handed to it, which it neither
 * starts nor closes. The constructor registers the incoming methods and leads each call through
 * the queue to the client, while the public methods pass their one argument on as an outgoing
 * call. SendAsync and FetchMessages each make a time limit of their own from the shared clock.
 */
using Microsoft.AspNetCore.SignalR.Client;

namespace Skelmir.Chat;

/// <summary>Speaks the chat's methods over one connection. A call that takes too long fails and is not sent again.</summary>
public sealed class ChatHub : IChatHub
{
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(15);

    private readonly HubConnection _hubConnection;
    private readonly TimeProvider _time;

    public ChatHub(HubConnection hubConnection, IChatHubClient client, ActionQueue queue, TimeProvider time)
    {
        (_hubConnection, _time) = (hubConnection, time);
        Receive<OnJoinChannelData>("OnJoinChannel", client.OnJoinChannel);
        Receive<OnLeftChannelData>("OnLeftChannel", client.OnLeftChannel);
        Receive<OnReceiveMessageData>("OnReceiveMessage", client.OnReceiveMessage);

        // The queue's task goes back to the connection, which can so await one handler before the
        // next.
        void Receive<T>(string method, Func<T, Task> handler) => hubConnection.On<T>(method, data => queue.Run(() => handler(data)));
    }

    public Task SendMessage(SendMessageData data) => SendAsync("SendMessage", data);

    public Task JoinChannel(JoinChannelData data) => SendAsync("JoinChannel", data);

    public Task LeaveChannel(LeaveChannelData data) => SendAsync("LeaveChannel", data);

    public async Task<IEnumerable<ChatMessage>> FetchMessages(FetchMessagesData data)
    {
        using var timeout = new CancellationTokenSource(Timeout, _time);
        return await _hubConnection.InvokeAsync<List<ChatMessage>>("FetchMessages", data, timeout.Token).ConfigureAwait(false);
    }

    /// <summary>
    /// Completes once the call has been sent, without a result from the server; FetchMessages uses
    /// InvokeAsync because it needs the answer.
    /// </summary>
    private async Task SendAsync(string method, ServerHubMethodData data)
    {
        using var timeout = new CancellationTokenSource(Timeout, _time);
        await _hubConnection.SendAsync(method, data, timeout.Token).ConfigureAwait(false);
    }
}
