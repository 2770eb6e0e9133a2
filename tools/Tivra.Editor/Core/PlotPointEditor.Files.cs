namespace Tivra.Tools.PlotPoint;

public partial class PlotPointEditor
{
    [Inject] private readonly StoryFolder _folder = null!;
    private readonly HashSet<string> _reportedFaults = [];
    /// <summary>By sequence id: what its file held when the working copies were made.</summary>
    private readonly Dictionary<string, string> _loadedTexts = [];
    private StoryProject _project = null!;
    private ConfirmationPopup m_popup = null!;
    private FolderChooser m_folderChooser = null!;
    private Label m_statusText = null!;

    /// <summary>Reads the project folder into the registry, and names the files that are no story, each once.</summary>
    public void ReadProject()
    {
        _project = _folder.Read();
        dataProvider.LoadAllAssets(_project);
        string[] faults = [.. _project.faults.Where(_reportedFaults.Add)];
        if (faults.Length > 0) m_popup.ShowMessage("These files can't be read as stories, and stay as they are", faults);
    }

    public virtual IPlotPointSequenceCollectionData? GetCollectionForSequence(string sequenceId) =>
        Array.Find(dataProvider.GetAllBaseData<IPlotPointSequenceCollectionData>(), collection => collection!.Contains(sequenceId));

    /// <summary>The file that holds a saved sequence, from the project folder.</summary>
    public string? GetPathOfSequence(string sequenceId) => _folder.Read().FileOf<IPlotPointSequenceData>(sequenceId)?.path;

    /// <summary>Whether the frames of a sequence differ, as last read, from what the editor loaded.</summary>
    public bool HasFileChanged(string sequenceId) =>
        _loadedTexts.TryGetValue(sequenceId, out var loaded) && loaded != _project.TextOf(sequenceId);

    /// <summary>Lets the user choose among the folders of the project. Cancelling gives no answer.</summary>
    public virtual void SaveFileLocation(string title, string message, string startFolder, Action<string> onChosen) =>
        m_folderChooser.Open(title, message, _folder.ListFolders(), startFolder, onChosen);

    /// <summary>Saves the sequence on the screen, and goes on with the saved one. False, after a message, when that failed.</summary>
    public virtual bool SaveSequence(string collectionId, string activationConditionId, string sequenceId, string folder)
    {
        var isSaved = TryChange("The sequence was not saved", store =>
        {
            // These copies are not registered: after a failure the sequence on the screen must still find its own frames
            PlotPointFrameData[] frames = [.. sequence.frameIds.Select((id, index) => Copy(FindFrame(id), FrameId(sequenceId, index)))];
            var saved = new PlotPointSequenceData(sequenceId, [.. frames.Select(frame => frame.id)]);
            var actions = dataProvider.GetData<IPlotPointActionData>([.. frames.SelectMany(frame => frame.actionIds)]);
            var path = store.Save(saved, frames, actions.OfType<IPlotPointActionData>(), folder);
            if (collectionId.Length > 0) store.AddToCollection(sequenceId, collectionId, activationConditionId);
            m_statusText.Text = $"Saved {path}";
        });
        if (!isSaved) return false;
        dataProvider.ClearWorkingData();
        LoadSequence(dataProvider.GetBaseData<IPlotPointSequenceData>(sequenceId)!, m_controller.currentFrameIndex);
        return true;
    }

    /// <summary>Deletes a saved sequence with its frames, and takes it out of the collections that name it.</summary>
    public virtual void DeleteSequence(string sequenceId) => TryChange("The sequence was not deleted", store =>
    {
        store.DeleteSequenceFromCollections(sequenceId);
        store.DeleteSequenceAsset(sequenceId);
        m_statusText.Text = $"Deleted {sequenceId}";
    });

    public virtual void DeleteSequenceAsset(string sequenceId) =>
        TryChange("The sequence was not deleted", store => store.DeleteSequenceAsset(sequenceId));

    public virtual void DeleteSequenceFromCollection(string sequenceId, string collectionId) =>
        TryChange("The collection was not changed", store => store.DeleteSequenceFromCollections(sequenceId, collectionId));

    /// <summary>Deletes a saved frame, also from the saved sequences that show it.</summary>
    public virtual void DeleteFrameAsset(string frameId) =>
        TryChange("The frame was not deleted", store => store.DeleteFrameAsset(frameId));

    /// <summary>Saves one record of any kind. The path, from the project folder, counts only for a record that is new.</summary>
    public virtual bool SaveAsset<T>(PlotPointDataAsset<T> asset, string path) where T : class, IPlotPointData =>
        TryChange($"\"{asset.id}\" was not saved", store => store.SaveRecord(asset.data!, path));

    /// <summary>Fills a database with the saved story of a collection. Throws when the project has no such collection.</summary>
    public virtual void UpdateDatabaseWithCollection(PlotPointDatabase database, string collectionId)
    {
        ReadProject();
        _project.Fill(database, dataProvider.GetBaseData<IPlotPointSequenceCollectionData>(collectionId)!);
    }

    /// <summary>Deletes the files directly inside a folder of the project.</summary>
    public virtual void DeleteFolder(string folder) => TryChange("The folder was not emptied", _ => _folder.DeleteFilesIn(folder));

    public void ShowMessage(string title, string text) => m_popup.ShowMessage(title, text);

    private bool TryChange(string failureTitle, Action<SequenceStore> change)
    {
        try
        {
            change(new SequenceStore(_folder));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ShowMessage(failureTitle, e.Message);
            return false;
        }
        finally
        {
            ReadProject();
        }
    }
}
