namespace Brannock.Engine;

public enum StackDirection { Row, Column, Grid }

/// <summary>
/// Lays its active children in a row, a column or a grid. Whoever moves a child afterwards, such as a tween, keeps his
/// way until the arrangement changes.
/// </summary>
public sealed class Stack : Arranged
{
    private readonly List<(Node Node, RectF Place)> _placed = [], _wanted = [];

    public StackDirection Direction { get; set; }
    public Vector2 Spacing { get; set; }
    public Edges Padding { get; set; }
    /// <summary>Where the children stand in a larger stack: 0 left or bottom, 1 right or top.</summary>
    public Vector2 Align { get; set; } = new(0.5f);
    /// <summary>Cells of a grid; 0 takes the first child's size.</summary>
    public Vector2 Cell { get; set; }
    /// <summary>Of a grid; 0 puts as many in a row as there is room for.</summary>
    public int Columns { get; set; }
    /// <summary>The stack becomes as wide or high as its content.</summary>
    public bool FitWidth { get; set; }
    public bool FitHeight { get; set; }
    public Vector2 MinSize { get; set; }
    /// <summary>Children take the whole width of a column or height of a row.</summary>
    public bool Stretch { get; set; }

    /// <summary>Arranges this stack and all that lies below it at once.</summary>
    public void Rebuild()
    {
        _placed.Clear();
        Loop.Use<LayoutPass>().Rebuild(Node);
    }

    protected internal override bool Arrange()
    {
        if (Node.Rect is not { } rect) return false;
        _wanted.Clear();
        var inner = rect.Size - new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
        var content = Direction == StackDirection.Grid ? PlaceCells(inner) : PlaceLine(inner);
        var moved = Resize(rect, content, ref inner);
        var start = new Vector2(Padding.Left + (inner.X - content.X) * Align.X, Padding.Top + (inner.Y - content.Y) * (1 - Align.Y));
        for (var i = 0; i < _wanted.Count; i++)
        {
            var (node, place) = _wanted[i];
            place = Direction switch
            {
                StackDirection.Row => place with { X = place.X + start.X, Y = Padding.Top + (inner.Y - place.Height) * (1 - Align.Y) },
                StackDirection.Column => place with { X = Padding.Left + (inner.X - place.Width) * Align.X, Y = place.Y + start.Y },
                _ => place with { X = place.X + start.X, Y = place.Y + start.Y },
            };
            _wanted[i] = (node, place);
            if (i < _placed.Count && _placed[i] == _wanted[i]) continue;
            moved = true;
            Put(node.Rect!, place);
        }
        _placed.Clear();
        _placed.AddRange(_wanted);
        return moved;
    }

    private bool Resize(LayoutRect rect, Vector2 content, ref Vector2 inner)
    {
        var size = rect.Size;
        var padding = size - inner;
        var wanted = Vector2.Max(MinSize, new(FitWidth ? content.X + padding.X : size.X, FitHeight ? content.Y + padding.Y : size.Y));
        if (wanted == size) return false;
        rect.Size = wanted;
        inner = wanted - padding;
        return true;
    }

    private Vector2 PlaceLine(Vector2 inner)
    {
        var row = Direction == StackDirection.Row;
        var (along, across) = (0f, 0f);
        for (var i = 0; i < Node.Children.Count; i++)
        {
            if (!Takes(Node.Children[i])) continue;
            var size = Node.Children[i].Rect!.Size;
            if (Stretch) size = row ? size with { Y = inner.Y } : size with { X = inner.X };
            if (_wanted.Count > 0) along += row ? Spacing.X : Spacing.Y;
            _wanted.Add((Node.Children[i], row ? new(along, 0, size.X, size.Y) : new(0, along, size.X, size.Y)));
            along += row ? size.X : size.Y;
            across = MathF.Max(across, row ? size.Y : size.X);
        }
        return row ? new(along, across) : new(across, along);
    }

    private Vector2 PlaceCells(Vector2 inner)
    {
        var (cell, count, columns) = (Cell, 0, Columns);
        for (var i = 0; i < Node.Children.Count; i++)
        {
            if (!Takes(Node.Children[i])) continue;
            if (cell == default) cell = Node.Children[i].Rect!.Size;
            if (columns <= 0) columns = Math.Max(1, (int)((inner.X + Spacing.X + 0.5f) / (cell.X + Spacing.X)));
            var at = new Vector2(count % columns, count / columns) * (cell + Spacing);
            _wanted.Add((Node.Children[i], new(at.X, at.Y, cell.X, cell.Y)));
            count++;
        }
        if (count == 0) return default;
        return new Vector2(Math.Min(count, columns), (count + columns - 1) / columns) * (cell + Spacing) - Spacing;
    }

    private static bool Takes(Node child) => child is { ActiveSelf: true, IsAlive: true, Rect: not null } && child.Get<OutOfStack>() is null;

    /// <summary>The place counts from the stack's upper left corner downwards.</summary>
    private static void Put(LayoutRect rect, in RectF place)
    {
        rect.AnchorMin = rect.AnchorMax = new(0, 1);
        rect.SizeDelta = place.Size;
        rect.Position = new(place.X + rect.Pivot.X * place.Width, -place.Y - (1 - rect.Pivot.Y) * place.Height);
    }
}

/// <summary>A child of a stack that stands where it wants.</summary>
public sealed class OutOfStack : Component;
