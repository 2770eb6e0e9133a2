namespace Tivra.Tools;

/// <summary>What a project folder held when it was read: its sound files, and a line for each that is not.</summary>
public sealed class StoryProject(List<StoryFile> files, List<string> faults)
{
    public IReadOnlyList<StoryFile> files => _files;
    public IReadOnlyList<string> faults => _faults;

    private readonly List<StoryFile> _files = files;
    private readonly List<string> _faults = faults;

    /// <summary>One record for each id; of two the later file's counts, as in the registry.</summary>
    public T[] All<T>() where T : IPlotPointData =>
        [.. _files.SelectMany(file => file.All<T>()).GroupBy(record => record.id).Select(same => same.Last())];

    public StoryFile? FileOf<T>(string id) where T : IPlotPointData => _files.FindLast(file => file.Has<T>(id));

    /// <summary>A sequence and its frames as text, to tell whether their files have changed. Empty when there is none.</summary>
    public string TextOf(string sequenceId) => Array.Find(All<IPlotPointSequenceData>(), one => one.id == sequenceId) is { } sequence
        ? string.Concat(sequence.frameIds.Select(id => StoredJson.Write(FindFrame(id)!)))
        : "";

    /// <summary>Puts a collection's story into the database, and the sequences that are in none, for the story tool to play.</summary>
    public void Fill(PlotPointDatabase database, IPlotPointSequenceCollectionData collection)
    {
        var collections = All<IPlotPointSequenceCollectionData>();
        database.sequenceCollection.SetData(collection);
        database.sequences = Assets(All<IPlotPointSequenceData>()
            .Where(sequence => collection.Contains(sequence) || !collections.Any(other => other.Contains(sequence))));
        database.activationConditions = Assets(All<IPlotPointActivationConditionData>());
        database.frames = Assets(All<IPlotPointFrameData>());
        database.actions = Assets(All<IPlotPointActionData>());
    }

    /// <summary>Takes out the files with a sequence that could not be played, until all that remain can.</summary>
    internal void SetAsideUnplayable()
    {
        for (var i = 0; i < _files.Count; i++)
        {
            if (_files[i].All<IPlotPointSequenceData>().Select(FindFault).FirstOrDefault(f => f is not null) is not { } fault) continue;
            _faults.Add($"{_files[i].path}: {fault}");
            _files.RemoveAt(i);
            i = -1;
        }
    }

    private static PlotPointDataAsset<T>[] Assets<T>(IEnumerable<T> records) where T : class, IPlotPointData =>
        [.. records.Select(record => new PlotPointDataAsset<T>(record, record.id))];

    private IPlotPointFrameData? FindFrame(string id) =>
        FileOf<IPlotPointFrameData>(id)?.All<IPlotPointFrameData>().Last(record => record.id == id);

    private string? FindFault(IPlotPointSequenceData sequence)
    {
        if (sequence.frameIds.Length == 0) return $"The sequence \"{sequence.id}\" has no frames";
        foreach (var frameId in sequence.frameIds)
        {
            var frame = FindFrame(frameId);
            if (frame is null) return $"The frame \"{frameId}\" is missing";
            if (frame.actors.Any(actor => actor is null)) return $"The frame \"{frameId}\" has an empty actor";
            foreach (var actionId in frame.actionIds)
                if (FileOf<IPlotPointActionData>(actionId) is null) return $"The action \"{actionId}\" is missing";
        }
        return null;
    }
}
