using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>Takes the keyboard while it has the focus.</summary>
public interface IKeyboardTaker
{
    Node Node { get; }
    void OnFocus(bool focused);
    void OnType(char character);
    void OnKey(Keys key);
}

/// <summary>Is asked for the Back key (Escape), the newest receiver first, until one takes it.</summary>
public interface IBackReceiver
{
    bool TakeBack();
}

/// <summary>Who gets the keyboard, and who the Back key.</summary>
public sealed class Focus : ILoopPart
{
    private readonly List<IBackReceiver> _receivers = [];
    private Pointers _pointers = null!;

    public IKeyboardTaker? Current { get; private set; }

    /// <summary>Who has the focus, unless a lock keeps the keys from them.</summary>
    private IKeyboardTaker? Typist => _pointers.Reaches(Current?.Node) ? Current : null;

    public void Join(Loop loop)
    {
        _pointers = loop.Use<Pointers>();
        loop.On(Phase.Input, Advance);
    }

    public void AddBackReceiver(IBackReceiver receiver)
    {
        _receivers.Remove(receiver);
        _receivers.Add(receiver);
    }

    public void RemoveBackReceiver(IBackReceiver receiver) => _receivers.Remove(receiver);

    public void Set(IKeyboardTaker? taker)
    {
        if (taker == Current) return;
        var old = Current;
        Current = taker;
        old?.OnFocus(false);
        taker?.OnFocus(true);
    }

    /// <summary>A press elsewhere ends typing.</summary>
    internal void PointerDown(Node? target)
    {
        if (Current is { } current && target != current.Node && target?.IsBelow(current.Node) != true) Set(null);
    }

    private void Advance()
    {
        foreach (var character in _pointers.Frame.Typed)
            if (!char.IsControl(character)) Typist?.OnType(character);
        foreach (var key in _pointers.Frame.Pressed)
        {
            if (key == Keys.Escape) SendBack();
            else Typist?.OnKey(key);
        }
    }

    private void SendBack()
    {
        if (Typist is not null)
        {
            Set(null);
            return;
        }
        for (var i = _receivers.Count - 1; i >= 0; i--)
            if (_pointers.Reaches((_receivers[i] as Component)?.Node) && _receivers[i].TakeBack()) return;
    }
}
