namespace Brannock.Engine;

/// <summary>Opacity and input for a whole subtree; groups inside groups multiply.</summary>
public sealed class CanvasGroup : Component
{
    private bool _interactable = true, _ignoreParents;

    public float Alpha { get; set; } = 1;
    /// <summary>Without it the pointer passes through the subtree.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Without it the controls below look and act disabled.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (!IsRunning) return;
            foreach (var control in Node.GetAllInChildren<Control>()) control.Refresh();
        }
    }

    public bool IgnoreParents
    {
        get => _ignoreParents;
        set
        {
            _ignoreParents = value;
            ChangeDrawing();
        }
    }

    /// <summary>The next group upwards that still counts; known once the drawing order is worked out.</summary>
    internal CanvasGroup? Outer { get; set; }

    public float AlphaInTree => Outer is null ? Alpha : Alpha * Outer.AlphaInTree;

    public bool BlocksInTree => BlocksInput && Outer is not { BlocksInTree: false };

    public static bool AllowsInput(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is not { Enabled: true } group) continue;
            if (!group.Interactable) return false;
            if (group.IgnoreParents) return true;
        }
        return true;
    }

    protected internal override void OnEnable() => ChangeDrawing();

    protected internal override void OnDisable() => ChangeDrawing();
}
