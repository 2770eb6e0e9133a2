/*
 * Keeps a line of text with a caret in it and draws both through a label. Select hands the input
 * to Focus, OnFocus records the outcome, and OnType and OnKey change the text through Edit or only
 * the caret through MoveCaret. Both call Refresh, which measures the text to place the caret. The
 * caret stays between 0 and the text's length, which inserting and removing rely on.
 */
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>One line that the player types. Its children: "Text" and "Placeholder", both labels.</summary>
public class TextInput : Control, IPointerClick, IKeyboardTaker
{
    private string _text = "";
    private int _caret;
    private Label? _label, _placeholder;
    private Node? _caretNode;

    /// <summary>0 sets no limit.</summary>
    public int MostCharacters { get; set; }

    /// <summary>Asked for each typed character with the text so far and its place: answers what is put in, or '\0' for nothing.</summary>
    public Func<string, int, char, char>? Validator { get; set; }

    public bool IsFocused { get; private set; }

    public event Action<string>? Changed;
    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;
    public event Action<string>? Ended;

    public string Text
    {
        get => _text;
        set
        {
            if (_text == value) return;
            SetWithoutNotice(value);
            Changed?.Invoke(_text);
        }
    }

    public void SetWithoutNotice(string value)
    {
        // A limit of 5 cuts "abcdefg" to "abcde"; the caret then goes to the end, since its old
        // place may lie beyond the new text.
        _text = MostCharacters > 0 && value.Length > MostCharacters ? value[..MostCharacters] : value;
        _caret = _text.Length;
        if (IsRunning) Refresh();
    }

    public void Select()
    {
        if (IsInteractable) Loop.Use<Focus>().Set(this);
    }

    public void OnPointerClick(PointerEvent e) => Select();

    public void OnFocus(bool focused)
    {
        IsFocused = focused;
        _caret = _text.Length;
        Refresh();
        if (!focused) Ended?.Invoke(_text);
    }

    public void OnType(char character)
    {
        if (MostCharacters > 0 && _text.Length >= MostCharacters) return;
        if (Validator is not null) character = Validator(_text, _caret, character);
        if (character != '\0') Edit(_text.Insert(_caret, character.ToString()), _caret + 1);
    }

    public void OnKey(Keys key)
    {
        switch (key)
        {
            case Keys.Back when _caret > 0: Edit(_text.Remove(_caret - 1, 1), _caret - 1); break;
            case Keys.Delete when _caret < _text.Length: Edit(_text.Remove(_caret, 1), _caret); break;
            case Keys.Left: MoveCaret(_caret - 1); break;
            case Keys.Right: MoveCaret(_caret + 1); break;
            case Keys.Home: MoveCaret(0); break;
            case Keys.End: MoveCaret(_text.Length); break;
            case Keys.Enter:
                Submitted?.Invoke(_text);
                // A handler of Submitted may have moved the focus already, and this must not take
                // it from its new holder.
                if (Loop.Use<Focus>().Current == this) Loop.Use<Focus>().Set(null);
                break;
        }
    }

    public override void Refresh()
    {
        if (_label is null) return;
        _label.Text = _text;
        _placeholder?.Node.SetActive(_text.Length == 0);
        _caretNode!.SetActive(IsFocused);
        if (!IsFocused) return;
        var (whole, before) = (Width(_text), Width(_text[.._caret]));
        var place = _label.Node.Rect!.Local;
        // Where the line begins in the label's own space, whose origin is its pivot. Centred on 0,
        // a text 40 wide starts at -20, and with 15 of it before the caret the caret stands at -5.
        var start = _label.Align switch { TextAlign.Left => place.X, TextAlign.Right => place.Right - whole, _ => place.Center.X - whole / 2 };
        _caretNode.Position = new(start + before, place.Center.Y);
    }

    protected internal override void Awake()
    {
        base.Awake();
        _label = Node.Find("Text")?.Get<Label>();
        _placeholder = Node.Find("Placeholder")?.Get<Label>();
        if (_label is null) return;
        _label.Markup = false;
        _caretNode = new Node("Caret") { Rect = new LayoutRect { SizeDelta = new(4, _label.Size) } };
        _caretNode.Add(new Picture { Color = _label.Color });
        _label.Node.AddChild(_caretNode);
    }

    protected internal override void Update()
    {
        // Real time keeps the caret blinking even when Time.Scale is 0.
        if (IsFocused) _caretNode?.Get<Picture>()!.Alpha = Time.RealNow % 1 < 0.5 ? 1 : 0;
    }

    protected internal override void OnDisable()
    {
        if (IsFocused) Loop.Use<Focus>().Set(null);
    }

    private float Width(string text)
    {
        if (text.Length == 0) return 0;
        // The label itself does the measuring, so it holds the measured part for a moment and must
        // get the whole text back.
        _label!.Text = text;
        var width = _label.PreferredSize().X;
        _label.Text = _text;
        return width;
    }

    private void MoveCaret(int place)
    {
        _caret = Math.Clamp(place, 0, _text.Length);
        Refresh();
    }

    private void Edit(string text, int caret)
    {
        // Text and caret change together before Changed is raised, so a handler finds them in step
        // and may set Text itself.
        _text = text;
        _caret = caret;
        Refresh();
        Changed?.Invoke(_text);
    }
}
