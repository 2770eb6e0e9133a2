namespace Brannock.Engine;

/// <summary>Something that the player works with; disabled by itself or by a group above.</summary>
public abstract class Control : Component
{
    private bool _interactable = true;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (IsRunning) Refresh();
        }
    }

    public bool IsInteractable => _interactable && CanvasGroup.AllowsInput(Node);

    /// <summary>Brings the look in line with the state.</summary>
    public virtual void Refresh() { }

    protected internal override void Awake()
    {
        if (Get<Graphic>() is { } graphic) graphic.Hit = true;
        else Node.Add(new HitArea());
    }

    protected internal override void OnEnable() => Refresh();
}
