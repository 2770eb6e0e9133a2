using Brannock.App;
using Skelmir.Models.Entities;
using Skelmir.Models.Requests;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Saves;

public enum SaveRequestStatus { NONE, SUCCEEDED, FAILED, REQUESTING }

/// <summary>A number of the player that goes along with every save.</summary>
public interface ISyncedPlayerAttribute
{
    /// <summary>Null when there is nothing to tell now.</summary>
    AttributeItem? GetAttributeItem();
}

/// <summary>
/// Collects what every flush has written, and sends it to the backend from time to time. Whoever can't leave it at that takes
/// <see cref="Send"/>, or <see cref="SyncSaveProgress"/> when the player waits for the answer.
/// </summary>
public sealed class SaveGameListener
{
    private const string TIME_INTERVAL_KEY = "time_interval_to_save";
    private const int TIME_INTERVAL_DEFAULT_VALUE = 60;

    private readonly IEventManager m_eventManager;
    private readonly ISerializer m_serializer;
    private readonly PlayerPersistenceManager m_playerPersistenceManager;
    private readonly AttributeRules m_attributeRules;
    private readonly PendingSaves m_pendingSaves;
    private readonly TimeProvider m_clock;
    private readonly OrderedDictionary<string, string> m_playerPesistences;
    private readonly OrderedDictionary<string, AttributeItem> m_playerAttributes = [];
    private readonly List<ISyncedPlayerAttribute> m_syncedPlayerAttributes = [];
    /// <summary>What they said at the last flush. It outlives them until the backend has got it.</summary>
    private readonly OrderedDictionary<string, AttributeItem> m_lastSyncedValues = [];
    /// <summary>Who waits for the next save.</summary>
    private readonly List<Waiting> m_waiting = [];
    /// <summary>Null when the next one is due at once.</summary>
    private long? m_lastSavedPersistenceTime;
    private bool m_isClosed;

    public SaveGameListener(
        IEventManager eventManager, ISerializer serializer, PlayerPersistenceManager playerPersistenceManager,
        AttributeRules attributeRules, PendingSaves pendingSaves, ISettingsReader settings, TimeProvider clock)
    {
        (m_eventManager, m_serializer, m_playerPersistenceManager) = (eventManager, serializer, playerPersistenceManager);
        (m_attributeRules, m_pendingSaves, m_clock) = (attributeRules, pendingSaves, clock);
        TimeIntervalToSave = settings.Get(TIME_INTERVAL_KEY, TIME_INTERVAL_DEFAULT_VALUE);
        m_playerPesistences = pendingSaves.GetPlayerPrefsPersistences();
        foreach (var (key, json) in m_playerPesistences) SyncPlayerAttribute(key, json);
        foreach (var item in pendingSaves.Attributes) m_lastSyncedValues[item.Name ?? ""] = item;
        eventManager.Subscribe<SavedDataSerializedEvent>(OnSavedDataSerialized);
    }

    public SaveRequestStatus RequestStatus { get; private set; }
    /// <summary>Null before the first one.</summary>
    public DateTimeOffset? LastSaveTime { get; private set; }
    /// <summary>In seconds.</summary>
    public int TimeIntervalToSave { get; }

    /// <summary>Writes what is still in memory; its owner knows how.</summary>
    public Action? Flush { get; init; }

    /// <summary>
    /// Only while there is a town. Once its scene goes nobody would hear the answer: changes are only kept for the next start.
    /// </summary>
    public bool IsSending
    {
        get;
        set
        {
            field = value;
            HasBegun |= value;
        }
    }

    /// <summary>False until its town stands. All that waits on the device is then left from an earlier one.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Stops collecting and sending for good. What is pending stays on the device.</summary>
    public void Close()
    {
        m_isClosed = true;
        m_eventManager.Unsubscribe<SavedDataSerializedEvent>(OnSavedDataSerialized);
    }

    /// <summary>
    /// Stores what this frame changes, and sends it right then instead of within the next minute: for what the backend, unlike this
    /// device, would not give a second time.
    /// </summary>
    /// <param name="onceAccepted">
    /// Runs when the disk and the backend have it, however many saves that takes. Until then another device's town may take the place
    /// of this one, so whatever that would need is used up only here. If it never runs, the next start has to see to it.
    /// </param>
    public void Send(Action? onceAccepted = null) => m_serializer.Flush(isStored =>
    {
        if (isStored && onceAccepted is not null) m_waiting.Add(new(_ => onceAccepted(), null));
        SendRest();
    });

    /// <summary>Sends what is written by now, also while nothing else may be sent, and tells how that went.</summary>
    public void SyncSaveProgress(Action<SyncSaveProgress.Response>? onSuccess, Action<SkelmirError>? onFailure)
    {
        if (m_isClosed) return;
        m_waiting.Add(new(onSuccess, onFailure ?? (static _ => { })));
        SendRest();
    }

    /// <summary>The same, after writing what is in memory, in the middle of a frame.</summary>
    public void ForceSyncSaveProgress(Action<SyncSaveProgress.Response>? responseCallback)
    {
        TryFlush();
        SyncSaveProgress(responseCallback, null);
    }

    /// <summary>
    /// Sends what the backend lacks, for the end of the program, when no flush follows. A request that is under way comes first: of two
    /// at a time the older one could arrive last.
    /// </summary>
    public void SendRest()
    {
        m_lastSavedPersistenceTime = null;
        if (m_isClosed || RequestStatus == SaveRequestStatus.REQUESTING) return;
        var hasRest = m_waiting.Count + m_playerPesistences.Count + m_lastSyncedValues.Count > 0;
        if (IsSending && hasRest || m_waiting.Exists(static waiting => waiting.OnFailure is not null)) Request();
    }

