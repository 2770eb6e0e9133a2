namespace Tivra.Tools.PlotPoint;

public delegate void ActorSelectedHandler(PlotPointBaseActor actor);

/// <summary>Edits a working copy of a sequence. Every change ends with a reload of the player, which the panels follow.</summary>
public partial class PlotPointEditor : Component
{
    private PlotPointController m_controller = null!;
    private FrameBridge m_bridge = null!;
    private ContextController m_contextController = null!;
    protected string m_sceneryDirectory = "";
    private string m_frameFormat = "{sequence}_F{index}";
    protected int m_framePadding;
    /// <summary>The middle of the view among the actors, whose places count from its lower edge.</summary>
    protected Vector2 m_viewMiddle;

    public static Tool Tool { get; } = new("Editor", typeof(PlotPointEditor).Assembly, "Editor");

    public event ActorSelectedHandler? onActorSelected;

    public virtual IPlotPointController controller => m_controller;
    public virtual IEngineEventListener engineEventListener => m_bridge.listener;
    public virtual int framePadding => m_framePadding;
    public PlotPointEditorDataProvider dataProvider { get; private set; } = null!;
    public PlotPointBaseActor? selectedActor { get; private set; }
    public PlotPointFrameData currentFrame => (PlotPointFrameData)m_controller.frames[m_controller.currentFrameIndex];

    private PlotPointSequenceData sequence => (PlotPointSequenceData)m_controller.sequence!;

    protected override void Start()
    {
        TivraLog.RegisterLogger(new ToolLogger());
        var eventManager = new DummyEventManager();
        dataProvider = new(eventManager);
        m_controller.Initialize(engineEventListener, dataProvider, eventManager);
        m_statusText.Text = $"Project folder: {Path.GetFileName(_folder.root)}";
        EngineLog.message($"Project folder: {_folder.root}");
        ReadProject();
    }

    public virtual void NewSequence()
    {
        var frame = PlotPointFrameData.Create();
        dataProvider.AddWorkingData<IPlotPointFrameData>(frame);
        Show(new PlotPointSequenceData("", frame.id), 0);
    }

    /// <summary>Unsaved edits of its frames are still there, unless its file has changed meanwhile.</summary>
    public virtual void LoadSequence(IPlotPointSequenceData stored, int frameIndex)
    {
        // Under an id that cloning would give to another position lies the working copy of another frame
        var followsPattern = stored.frameIds.SequenceEqual(stored.frameIds.Select((_, index) => FrameId(stored.id, index)));
        if (!followsPattern || HasFileChanged(stored.id))
            foreach (var frameId in stored.frameIds) dataProvider.RemoveWorkingData<IPlotPointFrameData>(frameId);
        _loadedTexts[stored.id] = _project.TextOf(stored.id);
        Show(CloneSequence((PlotPointSequenceData)stored, stored.id), frameIndex);
    }

    public virtual void ReloadSequence() =>
        m_controller.SetSequence(sequence, Math.Min(m_controller.currentFrameIndex, sequence.frameIds.Length - 1));

    public virtual void CopyFrame(int index)
    {
        var copy = CloneFrame(FindFrame(sequence.frameIds[index]), Guid.NewGuid().ToString());
        sequence.AddFrame(copy.id, index + 1);
        ReloadSequence();
    }

    public virtual void DeleteFrame(int index)
    {
        sequence.DeleteFrame(index);
        ReloadSequence();
    }

    /// <summary>The pictures in the scenery directory of the art.</summary>
    public virtual string[] GetAllSceneryPrefabs() =>
    [
        .. ContentFiles.Roots.Select(root => Path.Combine(root, "art", m_sceneryDirectory)).Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.png"))
            .Select(file => $"{m_sceneryDirectory}/{Path.GetFileNameWithoutExtension(file)}").Order(StringComparer.Ordinal),
    ];

    public virtual void SwapScenery(string sceneryPrefab) => ChangeFrame(frame => frame.SetScenery(sceneryPrefab));

    /// <summary>Adds an actor with default values in the middle of the view.</summary>
    public virtual void AddActor<T>() where T : PlotPointBaseActorData, new()
    {
        var actor = new T();
        actor.SetPosition(m_viewMiddle - m_controller.panContainer.Position);
        ChangeFrame(frame => frame.AddActor(actor));
    }

    public virtual void DeleteActor(IPlotPointActor actor) => ChangeFrame(frame => frame.DeleteActor(actor.data));
    public virtual void ClearActors() => ChangeFrame(frame => frame.ClearActors());
    public virtual void AddAction(IPlotPointActionData action) => ChangeFrame(frame => frame.AddAction(action.id, frame.actionIds.Length));
    public virtual void ClearActions() => ChangeFrame(frame => frame.ClearActions());

    public virtual void SelectActor(PlotPointBaseActor? actor)
    {
        if (actor is null) return;
        selectedActor = actor;
        onActorSelected?.Invoke(actor);
    }

    /// <summary>Copies a sequence and its frames, which get ids after their positions.</summary>
    public virtual PlotPointSequenceData CloneSequence(PlotPointSequenceData source, string id)
    {
        // All are looked up first: a clone may take the id of a frame that is still to be read
        var frames = Array.ConvertAll(source.frameIds, FindFrame);
        return new(id, [.. frames.Select((frame, index) => CloneFrame(frame, FrameId(id, index)).id)]);
    }

    /// <summary>Registers the copy as working data.</summary>
    public virtual PlotPointFrameData CloneFrame(PlotPointFrameData source, string id)
    {
        var copy = Copy(source, id);
        dataProvider.AddWorkingData<IPlotPointFrameData>(copy);
        return copy;
    }

    public string PadFrameNumber(int number) => number.ToString(CultureInfo.InvariantCulture).PadLeft(framePadding, '0');

    private static PlotPointFrameData Copy(PlotPointFrameData source, string id)
    {
        var copy = new PlotPointFrameData(source);
        copy.SetId(id);
        return copy;
    }

    private string FrameId(string sequenceId, int index) => m_frameFormat
        .Replace("{sequence}", sequenceId, StringComparison.Ordinal).Replace("{index}", PadFrameNumber(index), StringComparison.Ordinal);

    private PlotPointFrameData FindFrame(string id) => (PlotPointFrameData)dataProvider.GetData<IPlotPointFrameData>(id)!;

    private void Show(PlotPointSequenceData workingCopy, int frameIndex)
    {
        m_controller.SetSequence(workingCopy, frameIndex);
        m_contextController.defaultContext = ContextType.Edit;
    }

    private void ChangeFrame(Action<PlotPointFrameData> change)
    {
        change(currentFrame);
        ReloadSequence();
    }
}
