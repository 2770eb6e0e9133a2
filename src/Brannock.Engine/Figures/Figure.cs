using System.Collections.Concurrent;

namespace Brannock.Engine;

/// <summary>
/// A neighbour or a cloud, drawn from its parts. It stands on its node, 200 pixels high, or on the lower edge of its
/// rectangle; a cloud floats in the middle. Whoever has no skeleton is shown by the still picture.
/// </summary>
public sealed class Figure : Graphic, IAnimated
{
    private const string UsualSkin = "standard", Dull = "dull";

    private static readonly Matrix3x2 s_pixels = Matrix3x2.CreateScale(Picture.PixelsPerUnit);
    private static readonly ConcurrentDictionary<(string Part, string State), string> s_spriteNames = new();

    private readonly FigurePose _pose = new();
    private Character? _character;
    private Skin? _skin;
    private FigureClip? _clip;
    private string _characterName = "", _skinName = UsualSkin;
    private string?[] _names = [], _states = [];
    private Sprite?[] _sprites = [], _brights = [];
    private string? _then;
    private float _time;
    private bool _loop, _posed;

    [Inject(Optional = true)] private readonly IResources? _resources = null;

    /// <summary>Ends each round of a clip.</summary>
    public event Action<string>? Completed;

    /// <summary>The texts that a clip holds for certain times.</summary>
    public event Action<string>? TextEvent;

    public string Character { get => _characterName; set => Show(value, _skinName); }
    public string Skin { get => _skinName; set => SetSkin(value); }
    public string Clip { get => _clip?.Name ?? ""; set => Play(value); }
    /// <summary>Replaces the face of the clips.</summary>
    public string? Face { get; set; }
    public float Speed { get; set; } = 1;
    public bool Mirror { get; set; }
    /// <summary>Looks to the right; some clips do so by themselves.</summary>
    public bool Turned { get; set; }
    /// <summary>How far a cloud has cheered up.</summary>
    public float Cheer { get; set; }
    public Look Look { get; set; }
    public Sprite? Still { get; set; }

    public bool HasSkeleton => _character is not null;

    /// <summary>Width and height without hat, in pixels of design size.</summary>
    public Vector2 Size => _character?.Size ?? Still?.Size ?? Vector2.Zero;

    /// <summary>False when there is no such figure; then the still picture is shown. An unknown skin falls back to the usual one.</summary>
    public bool Show(string character, string skin = UsualSkin)
    {
        (_characterName, _character, _posed) = (character, Characters.Find(character), false);
        _skin = null;
        if (_character is null) return false;
        if (!SetSkin(skin)) SetSkin(UsualSkin);
        if (_clip is null || !_character.Clips.Clips.ContainsKey(_clip.Name)) Play(_character.Clips.Clips.Keys.First());
        return true;
    }

    /// <summary>False when the figure has no such skin; it keeps its own.</summary>
    public bool SetSkin(string name)
    {
        if (_character is null) _skinName = name;
        if (_character?.Skins.TryGetValue(name, out var skin) != true) return false;
        (_skin, _skinName) = (skin, name);
        return true;
    }

    /// <summary>Plays a clip from its start. False when the figure has none of that name; it goes on with its own.</summary>
    /// <param name="loop">Without it the clip decides.</param>
    /// <param name="then">What follows a clip that ends.</param>
    public bool Play(string name, bool? loop = null, string? then = null)
    {
        if (_character?.Clips.Clips.GetValueOrDefault(name) is not { } clip) return false;
        if (_posed) _pose.StartBlend();
        (_clip, _time, _loop, _then, _posed) = (clip, 0, loop ?? clip.Loop, then, false);
        return true;
    }

    /// <summary>Where a joint is in the world, such as "head" or "item_right"; null when there is none.</summary>
    public Vector2? Tip(string joint)
    {
        if (_character is null || Rig.Find(joint) is not (>= 0 and var index)) return null;
        TakePose();
        return Vector2.Transform(_pose[index].Translation, Base);
    }

