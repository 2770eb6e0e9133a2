using System.Reflection;

namespace Brannock.Engine;

/// <summary>
/// Plays authored clips on its node and what lies below, one state at a time. Their events call a method without
/// parameters on the components of this node.
/// </summary>
public sealed class ClipPlayer : Component, IAnimated
{
    internal const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<Node, ClipTarget> _targets = [];
    private readonly List<(ClipTarget Target, ClipTrack Track)> _tracks = [];
    private readonly List<(Node Node, ClipSwap Swap)> _swaps = [];
    private AuthoredClip? _clip;
    private float _time;

    [Inject(Optional = true)] private readonly IResources? _resources = null;

    /// <summary>The state in which it is while nothing else is asked for.</summary>
    public string? Idle { get; set; }

    /// <summary>The clips of the two triggers that every screen has.</summary>
    public string? Show { get; set; }
    public string? Hide { get; set; }

    /// <summary>Clips by further triggers that start them: "Unlock:hero/unlock, Upgrade:hero/upgrade".</summary>
    public string[] Triggers { get; set; } = [];

    public float Speed { get; set; } = 1;

    /// <summary>The name of the clip, or "" while there is none.</summary>
    public string State => _clip?.Name ?? "";

    /// <summary>Seconds of the current state at speed 1.</summary>
    public float Length => _clip?.Length ?? 0;

    public bool IsPlaying => _clip is not null && (_clip.Loop || _time < _clip.Length);

    /// <summary>Tells the state that another one has replaced, or that ended with the node.</summary>
    public event Action<string>? Left;

    /// <summary>The clip that a trigger starts, or one of that name. False when there is none.</summary>
    public bool Trigger(string name)
    {
        if (name.Equals(nameof(Show), StringComparison.OrdinalIgnoreCase) && Show is not null) return Play(Show);
        if (name.Equals(nameof(Hide), StringComparison.OrdinalIgnoreCase) && Hide is not null) return Play(Hide);
        foreach (var entry in Triggers)
            if (entry.Length > name.Length && entry[name.Length] == ':' && entry.StartsWith(name, StringComparison.OrdinalIgnoreCase))
                return Play(entry[(name.Length + 1)..].Trim());
        return Play(name);
    }

    /// <summary>Starts the clip from its first moment. False when there is none of that name; the old state goes on.</summary>
    public bool Play(string name)
    {
        if (ClipBook.Find(name) is not { } clip) return false;
        Leave();
        (_clip, _time) = (clip, 0);
        foreach (var track in clip.Tracks)
            foreach (var node in Nodes(track.Target))
            {
                if (!_targets.TryGetValue(node, out var target)) _targets.Add(node, target = new(node));
                target.Fades |= track.Channel == ClipChannel.Alpha;
                _tracks.Add((target, track));
            }
        foreach (var swap in clip.Swaps)
            foreach (var node in Nodes(swap.Target)) _swaps.Add((node, swap));
        foreach (var (target, _) in _tracks) target.FindRest();
        ShowMoment();
        Tell(-1, 0);
        return true;
    }

    /// <summary>Back to rest, in no state.</summary>
    public void Stop() => Leave();

    void IAnimated.Animate(FrameTime time)
    {
        if (_clip is not { } clip || !IsPlaying) return;
        var before = _time;
        _time += time.Delta * Speed;
        if (_time < clip.Length)
        {
            ShowMoment();
            Tell(before, _time);
            return;
        }
        var rest = clip.Loop && clip.Length > 0 ? _time % clip.Length : clip.Length;
        _time = clip.Length;
        if (!clip.Loop) ShowMoment();
        Tell(before, clip.Length);
        if (_clip != clip) return;
        if (clip.Loop)
        {
            _time = rest;
            ShowMoment();
            Tell(-1, rest);
        }
        else if ((clip.Next ?? Idle) is { Length: > 0 } next) Play(next);
    }

    protected internal override void OnEnable()
    {
        Loop.Use<Animations>().Add(this);
        if (_clip is null && Idle is { Length: > 0 }) Play(Idle);
    }

    protected internal override void OnDisable()
    {
        Loop.Use<Animations>().Remove(this);
        Leave();
    }

    private void Leave()
    {
        if (_clip is not { } old) return;
        foreach (var (target, _) in _tracks)
        {
            target.FindRest();
            target.Clear();
            target.Apply();
        }
        _tracks.Clear();
        _swaps.Clear();
        _clip = null;
        Left?.Invoke(old.Name);
    }

    private void ShowMoment()
    {
        foreach (var (target, _) in _tracks) target.Clear();
        foreach (var (target, track) in _tracks) target.Add(track.Channel, KeyFrames.At(track.Keys, _time, _clip!.Even));
        foreach (var (target, _) in _tracks) target.Apply();
        // Hiding the own node ends the clip
        for (var i = 0; i < _swaps.Count; i++) Change(_swaps[i].Node, _swaps[i].Swap);
    }

    private void Change(Node node, ClipSwap swap)
    {
        if (swap.Keys.At(_time) is not { } value) return;
        switch (swap.Member)
        {
            case "active":
                node.SetActive(value == "true");
                break;
            case "sprite" when node.Get<Picture>() is { } picture && picture.Sprite?.Name != value:
                picture.Sprite = _resources?.FindSprite(value) ?? picture.Sprite;
                break;
            case "color" when node.Get<Graphic>() is { } graphic:
                graphic.Color = swap.Keys.ColorAt(_time);
                break;
        }
    }

    private void Tell(float after, float until)
    {
        if (_clip?.Events is not { } events) return;
        var clip = _clip;
        for (var i = 0; i < events.Times.Length && _clip == clip; i++)
            if (events.Times[i] > after && events.Times[i] <= until) Call(events.Names[i]);
    }

    private void Call(string method)
    {
        var found = false;
        foreach (var component in Node.Components.ToArray())
        {
            if (component.GetType().GetMethod(method, AnyMethod, []) is not { } target) continue;
            found = true;
            Loop.Guard((component, target), static c => c.target.Invoke(c.component, BindingFlags.DoNotWrapExceptions, null, null, null));
        }
        if (!found) Log.Warning($"The clip {State} calls {method}, which no component of {Node.Path} has");
    }

    private IEnumerable<Node> Nodes(string target) => target switch
    {
        "" => [Node],
        "*" => Node.Children.Where(static c => c.Name != "Shade"),
        _ => Node.Find(target) is { } found ? [found] : [],
    };
}
