namespace Brannock.Engine;

/// <summary>Hands everything visible to the painter in the right order, in the last phase of a frame.</summary>
public sealed class Renderer : ILoopPart
{
    private readonly List<Mask> _masks = [];
    private Loop _loop = null!;

    /// <summary>Nothing is drawn without one.</summary>
    public IPainter? Painter { get; set; }

    /// <summary>While this hides the whole window, nobody sees how long a frame takes: new pictures are then prepared at once.</summary>
    public CanvasGroup? Cover { get; set; }

    internal bool IsCovered => Cover is { Node.ActiveInTree: true, AlphaInTree: >= 1 };

    public void Join(Loop loop)
    {
        _loop = loop;
        loop.On(Phase.Draw, Draw);
    }

    private void Draw()
    {
        if (Painter is not { } painter) return;
        do Draw(painter);
        while (painter.StartOver());
    }

    private void Draw(IPainter painter)
    {
        var cameras = _loop.Use<Cameras>();
        var items = _loop.Drawables.Sorted;
        Camera? lastOffscreen = null;
        for (var i = 0; i < items.Count; i++)
        {
            var (graphic, layer, mask, group, offscreen) = items[i];
            var opacity = group?.AlphaInTree ?? 1;
            if (opacity * graphic.Color.A < 0.5f) continue;
            // A mask is closed in the picture in which it was opened
            if (offscreen != lastOffscreen) Enter(null, painter);
            lastOffscreen = offscreen;
            painter.Use(offscreen ?? cameras.For(layer), opacity);
            Enter(mask, painter);
            try
            {
                graphic.Draw(painter);
            }
            catch (Exception e)
            {
                Log.Fault($"{graphic} can't be drawn", e);
                graphic.Enabled = false;
            }
        }
        Enter(null, painter);
    }

    private void Enter(Mask? mask, IPainter painter)
    {
        if (mask == (_masks.Count > 0 ? _masks[^1] : null)) return;
        var level = mask?.Level ?? 0;
        while (_masks.Count > level || (_masks.Count > 0 && !IsAround(_masks[^1], mask)))
        {
            _masks.RemoveAt(_masks.Count - 1);
            painter.PopMask();
        }
        PushFrom(mask, painter);
    }

    private void PushFrom(Mask? mask, IPainter painter)
    {
        if (mask is null || _masks.Count >= mask.Level) return;
        PushFrom(mask.Outer, painter);
        mask.Push(painter);
        _masks.Add(mask);
    }

    private static bool IsAround(Mask outer, Mask? mask)
    {
        for (; mask is not null; mask = mask.Outer)
            if (mask == outer) return true;
        return false;
    }
}
