/*
 * Holds an on or off state, shows it through child nodes or a sprite, and lets a group switch off
 * the previous toggle when another goes on. A click goes through IsOn, which updates the look,
 * then tells the group, then raises Changed. SetWithoutNotice leaves out both the group and the
 * event.
 */
namespace Brannock.Engine;

/// <summary>On or off. Shows "On" or "Off" among its children, or changes its own sprite.</summary>
public class Toggle : Control, IPointerClick
{
    private bool _isOn;
    private Node? _on, _off;

    public Sprite? OnSprite { get; set; }
    public Sprite? OffSprite { get; set; }
    /// <summary>In a group only one toggle is on.</summary>
    public ToggleGroup? Group { get; set; }

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            // Where the group forbids having none, its current toggle refuses to go off, so
            // clicking it again does nothing.
            if (_isOn == value || (!value && Group is { AllowNone: false } group && group.On == this)) return;
            SetWithoutNotice(value);
            if (value) Group?.TurnOn(this);
            Changed?.Invoke(value);
        }
    }

    public void SetWithoutNotice(bool value)
    {
        _isOn = value;
        if (IsRunning) Refresh();
    }

    public override void Refresh()
    {
        (_on ??= Node.Find("On"))?.SetActive(_isOn);
        (_off ??= Node.Find("Off"))?.SetActive(!_isOn);
        if ((_isOn ? OnSprite : OffSprite) is { } sprite && Get<Picture>() is { } picture) picture.Sprite = sprite;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable) IsOn = !IsOn;
    }

    protected internal override void Awake()
    {
        base.Awake();
        Group ??= Node.GetInParents<ToggleGroup>();
        if (_isOn) Group?.TurnOn(this);
    }
}

/// <summary>Below it only one toggle is on.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowNone { get; set; }
    public Toggle? On { get; private set; }

    internal void TurnOn(Toggle toggle)
    {
        var old = On;
        // Must come before the old toggle is switched off, as IsOn may refuse that while On still
        // names it.
        On = toggle;
        if (old is not null && old != toggle) old.IsOn = false;
    }
}
