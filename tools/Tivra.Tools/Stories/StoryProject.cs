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

    private string? FindFault(IPlotPointSequenceData sequence)
    {
        if (sequence.frameIds.Length == 0) return $"The sequence \"{sequence.id}\" has no frames";
        foreach (var frameId in sequence.frameIds)
        {
            var frame = FileOf<IPlotPointFrameData>(frameId)?.All<IPlotPointFrameData>().Last(record => record.id == frameId);
            if (frame is null) return $"The frame \"{frameId}\" is missing";
            if (frame.actors.Any(actor => actor is null)) return $"The frame \"{frameId}\" has an empty actor";
            foreach (var actionId in frame.actionIds)
                if (FileOf<IPlotPointActionData>(actionId) is null) return $"The action \"{actionId}\" is missing";
        }
        return null;
    }
}
