namespace Brannock.Engine;

/// <summary>Gives its subtree a layer and an order. To the outside the subtree is one unit; disabled it hides it.</summary>
public sealed class Canvas : Component
{
    private SortingLayer _layer = SortingLayer.Default;
    private short _order;
    private bool _overrides = true;

    public SortingLayer Layer { get => _layer; set => Change(ref _layer, value); }
    public short Order { get => _order; set => Change(ref _order, value); }

    /// <summary>Without it the canvas sorts with its surroundings.</summary>
    public bool OverrideSorting { get => _overrides; set => Change(ref _overrides, value); }

    protected internal override void OnEnable() => ChangeDrawing();

    protected internal override void OnDisable() => ChangeDrawing();

    private void Change<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        ChangeDrawing();
    }
}