    /// <summary>Flushes ahead of a request. A disk that refuses is only logged.</summary>
    public void TryFlush()
    {
        try
        {
            Flush?.Invoke();
        }
        catch (IOException e)
        {
            // The backend's copy matters all the more then
            Log.Error("The changes could not be saved before they were sent", e);
        }
    }

    public void ClearChanges()
    {
        m_pendingSaves.DeletePlayerPrefsPersistences();
        m_playerPesistences.Clear();
        m_playerAttributes.Clear();
        m_lastSyncedValues.Clear();
    }

    /// <summary>Takes the place of one for the same attribute. Those without an item are not compared.</summary>
    public void AddSyncedAttribute(ISyncedPlayerAttribute syncedPlayerAttribute)
    {
        var name = syncedPlayerAttribute.GetAttributeItem()?.Name;
        var place = m_syncedPlayerAttributes.FindIndex(
            known => known == syncedPlayerAttribute || name is not null && known.GetAttributeItem()?.Name == name);
        if (place >= 0) m_syncedPlayerAttributes.RemoveAt(place);
        m_syncedPlayerAttributes.Add(syncedPlayerAttribute);
    }

    public void RemoveSyncedAttribute(ISyncedPlayerAttribute syncedPlayerAttribute) =>
        m_syncedPlayerAttributes.Remove(syncedPlayerAttribute);

    private void OnSavedDataSerialized(SavedDataSerializedEvent notice)
    {
        foreach (var (key, json) in notice.savedDataJson)
        {
            if (key == BrannockJsonSerializer.LATEST_SAVE) continue;
            m_playerPesistences[key] = json ?? PendingSaves.DELETED;
            SyncPlayerAttribute(key, m_playerPesistences[key]);
        }
        NoteSyncedValues();
        StorePending();
        var isDue = m_lastSavedPersistenceTime is not { } last || m_clock.GetElapsedTime(last).TotalSeconds > TimeIntervalToSave;
        if (IsSending && isDue && RequestStatus != SaveRequestStatus.REQUESTING) Request();
    }

    private void Request()
    {
        m_lastSavedPersistenceTime = m_clock.GetTimestamp();
        LastSaveTime = m_clock.GetLocalNow();
        RequestStatus = SaveRequestStatus.REQUESTING;
        NoteSyncedValues();
        PersistenceItem[] items = [.. m_playerPesistences.Select(static p => new PersistenceItem(p.Key, p.Value))];
        AttributeItem[] attributes = [.. m_playerAttributes.Values, .. m_lastSyncedValues.Values];
        Waiting[] waiting = [.. m_waiting];
        m_waiting.Clear();
        m_playerPersistenceManager.SyncSaveProgress(items, attributes, response =>
        {
            Forget(items, attributes);
            OnAnswered(SaveRequestStatus.SUCCEEDED, waiting, one => one.OnSuccess?.Invoke(response));
        }, error =>
        {
            m_waiting.InsertRange(0, waiting.Where(static one => one.OnFailure is null));
            OnAnswered(SaveRequestStatus.FAILED, waiting, one => one.OnFailure?.Invoke(error));
        });
    }

    private void OnAnswered(SaveRequestStatus status, Waiting[] waiting, Action<Waiting> tell)
    {
        RequestStatus = status;
        foreach (var one in waiting)
        {
            try
            {
                tell(one);
            }
            catch (Exception e)
            {
                // The others wait for something else
                Log.Error("What waited for a save has failed", e);
            }
        }
        if (m_lastSavedPersistenceTime is null) SendRest();
    }

    private void NoteSyncedValues()
    {
        foreach (var provider in m_syncedPlayerAttributes)
            if (provider.GetAttributeItem() is { Name: { } name } item)
                m_lastSyncedValues[name] = new() { PlayerId = item.PlayerId, Name = name, Value = item.Value };
    }

    private void StorePending()
    {
        m_pendingSaves.SetPlayerPrefsPersistences(m_playerPesistences);
        m_pendingSaves.Attributes = [.. m_lastSyncedValues.Values];
    }

    /// <summary>What changed while the request was under way goes with the next one.</summary>
    private void Forget(PersistenceItem[] sent, AttributeItem[] sentAttributes)
    {
        if (m_isClosed) return;
        foreach (var item in sent)
            if (m_playerPesistences.TryGetValue(item.Key!, out var json) && json == item.Value) m_playerPesistences.Remove(item.Key!);
        foreach (var attribute in sentAttributes)
        {
            if (m_playerAttributes.GetValueOrDefault(attribute.Name!) == attribute) m_playerAttributes.Remove(attribute.Name!);
            if (m_lastSyncedValues.GetValueOrDefault(attribute.Name!) == attribute) m_lastSyncedValues.Remove(attribute.Name!);
        }
        StorePending();
    }

    private void SyncPlayerAttribute(string key, string json)
    {
        if (m_attributeRules.DeriveFrom(key, json) is { Name: { } name } attribute) m_playerAttributes[name] = attribute;
    }

    /// <param name="OnFailure">Null for those who wait on until a save is accepted.</param>
    private sealed record Waiting(Action<SyncSaveProgress.Response>? OnSuccess, Action<SkelmirError>? OnFailure);
}
