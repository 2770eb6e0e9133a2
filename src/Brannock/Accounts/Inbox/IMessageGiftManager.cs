using Skelmir.Models.Entities;

namespace Brannock.Accounts;

/// <summary>The letters of the backend whose gifts belong to this content.</summary>
public interface IMessageGiftManager
{
    List<MessageGiftFrame> AllMessagesFormatted { get; }
    /// <summary>Index for index the messages of <see cref="AllMessagesFormatted"/>.</summary>
    IReadOnlyList<Message> AllMessages { get; }
    bool HasMessageWithGift { get; }
    bool HasMessageToCollect { get; }

    /// <summary>Fetches the letters; <see cref="OnMessageReceivedResponseSignal"/> follows.</summary>
    void UpdateAllUnreadMessages();

    /// <summary>Tells the backend, and gives the gifts when it agrees; <see cref="OnMessageRequestResponseSignal"/> follows.</summary>
    void ConfirmMessageCollected(int index);
}
