/*
 * Turns posted event names into sounds by looking them up in the book. Post starts, stops or fades
 * sounds, and Update, run each frame once Join has hooked it to the loop, advances them, removes
 * those that are over and feeds the output. Music has its own state beside the list: the chosen
 * track, the sound playing it, and whether music is on or paused. When the sound of the current
 * track ends, HandOver goes on to the next track.
 */
namespace Brannock.Engine;

/// <summary>
/// Sounds and music by the names of their events. One track of music at a time: a switch replaces it while it plays,
/// and says what starts otherwise.
/// </summary>
public sealed class Sounds : ILoopPart
{
    private const string MusicGroup = "music";
    private const double QuietUntilAnew = 10;

    /// <summary>
    /// Stopping a sound leaves it in here until Update finds it over, so the other methods can stop
    /// sounds while they loop over the list.
    /// </summary>
    private readonly List<PlayingSound> _playing = [];
    private readonly Dictionary<string, (double Time, int Take)> _last = [];
    private FrameTime _time = new();
    private SoundBook? _book;
    private ISoundOutput _output = new SilentOutput();
    /// <summary>
    /// Null while no sound plays the chosen track. Post and SwitchTo clear it when they stop the
    /// music, so that Update doesn't take the fading sound's end for the end of the track and hand
    /// over.
    /// </summary>
    private PlayingSound? _music;
    private string? _track;
    /// <summary>
    /// Music was asked for, and its group is on pause. SwitchTo starts a track only when the first
    /// is true and the second false.
    /// </summary>
    private bool _musicOn, _musicPaused;

    /// <summary>0 to 1; changes are heard at once.</summary>
    public float Master { get; set; } = 1;
    public float Music { get; set; } = 1;
    public float Effects { get; set; } = 1;

    public SoundBook Book { get => _book ??= SoundBook.Load(); set => _book = value; }

    /// <summary>Silent until a host brings its device; music and loops go over to it.</summary>
    public ISoundOutput Output
    {
        get => _output;
        set
        {
            _output.Close();
            _output = value;
            foreach (var sound in _playing) sound.MoveTo(value, GroupVolume(sound.Group));
        }
    }

    /// <summary>The current track of music, playing or not.</summary>
    public string? Track => _track;

    /// <summary>Tells each known name that is posted.</summary>
    public event Action<string>? Posted;

    public bool Knows(string name) => Book.Events.ContainsKey(name);

    /// <summary>False when the name is not known.</summary>
    public bool Post(string name)
    {
        if (!Book.Events.TryGetValue(name, out var found)) return false;
        // Comes before the checks for gap and files, so a play that is then dropped is told as
        // well.
        Posted?.Invoke(name);
        switch (found.Action)
        {
            case SoundAction.Play when found.Group == MusicGroup:
                (_musicOn, _musicPaused) = (true, false);
                // With a sound there, it is playing, fading or paused, and Resume brings it back
                // to full level instead of starting the track over.
                if (_music is null) StartTrack(found.Fade);
                else _music.Resume(found.Fade);
                break;
            case SoundAction.Play or SoundAction.Loop:
                PlayTake(name, found);
                break;
            case SoundAction.Switch:
                SwitchTo(found.Track!, found.Fade);
                break;
            case SoundAction.Stop when found.Group == MusicGroup:
                (_musicOn, _musicPaused) = (false, false);
                _music?.Stop(found.Fade);
                _music = null;
                break;
            case SoundAction.Stop:
                foreach (var sound in _playing)
                    if (found.Target is null ? sound.Group == found.Group : sound.Name == found.Target) sound.Stop(found.Fade);
                break;
            case SoundAction.Pause:
                // Set even when no track plays, so that a switch during the pause waits for a
                // Resume or Play.
                _musicPaused |= found.Group == MusicGroup;
                foreach (var sound in _playing)
                    if (sound.Group == found.Group) sound.Pause(found.Fade);
                break;
            case SoundAction.Resume:
                if (found.Group == MusicGroup)
                {
                    _musicPaused = false;
                    // A track chosen during the pause has no sound yet and starts now. The loop
                    // below meets it too and sets the same fade again.
                    if (_musicOn && _music is null) StartTrack(found.Fade);
                }
                foreach (var sound in _playing)
                    if (sound.Group == found.Group) sound.Resume(found.Fade);
                break;
        }
        return true;
    }

