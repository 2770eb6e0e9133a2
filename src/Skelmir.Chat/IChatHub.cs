namespace Skelmir.Chat;

/// <summary>The calls to the chat's server. Their tasks end on any thread; <see cref="TaskExtensions"/> leads back.</summary>
public interface IChatHub
{
    Task SendMessage(SendMessageData data);
    Task<IEnumerable<ChatMessage>> FetchMessages(FetchMessagesData data);
    Task JoinChannel(JoinChannelData data);
    Task LeaveChannel(LeaveChannelData data);
}

/// <summary>The calls from the chat's server. Each begins on the main thread, after the task of the one before has ended.</summary>
public interface IChatHubClient
{
    Task OnJoinChannel(OnJoinChannelData data);
    Task OnLeftChannel(OnLeftChannelData data);
    Task OnReceiveMessage(OnReceiveMessageData data);
}
