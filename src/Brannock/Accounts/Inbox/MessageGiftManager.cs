/*
 * Holds the list of letters and takes each through collecting: note it as owed in the prefs,
 * flush, sync the save, tell the backend, pay. Pay gives gifts just for letters still noted as
 * owed, and OnMessages uses the same note to catch up on payments that were cut off. Unless the
 * manager is disposed in between, an attempt to collect ends in OnMessageRequestResponseSignal,
 * for which MessageGiftScreen waits.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Saves;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Accounts;

/// <summary>
/// Fetches and collects the letters. The backend is told only when it has a save in which the letter is noted. So its gifts also come
/// when the answer gets lost or the game ends in between, on whichever device the town is played next.
/// </summary>
public sealed class MessageGiftManager(
    SkelmirSDK skelmir, MessageGifts gifts, IPrefsManager prefs, ISerializer serializer, SaveGameListener saveGameListener,
    ScreenManager screenManager, SignalBus signalBus, IAnalyticsManager analyticsManager, StockDialogs dialogs,
    Lazy<InterfaceAttention> attention, LoadingScreen loadingScreen, Pointers pointers,
    Device device) : IMessageGiftManager, IInitializable, IDisposable
{
    private const string NO_CONNECTION_TITLE_KEY = "screen.generic.no_connection_title";
    private const string NO_CONNECTION_DESCRIPTION_KEY = "screen.generic.message_gift_no_connection_description";
    private const string OWED_KEY = "letters_being_collected";

    /// <summary>
    /// Answers can arrive after Dispose; the callbacks check this flag so that they neither pay nor
    /// signal then.
    /// </summary>
    private bool m_isGone;

    /// <summary>
    /// A fetch puts a new list here, so a frame held from before may no longer be in it.
    /// </summary>
    public List<MessageGiftFrame> AllMessagesFormatted { get; private set; } = [];
    public IReadOnlyList<Message> AllMessages => AllMessagesFormatted.ConvertAll(static frame => frame.CurrentMessage);
    public bool HasMessageWithGift => AllMessagesFormatted.Exists(static frame => frame is { Collected: false, HasGifts: true });
    public bool HasMessageToCollect => AllMessagesFormatted.Exists(static frame => !frame.Collected);

    /// <summary>The input is off while a letter's gifts fly, until the inbox has closed.</summary>
    private bool CanOpenByItself => !loadingScreen.Node.ActiveSelf && !attention.Value.IsTaken && !pointers.IsLocked;
    private List<Message> Owed => prefs.GetJson<List<Message>>(OWED_KEY) ?? [];

    public void Initialize() => UpdateAllUnreadMessages();

    public void Dispose() => m_isGone = true;

    public void ClearList() => AllMessagesFormatted.Clear();

    public void UpdateAllUnreadMessages() => skelmir.MessagesController.GetActivePlayerMessages(
        response => OnMessages(response.Messages ?? []), error => Report(error, nameof(UpdateAllUnreadMessages)));

    /// <summary>
    /// The index must lie within AllMessagesFormatted; another one throws.
    /// </summary>
    public void ConfirmMessageCollected(int index)
    {
        var frame = AllMessagesFormatted[index];
        // Taking the letter out before appending it keeps it noted once, however often collecting
        // is tried.
        prefs.SetJson(OWED_KEY, OwedWithout(frame.CurrentMessage).Append(frame.CurrentMessage));
        serializer.Flush(isStored =>
        {
            if (m_isGone) return;
            // The sync has to succeed before the backend marks the letter. The other way round, a
            // game that ends in between could leave a marked letter that no synced save knows as
            // owed.
            if (isStored) saveGameListener.SyncSaveProgress(_ => Collect(frame), OnCollectFailed);
            else Refuse(UnsavedWarning.TITLE_KEY, UnsavedWarning.FindReason(device));
        });
    }

    private void Collect(MessageGiftFrame frame)
    {
        if (!m_isGone)
            skelmir.MessagesController.CollectPlayerMessages([frame.CurrentMessage], _ => OnCollected(frame), OnCollectFailed);
    }

    private void OnMessages(Message[] messages)
    {
        if (m_isGone) return;
        // The backend no longer lists what it has marked as collected
        var unpaid = Owed.Where(owed => !Array.Exists(messages, message => message.Id == owed.Id));
        // BuildFrames makes a full list first, so Pay can shorten the owed list during the loop.
        // With letters 4 and 7 owed and 7 and 9 in the answer, 4 is paid here while 7 is listed
        // again. An owed letter for which no frame can be built stays owed.
        foreach (var frame in BuildFrames(unpaid)) Pay(frame);
        AllMessagesFormatted = BuildFrames(messages);
        if (AllMessagesFormatted.Find(static frame => frame.CurrentMessage.AutomaticDisplay) is { } first)
            Coroutiner.WaitUntil(() => CanOpenByItself, () => Open(first));
        signalBus.Fire(new OnMessageReceivedResponseSignal());
    }

    private List<MessageGiftFrame> BuildFrames(IEnumerable<Message> messages) =>
        [.. messages.Select(gifts.TryBuildMessageFrame).OfType<MessageGiftFrame>()];

    /// <summary>
    /// The wait before this can be long, so the index is looked up afresh, and a letter that has
    /// been replaced or collected is left alone.
    /// </summary>
    private void Open(MessageGiftFrame frame)
    {
        var index = AllMessagesFormatted.IndexOf(frame);
        if (index >= 0 && !frame.Collected) screenManager.GetScreen<MessageGiftScreen>().Show(new(index));
    }

    private void OnCollected(MessageGiftFrame frame)
    {
        if (m_isGone) return;
        Pay(frame);
        signalBus.Fire(new OnMessageRequestResponseSignal(true));
    }

    private void Pay(MessageGiftFrame frame)
    {
        frame.Collected = true;
        var rest = OwedWithout(frame.CurrentMessage);
        // Equal counts mean that the letter wasn't owed, so it is marked as collected but gives
        // nothing. This keeps a second call from paying twice.
        if (rest.Count == Owed.Count) return;
        // The note goes before the gifts are given, and Send follows both, so that the save it
        // sends holds the gifts without the debt.
        prefs.SetJson(OWED_KEY, rest);
        gifts.Give(frame);
        saveGameListener.Send();
    }

    private List<Message> OwedWithout(Message message) => Owed.FindAll(owed => owed.Id != message.Id);

    private void OnCollectFailed(SkelmirError error)
    {
        // The player is asked which town stays, and the letter waits for that one
        var isAsked = SaveRefusals.IsOutdated(error);
        if (!isAsked) Report(error, nameof(ConfirmMessageCollected));
        if (m_isGone) return;
        if (isAsked) signalBus.Fire(new OnMessageRequestResponseSignal(false));
        else Refuse(NO_CONNECTION_TITLE_KEY, NO_CONNECTION_DESCRIPTION_KEY);
    }

    private void Refuse(string titleKey, string descriptionKey)
    {
        dialogs.Tell(titleKey, descriptionKey);
        signalBus.Fire(new OnMessageRequestResponseSignal(false));
    }

    private void Report(SkelmirError error, string operation)
    {
        Log.Error(error.Summary);
        analyticsManager.SendCaughtError(error.Summary, $"MessageGiftManager.{operation}");
    }
}
