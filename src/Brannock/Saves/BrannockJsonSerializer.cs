using System.Globalization;
using Brannock.App;
using Tivra;

namespace Brannock.Saves;

/// <summary>Stamps every flush, and tells what it wrote, so that the backend gets its copy.</summary>
public class BrannockJsonSerializer : Tivra.JsonSerializer
{
    public const string LATEST_SAVE = "latestSave";

    private readonly IEventManager m_eventManager;
    private readonly ServerTime m_serverTime;
    private bool m_isClosed;

    public BrannockJsonSerializer(string path, IEventManager eventManager, ServerTime serverTime) : base(path, Loop.Current.Post)
    {
        m_eventManager = eventManager;
        m_serverTime = serverTime;
    }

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

    public override void Serialize<T>(string savedId, T record)
    {
        if (!m_isClosed) base.Serialize(savedId, record);
    }

    protected override void HandOver(OrderedDictionary<string, string?> changes, Dictionary<string, ISavedData> records, Action<bool>? onStored)
    {
        if (m_isClosed)
        {
            onStored?.Invoke(false);
            return;
        }
        var stamp = TimerUtil.ToTimestamp(m_serverTime.CurrentServerTime).ToString(CultureInfo.InvariantCulture);
        changes.Insert(0, LATEST_SAVE, stamp);
        Commit(changes, onStored);
        var notice = m_eventManager.Get<SavedDataSerializedEvent>();
        (notice.savedData, notice.savedDataJson) = (records, changes);
        m_eventManager.Dispatch(notice);
    }
}