    /// <summary>Ends what the event started, at once.</summary>
    public void Stop(string name)
    {
        foreach (var sound in _playing)
            if (sound.Name == name) sound.Stop(0);
    }

    public void StopAll()
    {
        foreach (var sound in _playing) sound.Stop(0);
        (_music, _musicOn, _musicPaused) = (null, false, false);
    }

    public void Join(Loop loop)
    {
        _time = loop.Time;
        loop.On(Phase.Clips, Update);
        loop.Use<ProgramState>().Quitting += () =>
        {
            // Must come before the change of output, or the loops would be started again on the
            // silent one.
            StopAll();
            Output = new SilentOutput();
        };
    }

    private void PlayTake(string name, SoundEvent found)
    {
        if (found.Files is not { Length: > 0 } files) return;
        // A loop that is fading out doesn't count, so the event can start anew beside its own
        // ending.
        if (found.Action == SoundAction.Loop && _playing.Exists(s => s.Name == name && !s.Ending)) return;
        var now = _time.RealNow;
        // For an event not played before, minus infinity passes the gap and makes Turn begin at
        // file 0, and take -1 lets Random choose among all files.
        var (time, take) = _last.GetValueOrDefault(name, (double.NegativeInfinity, -1));
        if (now - time < found.Gap) return;
        // With three files Turn goes 0, 1, 2, 0, and starts at 0 again after more than 10 seconds
        // of quiet. Random after file 1 gives (1 + 1 + 0 or 1) % 3, so 2 or 0 but not 1 again.
        take = found.Order switch
        {
            SoundOrder.Turn => now - time > QuietUntilAnew ? 0 : (take + 1) % files.Length,
            SoundOrder.Random when files.Length > 1 && take >= 0 => (take + 1 + Random.Shared.Next(files.Length - 1)) % files.Length,
            SoundOrder.Random => Random.Shared.Next(files.Length),
            _ => 0,
        };
        // Written only for plays that go through, so dropped ones don't lengthen the gap.
        _last[name] = (now, take);
        Start(name, found.Group, files[take], found.Action == SoundAction.Loop, found.Volume, found.Fade,
            found.Pitch * (2 * Random.Shared.NextSingle() - 1));
    }

    private void SwitchTo(string track, float fade)
    {
        if (_track == track) return;
        // The choice is kept even if nothing may start now; a later Play or Resume finds no sound
        // and starts this track.
        _track = track;
        _music?.Stop(fade);
        _music = null;
        if (_musicOn && !_musicPaused) StartTrack(fade);
    }

    private void StartTrack(float fade)
    {
        if (_track is null) return;
        if (Book.Tracks.TryGetValue(_track, out var track))
            _music = Start(_track, MusicGroup, track.File, track.Loop, 1, fade);
        else
            Log.Warning($"There is no music \"{_track}\"");
    }

    private void HandOver()
    {
        _music = null;
        // Without a next track the music goes off but _track stays, so a later Play starts the
        // same track again.
        _musicOn = Book.Tracks[_track!].Next is not null;
        if (!_musicOn) return;
        _track = Book.Tracks[_track!].Next;
        StartTrack(0);
    }

    private PlayingSound Start(string name, string group, string file, bool loop, float volume, float fade, float pitch = 0)
    {
        var sound = new PlayingSound(name, group, file, loop, volume, fade);
        sound.Start(_output, GroupVolume(group), pitch);
        _playing.Add(sound);
        return sound;
    }

    private void Update()
    {
        for (var i = 0; i < _playing.Count; i++)
        {
            var sound = _playing[i];
            if (sound.Advance(_time.RealDelta, GroupVolume(sound.Group))) continue;
            // HandOver may add to the list during this pass, which a foreach would not allow.
            _playing.RemoveAt(i--);
            if (sound == _music) HandOver();
        }
        _output.Update();
    }

    /// <summary>
    /// With Master 0.5, Effects 0.8 and a group at 0.5 the result is 0.2; a group the book doesn't
    /// list counts as 1. PlayingSound multiplies in the event's own volume and the fade.
    /// </summary>
    private float GroupVolume(string group) =>
        Master * (group == MusicGroup ? Music : Effects) * Book.Groups.GetValueOrDefault(group, 1);
}
