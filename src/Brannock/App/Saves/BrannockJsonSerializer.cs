using System.Globalization;
using Tivra;

namespace Brannock.App;

/// <summary>Stamps every flush, and tells what it wrote, so that the backend gets its copy.</summary>
public class BrannockJsonSerializer(string path, IEventManager eventManager) : JsonSerializer(path)
{
    public const string LATEST_SAVE = "latestSave";

    private bool m_isClosed;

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

    public override void Delete(string savedId)
    {
        if (!m_isClosed) base.Delete(savedId);
    }

    protected override void HandOverDirty()
    {
        if (m_isClosed)
        {
            _dirtyData.Clear();
            return;
        }
        var stamp = TimerUtil.ToTimestamp(CorvaneTimerService.CurrentServerTime).ToString(CultureInfo.InvariantCulture);
        Write(LATEST_SAVE, stamp);
        var texts = new OrderedDictionary<string, string> { [LATEST_SAVE] = stamp };
        foreach (var (savedId, record) in _dirtyData)
        {
            texts[savedId] = StoredJson.Write(record);
            Write(savedId, texts[savedId], record);
        }
        var notice = eventManager.Get<SavedDataSerializedEvent>();
        (notice.savedData, notice.savedDataJson) = (new(_dirtyData), texts);
        _dirtyData.Clear();
        eventManager.Dispatch(notice);
    }
}
