/*
 * Reads story records from JSON and registers them with a data provider. LoadDocument parses the
 * text, checks the list names against kinds and gives each list to AddRecords, which picks the
 * adder for the kind from _adders. The adder fixes the interface under which a record is
 * registered, whatever its class. A new kind needs only an entry in _adders, as kinds is derived
 * from it.
 */
namespace Tivra.PlotPoint;

/// <summary>Story records as files hold them: a list for each interface under which they are registered.</summary>
public static class PlotPointDocument
{
    /// <summary>
    /// Must stay above kinds: static initializers run from top to bottom, and kinds reads the keys.
    /// </summary>
    private static readonly Dictionary<Type, Action<IPlotPointDataProvider, IStaticData>> _adders = new()
    {
        [typeof(IPlotPointSequenceCollectionData)] = Add<IPlotPointSequenceCollectionData>,
        [typeof(IPlotPointActivationConditionData)] = Add<IPlotPointActivationConditionData>,
        [typeof(IPlotPointSequenceData)] = Add<IPlotPointSequenceData>,
        [typeof(IPlotPointFrameData)] = Add<IPlotPointFrameData>,
        [typeof(IPlotPointActionData)] = Add<IPlotPointActionData>,
    };

    /// <summary>By the names of their lists.</summary>
    public static IReadOnlyDictionary<string, Type> kinds { get; } = _adders.Keys.ToDictionary(kind => kind.Name);

    /// <summary>
    /// Runs once, after the initializers and before the first Parse, so the types are allowed by
    /// then.
    /// </summary>
    static PlotPointDocument() => StoredTypes.shared.AllowAll<IStaticData>(typeof(PlotPointDocument).Assembly);

    public static Dictionary<string, IPlotPointData[]> Parse(string text) => StoredJson.Read<Dictionary<string, IPlotPointData[]>>(text);

    /// <summary>Nothing is registered when anything in the text is wrong.</summary>
    public static void LoadDocument(this IPlotPointDataProvider dataProvider, string text)
    {
        var document = Parse(text);
        if (document.Keys.FirstOrDefault(kind => !kinds.ContainsKey(kind)) is { } unknown)
        {
            throw new DataException($"There are no story records of the kind {unknown}");
        }
        foreach (var (kind, records) in document)
        {
            dataProvider.AddRecords(kind, records);
        }
    }

    public static void AddRecords(this IPlotPointDataProvider dataProvider, string kind, IEnumerable<IStaticData> records)
    {
        foreach (var record in records)
        {
            // A kind that is not in kinds throws KeyNotFoundException here; LoadDocument has ruled
            // that out beforehand.
            _adders[kinds[kind]](dataProvider, record);
        }
    }

    private static void Add<T>(IPlotPointDataProvider dataProvider, IStaticData record) where T : class, IPlotPointData =>
        dataProvider.AddData(record as T ?? throw new DataException($"{record.GetType().Name} \"{record.id}\" is no {typeof(T).Name}"));
}
