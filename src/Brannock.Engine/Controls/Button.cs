namespace Brannock.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>Calls its listeners when tapped, and shows its state by colour and sprite.</summary>
public class Button : Control, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    private readonly List<Action> _listeners = [];
    private bool _over, _down, _selected;
    private Sprite? _released;
    private Graphic? _target;

    public Color NormalColor { get; set; } = Color.White;
    public Color HighlightedColor { get; set; } = Color.White;
    public Color PressedColor { get; set; } = new(215, 205, 220);
    public Color SelectedColor { get; set; } = Color.White;
    /// <summary>This one is the code for grey.</summary>
    public Color DisabledColor { get; set; } = new(255, 70, 255);
    /// <summary>Shown instead of the own sprite while the button is held.</summary>
    public Sprite? Pressed { get; set; }

    /// <summary>What shows the state; at first the node's own picture.</summary>
    public Graphic? Target
    {
        get => _target ??= Get<Graphic>();
        set => _target = value;
    }

    /// <summary>Taken by a tap while the button is disabled, for instance to say why.</summary>
    public Action? DisabledAction { get; set; }

    /// <summary>
    /// Several clicks of one long frame count one by one. Only for what gives a little each time: a button that asks, opens or
    /// sells takes them as one.
    /// </summary>
    public bool TakesEachClick { get; set; }

    public bool Selected
    {
        get => _selected;
        set
        {
            _selected = value;
            if (IsRunning) Refresh();
        }
    }

    public ControlState State =>
        !IsInteractable ? ControlState.Disabled
        : _down ? ControlState.Pressed
        : _selected ? ControlState.Selected
        : _over ? ControlState.Highlighted : ControlState.Normal;

    public void AddListener(Action listener) => _listeners.Add(listener);

    public void RemoveListener(Action listener) => _listeners.Remove(listener);

    public void RemoveAllListeners() => _listeners.Clear();

    /// <summary>Replaces all listeners.</summary>
    public void SetListener(Action listener)
    {
        _listeners.Clear();
        _listeners.Add(listener);
    }

    /// <summary>As if the player had tapped it.</summary>
    public virtual void Click()
    {
        if (!IsInteractable)
        {
            DisabledAction?.Invoke();
            return;
        }
        foreach (var listener in _listeners.ToArray()) Loop.Guard(listener, static l => l());
    }

    public override void Refresh()
    {
        if (Target is not { } target) return;
        var state = State;
        target.Tint = state switch
        {
            ControlState.Highlighted => HighlightedColor,
            ControlState.Pressed => Pressed is null ? PressedColor : NormalColor,
            ControlState.Selected => SelectedColor,
            ControlState.Disabled => DisabledColor,
            _ => NormalColor,
        };
        if (Pressed is null || target is not Picture picture) return;
        if (state == ControlState.Pressed && picture.Sprite != Pressed) (_released, picture.Sprite) = (picture.Sprite, Pressed);
        else if (state != ControlState.Pressed && picture.Sprite == Pressed) picture.Sprite = _released;
    }

    public void OnPointerDown(PointerEvent e) => Change(ref _down, true);

    public void OnPointerUp(PointerEvent e) => Change(ref _down, false);

    public void OnPointerEnter(PointerEvent e) => Change(ref _over, true);

    public void OnPointerExit(PointerEvent e) => Change(ref _over, false);

    public void OnPointerClick(PointerEvent e)
    {
        for (var clicks = TakesEachClick ? e.Presses : 1; clicks > 0; clicks--) Click();
    }

    protected internal override void OnDisable()
    {
        _over = _down = false;
        Refresh();
    }

    private void Change(ref bool field, bool value)
    {
        field = value;
        Refresh();
    }
}
