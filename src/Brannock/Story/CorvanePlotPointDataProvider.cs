using Brannock.Files;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The downloaded scenes: a file each, read at the start and taken apart when its scene is first asked for.</summary>
public class CorvanePlotPointDataProvider : PlotPointDataProvider
{
    public const string APPROVED_ACTORS_FILE_NAME = "approved_actors.json";

    private readonly Dictionary<string, Task<string?>> m_texts = [];

    public CorvanePlotPointDataProvider(IEventManager eventManager, string folder) : base(eventManager)
    {
        if (!Directory.Exists(folder))
        {
            Log.Warning($"There are no stories: the folder \"{folder}\" is missing");
            return;
        }
        m_texts = Directory.GetFiles(folder, "*.json").Where(static f => Path.GetFileName(f) != APPROVED_ACTORS_FILE_NAME)
            .ToDictionary(static f => Path.GetFileNameWithoutExtension(f), static f => Task.Run(() => SafeFile.ReadText(f)));
    }

    public IEnumerable<string> SequenceIds => m_texts.Keys.Order(StringComparer.Ordinal);

    /// <summary>Whether there is such a scene; its file may still turn out to be faulty.</summary>
    public bool Has(string id) => m_texts.ContainsKey(id);

    /// <summary>Waits for the disk. A scene that can't be read now would be missing until the next start.</summary>
    public void FinishReading() => Task.WaitAll([.. m_texts.Values]);

    protected override T? GetData<T>(string id, Dictionary<Type, Dictionary<string, IPlotPointData>> plotPointData) where T : class
    {
        if (typeof(T) == typeof(IPlotPointSequenceData)) Read(id, plotPointData);
        return base.GetData<T>(id, plotPointData);
    }

    private void Read(string id, Dictionary<Type, Dictionary<string, IPlotPointData>> plotPointData)
    {
        if (plotPointData.GetValueOrDefault(typeof(IPlotPointSequenceData))?.ContainsKey(id) == true
            || !m_texts.TryGetValue(id, out var text))
            return;
        try
        {
            this.LoadDocument(text.GetAwaiter().GetResult() ?? throw new FileNotFoundException("Its file is gone"));
        }
        catch (Exception fault)
        {
            throw new PlotPointDataNotFoundException($"The scene \"{id}\" can't be read: {fault.GetBaseException().Message}", fault);
        }
    }
}
