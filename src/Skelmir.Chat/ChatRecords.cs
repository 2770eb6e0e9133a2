namespace Skelmir.Chat;

public sealed record ChatMessage(Guid Id, string? Channel, string? Sender, string? Content, DateTime TimeStamp, string? Type);

/// <summary>The one argument of a call to the server.</summary>
public abstract record ServerHubMethodData
{
    public DebugData? Debug { get; init; }

    /// <summary>Asks the server to be slow or to fail.</summary>
    public sealed record DebugData(float WaitForSeconds, float RandomErrorChance);
}

public sealed record SendMessageData(ChatMessage? Message) : ServerHubMethodData;

public sealed record FetchMessagesData(string? Channel, DateTime Since) : ServerHubMethodData;

public sealed record JoinChannelData(string? Channel) : ServerHubMethodData;

public sealed record LeaveChannelData(string? Channel) : ServerHubMethodData;

/// <summary>The one argument of a call from the server.</summary>
public abstract record ClientHubMethodData;

public sealed record OnJoinChannelData(string? Channel) : ClientHubMethodData;

public sealed record OnLeftChannelData(string? Channel) : ClientHubMethodData;

public sealed record OnReceiveMessageData(ChatMessage? Message) : ClientHubMethodData;
