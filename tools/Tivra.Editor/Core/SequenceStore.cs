namespace Tivra.Tools.PlotPoint;

/// <summary>
/// Makes one change to the project folder, starting from what its files hold now. A sequence has a file with its frames and their
/// actions, as the game's scenes do. Whatever can't be done ends in an <see cref="IOException"/> with a text for the user.
/// </summary>
public sealed class SequenceStore(StoryFolder folder)
{
    private readonly StoryProject _project = folder.Read();
    private StoryFile? _newFile;

    /// <summary>A saved sequence stays in its file; a new one gets its own in that folder. Answers the file's path.</summary>
    public string Save(
        IPlotPointSequenceData sequence, IEnumerable<IPlotPointFrameData> frames, IEnumerable<IPlotPointActionData> actions,
        string inFolder)
    {
        var file = _project.FileOf<IPlotPointSequenceData>(sequence.id) ?? (_newFile = NewFile(sequence.id, inFolder));
        RemoveFrames(file, sequence.id);
        if (sequence.frameIds.FirstOrDefault(id => _project.FileOf<IPlotPointFrameData>(id) is not null) is { } taken)
            throw new IOException($"Another sequence has a frame called \"{taken}\". Choose another ID.");
        file.Put(sequence);
        foreach (var frame in frames) file.Put(frame);
        foreach (var action in actions) file.Put(action);
        folder.Write(file);
        return file.path;
    }

    /// <summary>When this fails, a file that was just made goes again, so that the same save can be tried once more.</summary>
    public void AddToCollection(string sequenceId, string collectionId, string conditionId)
    {
        try
        {
            WriteActivator(sequenceId, collectionId, conditionId);
        }
        catch when (_newFile is not null)
        {
            folder.Delete(_newFile);
            throw;
        }
    }

    /// <summary>A saved record is replaced in its own file; a new one joins the file at that path, which is made if need be.</summary>
    public void SaveRecord<T>(T record, string path) where T : IPlotPointData
    {
        var file = _project.FileOf<T>(record.id) ?? _project.files.FirstOrDefault(one => one.path == path)
            ?? NewFile(Path.GetFileNameWithoutExtension(path), Path.GetDirectoryName(path) ?? "");
        file.Put(record);
        folder.Write(file);
    }

    /// <summary>The sequences that show the frame lose it first, so that none is left with a missing frame.</summary>
    public void DeleteFrameAsset(string frameId)
    {
        var users = Array.FindAll(_project.All<IPlotPointSequenceData>(), one => one.frameIds.Contains(frameId));
        if (Array.Find(users, one => one.frameIds.All(id => id == frameId)) is { } emptied)
            throw new IOException($"\"{frameId}\" is the only frame of \"{emptied.id}\".");
        foreach (var user in users)
            SaveRecord<IPlotPointSequenceData>(new PlotPointSequenceData(user.id, [.. user.frameIds.Where(id => id != frameId)]), "");
        if (_project.FileOf<IPlotPointFrameData>(frameId) is not { } file) return;
        file.Remove<IPlotPointFrameData>(frameId);
        WriteOrDelete(file);
    }

    /// <summary>Without a collection's id, out of all that name it.</summary>
    public void DeleteSequenceFromCollections(string sequenceId, string? collectionId = null)
    {
        foreach (var file in _project.files)
            foreach (var collection in file.All<IPlotPointSequenceCollectionData>().Where(one => one.Contains(sequenceId)))
            {
                if (collectionId is not null && collection.id != collectionId) continue;
                var others = collection.activators.Cast<PlotPointActivatorData>().Where(one => one.plotPointSequenceId != sequenceId);
                file.Put<IPlotPointSequenceCollectionData>(
                    new PlotPointSequenceCollectionData(collection.id, collection.associatedStageId, [.. others]));
                folder.Write(file);
            }
    }

    public void DeleteSequenceAsset(string sequenceId)
    {
        if (_project.FileOf<IPlotPointSequenceData>(sequenceId) is not { } file) return;
        RemoveFrames(file, sequenceId);
        file.Remove<IPlotPointSequenceData>(sequenceId);
        WriteOrDelete(file);
    }

    /// <summary>The file goes when it holds nothing else that is needed.</summary>
    private void WriteOrDelete(StoryFile file)
    {
        if (IsNeeded(file)) folder.Write(file);
        else folder.Delete(file);
    }

    private void WriteActivator(string sequenceId, string collectionId, string conditionId)
    {
        var file = _project.FileOf<IPlotPointSequenceCollectionData>(collectionId)
            ?? throw new IOException($"The collection \"{collectionId}\" is no longer in the project folder.");
        var collection = (PlotPointSequenceCollectionData)file.All<IPlotPointSequenceCollectionData>().Last(one => one.id == collectionId);
        collection.AddActivator(conditionId, sequenceId);
        folder.Write(file);
    }

    private StoryFile NewFile(string sequenceId, string inFolder)
    {
        if (!StoryFolder.IsValidId(sequenceId))
            throw new IOException("An ID is made of letters, digits, \"_\", \"-\" and single points, and does not begin with a point.");
        var path = inFolder.Length == 0 ? $"{sequenceId}.json" : $"{inFolder}/{sequenceId}.json";
        return folder.Exists(path) ? throw new IOException($"There is a file {path} already. Choose another ID.") : new(path);
    }

    /// <summary>Takes the frames of a saved sequence out of its file, but not those that another sequence shows too.</summary>
    private void RemoveFrames(StoryFile file, string sequenceId)
    {
        var frameIds = _project.All<IPlotPointSequenceData>().ToLookup(one => one.id == sequenceId, one => one.frameIds);
        var unshared = frameIds[true].SelectMany(ids => ids).Except(frameIds[false].SelectMany(ids => ids));
        foreach (var frameId in unshared) file.Remove<IPlotPointFrameData>(frameId);
    }

    private bool IsNeeded(StoryFile file)
    {
        var others = _project.files.Where(other => other != file).ToList();
        var actionsFoundOnlyHere = _project.All<IPlotPointFrameData>().SelectMany(frame => frame.actionIds)
            .Where(id => !others.Exists(other => other.Has<IPlotPointActionData>(id)));
        return Holds<IPlotPointSequenceData>() || Holds<IPlotPointFrameData>() || Holds<IPlotPointSequenceCollectionData>()
            || Holds<IPlotPointActivationConditionData>() || actionsFoundOnlyHere.Any(file.Has<IPlotPointActionData>);

        bool Holds<T>() where T : IPlotPointData => file.All<T>().Length > 0;
    }
}
