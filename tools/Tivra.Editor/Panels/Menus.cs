namespace Tivra.Tools.PlotPoint;

/// <summary>Starts a new sequence, and offers saving once there is one.</summary>
public class SequenceMenu : MenuContextReceiver
{
    private PlotPointEditor m_editor = null!;
    private Button m_newSequenceButton = null!, m_saveSequenceButton = null!;

    protected override void Awake()
    {
        m_saveSequenceButton.Interactable = false;
        m_editor.controller.onSequenceSet += _ => m_saveSequenceButton.Interactable = true;
        m_newSequenceButton.AddListener(m_editor.NewSequence);
    }
}

/// <summary>Adds actors to the current frame, or clears it of them.</summary>
public class ActorMenu : MenuContextReceiver
{
    private PlotPointEditor m_editor = null!;
    private Button m_addImageActorButton = null!, m_addTextActorButton = null!, m_addSpeechBubbleActorButton = null!;
    private Button m_clearActorsButton = null!;

    protected override void Awake()
    {
        m_addImageActorButton.AddListener(m_editor.AddActor<PlotPointImageActorData>);
        m_addTextActorButton.AddListener(m_editor.AddActor<PlotPointTextActorData>);
        m_addSpeechBubbleActorButton.AddListener(m_editor.AddActor<PlotPointSpeechBubbleActorData>);
        m_clearActorsButton.AddListener(m_editor.ClearActors);
    }
}

/// <summary>Clears the current frame of its actions; adding one is a dialog's job.</summary>
public class ActionMenu : MenuContextReceiver
{
    private PlotPointEditor m_editor = null!;
    private Button m_clearActionsButton = null!;

    protected override void Awake() => m_clearActionsButton.AddListener(m_editor.ClearActions);
}
