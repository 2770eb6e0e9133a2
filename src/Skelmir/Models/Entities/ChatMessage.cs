namespace Skelmir.Models.Entities;

/// <summary>A chat message as the backend stores it. The hub has a record of its own.</summary>
public sealed class ChatMessage
{
    public ChatMessage()
    {
    }

    public ChatMessage(string? id, string? to, string? from, string? content, string? type) =>
        (Id, To, From, Content, Type) = (id, to, from, content, type);

    public string? Id { get; set; }
    public string? To { get; set; }
    public string? From { get; set; }
    public string? Content { get; set; }
    public DateTime TimeStamp { get; set; } = DateTime.UtcNow;
    public string? Type { get; set; }
}

public enum ChatMessageType { Broadcast, Private, Public, NotTracked }
