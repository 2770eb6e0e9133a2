namespace Brannock.Engine;

/// <summary>
/// A choice from a list that opens below. Its children: "Caption" (a label), "List" with a row "Item" that is copied
/// for each option and holds a label, and maybe a "Mark" that only the chosen row shows.
/// </summary>
public class DropDown : Control, IPointerClick, IBackReceiver
{
    public const int NoSelection = -1;

    private readonly List<Node> _rows = [];
    private string[] _options = [];
    private int _value = NoSelection;
    private Node? _list, _item, _shield;

    public IReadOnlyList<string> Options => _options;
    /// <summary>The caption while nothing is chosen.</summary>
    public string Placeholder { get; set; } = "";
    public bool IsOpen { get; private set; }

    public event Action<int>? Changed;

    /// <summary>The place of the chosen option, or <see cref="NoSelection"/>.</summary>
    public int Value
    {
        get => _value;
        set
        {
            var old = _value;
            SetWithoutNotice(value);
            if (_value != old) Changed?.Invoke(_value);
        }
    }

    public void SetOptions(IEnumerable<string> options)
    {
        Close();
        _options = [.. options];
        SetWithoutNotice(_value);
    }

    public void SetWithoutNotice(int value)
    {
        _value = Math.Clamp(value, NoSelection, _options.Length - 1);
        if (IsRunning) Refresh();
    }

    public override void Refresh()
    {
        if (Node.Find("Caption")?.Get<Label>() is { } caption) caption.Text = _value == NoSelection ? Placeholder : _options[_value];
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsInteractable) return;
        if (IsOpen) Close();
        else Open();
    }

    public void Open()
    {
        if (IsOpen || _list is null || _item is null) return;
        IsOpen = true;
        for (var i = 0; i < _options.Length; i++)
        {
            var (row, place) = (_item.CloneInto(_item.Parent!), i);
            row.Name = $"{_item.Name}{i + 1}";
            row.SetActive(true);
            row.GetInChildren<Label>()!.Text = _options[i];
            var button = row.GetOrAdd<Button>();
            button.Selected = i == _value;
            row.Find("Mark")?.SetActive(i == _value);
            button.SetListener(() =>
            {
                Close();
                Value = place;
            });
            _rows.Add(row);
        }
        _list.SetActive(true);
        _shield = MakeShield();
        Loop.Use<Focus>().AddBackReceiver(this);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        foreach (var row in _rows) row.Destroy();
        _rows.Clear();
        _list!.SetActive(false);
        _shield?.Destroy();
        Loop.Use<Focus>().RemoveBackReceiver(this);
    }

    bool IBackReceiver.TakeBack()
    {
        Close();
        return true;
    }

    protected internal override void Awake()
    {
        base.Awake();
        _list = Node.Find("List");
        _item = _list?.Find("Item");
        if (_list is null || _item is null) return;
        _list.SetActive(false);
        _item.SetActive(false);
        // The open list lies over everything else in its layer
        if (_list.Get<Canvas>() is null) _list.Add(new Canvas { Layer = Node.Layer(), Order = short.MaxValue });
    }

    protected internal override void OnDisable() => Close();

    /// <summary>A tap beside the open list closes it.</summary>
    private Node MakeShield()
    {
        var shield = new Node("Shield") { Rect = new LayoutRect { SizeDelta = new(10000) } };
        shield.Add(new Canvas { Layer = Node.Layer(), Order = short.MaxValue - 1 });
        shield.Add(new HitArea());
        shield.Add(new Button()).AddListener(Close);
        return Node.AddChild(shield);
    }
}