    void IAnimated.Animate(FrameTime time)
    {
        if (_clip is not { } clip || _character is null || Speed == 0) return;
        var before = _time;
        _time += time.Delta * Speed;
        _pose.AdvanceBlend(time.Delta);
        _posed = false;
        if (_time < clip.Length)
        {
            Tell(clip, before, _time);
            return;
        }
        if (before >= clip.Length && !_loop) return;
        Tell(clip, before, clip.Length);
        if (_loop)
        {
            _time %= clip.Length;
            Tell(clip, -1, _time);
        }
        else
        {
            _time = clip.Length;
            if (_then is { } next) Play(next);
        }
        Completed?.Invoke(clip.Name);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Loop.Use<Animations>().Add(this);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Loop.Use<Animations>().Remove(this);
    }

    protected internal override void Draw(IPainter painter)
    {
        var (color, look) = Looks.Of(Shown, Look);
        var place = Base;
        if (_character is null || _skin is null)
        {
            if (Still is not null) painter.Sprite(Still, s_pixels * place, color, look);
            return;
        }
        TakePose();
        var names = IsTurned ? _skin.Turned : _skin.Front;
        if (_names != names)
        {
            _names = names;
            Array.Clear(_states);
        }
        for (var pass = 0; pass < 2; pass++)
            for (var i = 0; i < names.Length; i++)
            {
                if (names[i] is not { } name || !_pose.IsShown(i) || _pose.IsOver(i) != (pass == 1)) continue;
                var matrix = s_pixels * _pose[i] * place;
                if (Find(i, name, StateOf(Rig.Joints[i].Name)) is { } sprite) painter.Sprite(sprite, matrix, color, look);
                if (Cheer > 0 && _brights[i] is { } bright)
                    painter.Sprite(bright, matrix, new Color(color.R, color.G, color.B, (byte)(color.A * Math.Min(1, Cheer))), look);
            }
    }

    public override bool Contains(Vector2 world)
    {
        if (Node.Rect is { } rect) return rect.Contains(world);
        if (!Matrix3x2.Invert(Base, out var inverse)) return false;
        var local = Vector2.Transform(world, inverse);
        var middle = Floats ? 0 : Size.Y / 2;
        return MathF.Abs(local.X) <= Size.X / 2 && MathF.Abs(local.Y - middle) <= Size.Y / 2;
    }

    /// <summary>Clouds are held in their middle.</summary>
    private bool Floats => _character?.Sulk is not null;

    private bool IsTurned => Turned || _clip is { Turned: true };

    private Rig Rig => IsTurned ? _character!.Turned : _character!.Front;

    private Matrix3x2 Base
    {
        get
        {
            var unit = Node.Rect is null ? 1 / Picture.PixelsPerUnit : 1;
            var feet = Node.Rect is { Local: var local } ? new Vector2(local.Center.X, Floats ? local.Center.Y : local.Y) : Vector2.Zero;
            return Matrix3x2.CreateScale(Mirror ? -unit : unit, unit) * Matrix3x2.CreateTranslation(feet) * Node.WorldMatrix;
        }
    }

    private void TakePose()
    {
        if (_posed) return;
        _posed = true;
        _pose.Take(_character!, Rig, _clip!, _time, Face);
        if (_states.Length == Rig.Joints.Length) return;
        _states = new string?[Rig.Joints.Length];
        (_sprites, _brights) = (new Sprite?[_states.Length], new Sprite?[_states.Length]);
    }

    private string StateOf(string joint) => joint switch
    {
        "eyes" => _pose.Eyes,
        "mouth" => _pose.Mouth,
        "item_left" or "item_right" => _pose.Held,
        "mark" => _pose.Mark,
        _ => Dull,
    };

    /// <summary>Looks a sprite up only when its state changed.</summary>
    private Sprite? Find(int joint, string name, string state)
    {
        if (name[^1] != '_') state = name;
        else if (state.Length == 0) return null;
        if (ReferenceEquals(_states[joint], state)) return _sprites[joint];
        _states[joint] = state;
        _brights[joint] = state == Dull ? _resources?.FindSprite(SpriteName(name, "bright")) : null;
        return _sprites[joint] = _resources?.FindSprite(name[^1] == '_' ? SpriteName(name, state) : name);
    }

    /// <summary>Kept, so that a blink allocates nothing.</summary>
    private static string SpriteName(string part, string state) => s_spriteNames.GetOrAdd((part, state), static n => n.Part + n.State);

    private void Tell(FigureClip clip, float after, float until)
    {
        if (clip.Events is not { } events || TextEvent is null) return;
        for (var i = 0; i < events.Times.Length; i++)
            if (events.Times[i] > after && events.Times[i] <= until) TextEvent(events.Names[i]);
    }
}
