using System.Globalization;
using Newtonsoft.Json;
using Tivra;

namespace Brannock.App;

/// <summary>
/// Stamps every flush, and tells what it wrote, so that the backend gets its copy. Records that change together are kept
/// together: what a kill leaves half written is finished by the next start.
/// </summary>
public class BrannockJsonSerializer : Tivra.JsonSerializer
{
    public const string LATEST_SAVE = "latestSave", LATEST_FLUSH = "latestFlush";

    private readonly IEventManager m_eventManager;
    private bool m_isClosed;

    public BrannockJsonSerializer(string path, IEventManager eventManager) : base(path)
    {
        m_eventManager = eventManager;
        FinishLatestFlush();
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
        var texts = new OrderedDictionary<string, string> { [LATEST_SAVE] = stamp };
        foreach (var (savedId, record) in _dirtyData) texts[savedId] = StoredJson.Write(record);
        if (_dirtyData.Count > 1) Write(LATEST_FLUSH, JsonConvert.SerializeObject(texts));
        else Delete(LATEST_FLUSH);
        foreach (var (savedId, text) in texts) Write(savedId, text, _dirtyData.GetValueOrDefault(savedId));
        var notice = m_eventManager.Get<SavedDataSerializedEvent>();
        (notice.savedData, notice.savedDataJson) = (new(_dirtyData), texts);
        _dirtyData.Clear();
        m_eventManager.Dispatch(notice);
    }

    /// <summary>What a kill may have kept from reaching the records; nothing when it can't be read.</summary>
    public static OrderedDictionary<string, string> ReadFlush(string folder)
    {
        var file = Path.Combine(folder, $"{LATEST_FLUSH}.json");
        try
        {
            return File.Exists(file) ? JsonConvert.DeserializeObject<OrderedDictionary<string, string>>(File.ReadAllText(file)) ?? [] : [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("The latest flush can't be read; the records stand as they are", e);
            return [];
        }
    }

    private void FinishLatestFlush()
    {
        foreach (var (savedId, text) in ReadFlush(_path)) Write(savedId, text);
    }
}
