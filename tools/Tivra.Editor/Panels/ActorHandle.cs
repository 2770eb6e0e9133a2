/*
 * Lays a handle over the drawn graphic of one actor and passes clicks on its buttons to the
 * editor. Set ties it to an actor, after which LateUpdate keeps its size, place and selection mark
 * in step. A drag selects the actor, remembers the grip and then writes each new position into the
 * actor's data, from which the actor is set again.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>A frame around an actor: dragging it moves the actor, its buttons select it, delete it and change its layer.</summary>
public class ActorHandle : Component, IDataView<PlotPointBaseActor>, IBeginDrag, IDrag, IPointerEnter, IPointerExit
{
    private static readonly Vector2 s_smallest = new(36);

    private PlotPointBaseActor? _actor;
    private Vector2 _grip;
    private PlotPointEditor m_editor = null!;
    private Button m_deleteButton = null!, m_editButton = null!, m_layerButton = null!;
    private Node m_layerTextContainer = null!, m_selection = null!;
    private Label m_layerText = null!;

    protected override void Awake()
    {
        m_deleteButton.AddListener(() => m_editor.DeleteActor(_actor!));
        m_editButton.AddListener(() => m_editor.SelectActor(_actor));
        m_layerButton.AddListener(HandleLayerClick);
    }

    /// <summary>Follows every frame, since the stage grows and shrinks with the window.</summary>
    protected override void LateUpdate()
    {
        // An empty handle, or one whose actor has no graphic, is left as it is.
        if (_actor?.Node.GetInChildren<Graphic>()?.Node.Rect is not { } shown) return;
        var (box, parent) = (shown.World, Node.Parent!);
        // Subtracting two converted corners leaves only the size, without the parent's own offset;
        // neither side goes below 36.
        Node.Rect!.Size = Vector2.Max(s_smallest, parent.ToLocal(box.Min + box.Size) - parent.ToLocal(box.Min));
        Node.WorldPosition = box.Center;
        m_selection.SetActive(m_editor.selectedActor == _actor);
    }

    public virtual void Set(PlotPointBaseActor data, int index)
    {
        Node.SetActive(true);
        Node.Name = $"Handle{index + 1}";
        _actor = data;
        m_layerTextContainer.SetActive(false);
        m_layerText.Text = data.GetLayerText();
    }

    public virtual void Clear()
    {
        Node.SetActive(false);
        _actor = null;
    }

    public void OnPointerEnter(PointerEvent e) => m_layerTextContainer.SetActive(true);
    public void OnPointerExit(PointerEvent e) => m_layerTextContainer.SetActive(false);

    public void OnBeginDrag(PointerEvent e)
    {
        m_editor.SelectActor(_actor);
        // With the actor at (100, 50) and the press at (90, 40) the grip is (10, 10); a pointer at
        // (120, 40) then puts the actor at (130, 50).
        _grip = _actor!.Node.Position - OnStage(e.Pressed);
    }

    public void OnDrag(PointerEvent e)
    {
        if (_actor?.data is not PlotPointBaseActorData data) return;
        data.SetPosition(Vector2.Round(_grip + OnStage(e.Position)));
        _actor.Set(data);
    }

    protected virtual void HandleLayerClick()
    {
        m_editor.SelectActor(_actor);
        m_layerTextContainer.SetActive(false);
    }

    /// <summary>A point of the window in the space of the actors' places.</summary>
    private Vector2 OnStage(Vector2 screen) => _actor!.Node.Parent!.ToLocal(Loop.Use<Cameras>().Interface.ScreenToWorld(screen));
}
