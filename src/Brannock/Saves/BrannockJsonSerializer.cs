using System.Globalization;
using Brannock.App;
using Tivra;

namespace Brannock.Saves;

/// <summary>Stamps every flush, keeps the <see cref="RecordList"/>, and tells what it wrote, so that the backend gets its copy.</summary>
public class BrannockJsonSerializer : Tivra.JsonSerializer
{
    public const string LATEST_SAVE = "latestSave";

    private readonly IEventManager m_eventManager;
    private readonly ServerTime m_serverTime;
    private readonly HashSet<string> m_records;
    private bool m_isClosed, m_isListStored;

    public BrannockJsonSerializer(SaveFolder files, IEventManager eventManager, ServerTime serverTime) : base(files, Loop.Current.Post)
    {
        m_eventManager = eventManager;
        m_serverTime = serverTime;
        m_records = [.. files.FindIds().Where(RecordList.IsRecord), .. RecordList.Read(files) ?? []];
    }

    /// <summary>
    /// A flush that somebody waits for is written within its frame, so that frames on a hurried clock can't outrun the disk.
    /// </summary>
    public bool KeepsStep { get; init; }

    /// <summary>What was handed over is still written; from then on the files belong to somebody else.</summary>
    public void Close()
    {
        if (m_isClosed) return;
        try
        {
            FinishWriting();
        }
        catch (IOException e)
        {
            Log.Error("The last changes could not be saved", e);
        }
        m_isClosed = true;
    }

    /// <summary>As <see cref="Close"/>, in the middle of a frame that went wrong: nothing of it is kept.</summary>
    public void Abandon()
    {
        m_isClosed = true;
        files.Finish();
    }

    public override void Serialize<T>(string savedId, T record)
    {
        if (!m_isClosed) base.Serialize(savedId, record);
    }

    protected override void HandOver(
        OrderedDictionary<string, string?> changes, Dictionary<string, ISavedData> records, Action<bool>? onStored)
    {
        if (m_isClosed)
        {
            onStored?.Invoke(false);
            return;
        }
        var stamp = TimerUtil.ToTimestamp(m_serverTime.CurrentServerTime).ToString(CultureInfo.InvariantCulture);
        var list = UpdateList(changes);
        changes.Insert(0, LATEST_SAVE, stamp);
        Commit(list is null ? changes : new(changes) { [RecordList.SAVED_ID] = list }, onStored);
        if (KeepsStep && onStored is not null) files.Finish();
        var notice = m_eventManager.Get<SavedDataSerializedEvent>();
        (notice.savedData, notice.savedDataJson) = (records, changes);
        m_eventManager.Dispatch(notice);
    }

    /// <summary>Returns the list's new text, or null when it stays. Deletions of what never had a file are dropped.</summary>
    private string? UpdateList(OrderedDictionary<string, string?> changes)
    {
        foreach (var (savedId, text) in changes.ToArray())
        {
            if (text is null ? m_records.Remove(savedId) : m_records.Add(savedId)) m_isListStored = false;
            else if (text is null) changes.Remove(savedId);
        }
        if (m_isListStored) return null;
        m_isListStored = true;
        return RecordList.Write(m_records);
    }
}
