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

/// <summary>Collects what every flush has written, and sends it to the backend from time to time.</summary>
public sealed class SaveGameListener
{
    private const string TIME_INTERVAL_KEY = "time_interval_to_save";
    private const int TIME_INTERVAL_DEFAULT_VALUE = 60;

    private readonly IEventManager m_eventManager;
    private readonly PlayerPersistenceManager m_playerPersistenceManager;
    private readonly AttributeRules m_attributeRules;
    private readonly PendingSaves m_pendingSaves;
    private readonly TimeProvider m_clock;
    private readonly OrderedDictionary<string, string> m_playerPesistences;
    private readonly OrderedDictionary<string, AttributeItem> m_playerAttributes = [];
    private readonly List<ISyncedPlayerAttribute> m_syncedPlayerAttributes = [];
    /// <summary>What they said at the last flush. It outlives them until the backend has got it.</summary>
    private readonly OrderedDictionary<string, AttributeItem> m_lastSyncedValues = [];
    private readonly Queue<Action> m_waitingRequests = [];
    /// <summary>Who waits for the next save; null without one.</summary>
    private List<(Action<SyncSaveProgress.Response>? OnSuccess, Action<SkelmirError>? OnFailure)>? m_waitingForNext;
    private readonly List<Action> m_stepsAfterSave = [];
    private long? m_lastSavedPersistenceTime;
    private bool m_isClosed;

    public SaveGameListener(
        IEventManager eventManager, PlayerPersistenceManager playerPersistenceManager, AttributeRules attributeRules,
        PendingSaves pendingSaves, ISettingsReader settings, TimeProvider clock)
    {
        (m_eventManager, m_playerPersistenceManager, m_attributeRules) = (eventManager, playerPersistenceManager, attributeRules);
        (m_pendingSaves, m_clock) = (pendingSaves, clock);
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

    public void ForceSyncSaveProgress(Action<SyncSaveProgress.Response>? responseCallback)
    {
        TryFlush();
        SyncSaveProgress(responseCallback, null);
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

    /// <summary>The next flush is sent at once: for what the backend, unlike this device, would not give a second time.</summary>
    public void SendNextFlush() => m_lastSavedPersistenceTime = null;

    /// <summary>
    /// Runs the step when the backend has accepted a save that holds all that is written by now. Until then nobody knows whether this
    /// town stays or another device's. Without such a save it never runs, and the next start has to see to it.
    /// </summary>
    public void OnceAccepted(Action step) => m_stepsAfterSave.Add(step);

    /// <summary>For a pause or the end of the program, when no flush may follow soon.</summary>
    public void SendRest(Action? onAnswered = null)
    {
        if (!IsSending || m_isClosed || m_playerPesistences.Count + m_lastSyncedValues.Count == 0) onAnswered?.Invoke();
        // Afterwards there may be nothing left, or nothing that may be sent
        else if (RequestStatus == SaveRequestStatus.REQUESTING) m_waitingRequests.Enqueue(() => SendRest(onAnswered));
        else SyncSaveProgress(_ => onAnswered?.Invoke(), _ => onAnswered?.Invoke());
    }

    /// <summary>
    /// Waits for the request before it: of two at a time the older one could arrive last. All who wait share the next one, which takes
    /// along whatever there is by then.
    /// </summary>
    public void SyncSaveProgress(Action<SyncSaveProgress.Response>? onSuccess, Action<SkelmirError>? onFailure)
    {
        if (m_isClosed) return;
        if (RequestStatus == SaveRequestStatus.REQUESTING)
        {
            if (m_waitingForNext is null) m_waitingRequests.Enqueue(SendForAll);
            (m_waitingForNext ??= []).Add((onSuccess, onFailure));
            return;
        }
        m_lastSavedPersistenceTime = m_clock.GetTimestamp();
        LastSaveTime = m_clock.GetLocalNow();
        RequestStatus = SaveRequestStatus.REQUESTING;
        NoteSyncedValues();
        PersistenceItem[] items = [.. m_playerPesistences.Select(static p => new PersistenceItem(p.Key, p.Value))];
        AttributeItem[] attributes = [.. m_playerAttributes.Values, .. m_lastSyncedValues.Values];
        Action[] steps = [.. m_stepsAfterSave];
        m_playerPersistenceManager.SyncSaveProgress(items, attributes, response =>
        {
            Forget(items, attributes);
            m_stepsAfterSave.RemoveRange(0, steps.Length);
            OnAnswered(SaveRequestStatus.SUCCEEDED, () =>
            {
                foreach (var step in steps) step();
                onSuccess?.Invoke(response);
            });
        }, error => OnAnswered(SaveRequestStatus.FAILED, () => onFailure?.Invoke(error)));
    }

    private void SendForAll()
    {
        var waiting = m_waitingForNext!;
        m_waitingForNext = null;
        SyncSaveProgress(
            response => waiting.ForEach(caller => caller.OnSuccess?.Invoke(response)),
            error => waiting.ForEach(caller => caller.OnFailure?.Invoke(error)));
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
        if (IsSending && isDue && RequestStatus != SaveRequestStatus.REQUESTING) SyncSaveProgress(null, null);
    }

    private void OnAnswered(SaveRequestStatus status, Action tell)
    {
        RequestStatus = status;
        try
        {
            tell();
        }
        finally
        {
            while (RequestStatus != SaveRequestStatus.REQUESTING && m_waitingRequests.TryDequeue(out var next)) next();
        }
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
}
