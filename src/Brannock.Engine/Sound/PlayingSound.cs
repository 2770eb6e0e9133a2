/*
 * Lays fades and pauses over one voice of a sound output. Start must come first, since the other
 * methods use the voice it sets. Stop, Pause and Resume set a goal for the level; Advance, called
 * each frame, moves the level there, passes the volume on and returns false once the sound can be
 * dropped.
 */
namespace Brannock.Engine;

internal sealed class PlayingSound(string name, string group, string file, bool loop, float volume, float fade)
{
    private float _level = fade > 0 ? 0 : 1;
    private float _goal = 1;
    private float _speed = fade > 0 ? 1 / fade : 0;
    /// <summary>
    /// Lies below the range of volumes, so the first comparison in Advance differs and the volume
    /// is set.
    /// </summary>
    private float _heard = -1;
    private bool _paused;
    private ISoundVoice _voice = null!;

    public string Name => name;
    public string Group => group;
    public bool Ending { get; private set; }

    private float Loudness => _level * volume;

    public void Start(ISoundOutput output, float groupVolume, float pitch) => _voice = output.Start(file, loop, Loudness * groupVolume, pitch);

    /// <summary>What does not go round ends with its old output.</summary>
    public void MoveTo(ISoundOutput output, float groupVolume)
    {
        if (!loop || Ending) return;
        Start(output, groupVolume, 0);
        if (_paused) _voice.Pause();
    }

    public void Stop(float seconds)
    {
        Ending = true;
        // A paused sound can't fade out, as Advance returns before it moves the level, so its
        // voice is stopped here.
        if (seconds <= 0 || _paused) _voice.Stop();
        FadeTo(0, seconds);
    }

    public void Pause(float seconds)
    {
        if (Ending) return;
        FadeTo(0, seconds);
    }

    public void Resume(float seconds)
    {
        if (Ending) return;
        if (_paused) _voice.Resume();
        _paused = false;
        FadeTo(1, seconds);
    }

    /// <summary>False when it is over.</summary>
    public bool Advance(float seconds, float groupVolume)
    {
        if (_paused) return !Ending;
        if (_voice.IsOver) return false;
        if (_level != _goal) _level = _level < _goal ? MathF.Min(_goal, _level + _speed * seconds) : MathF.Max(_goal, _level - _speed * seconds);
        // The voice is paused only when the fade has reached silence; until then Resume just turns
        // the goal round. Min and Max land exactly on the goal, so comparing with 0 works.
        if (_level == 0 && _goal == 0)
        {
            if (Ending)
            {
                _voice.Stop();
                return false;
            }
            _paused = true;
            _voice.Pause();
            return true;
        }
        if (_heard == Loudness * groupVolume) return true;
        _heard = Loudness * groupVolume;
        _voice.Volume = _heard;
        return true;
    }

    /// <summary>
    /// The speed is that of the full way: 2 seconds give 0.5 per second, so a fade from level 0.5
    /// to 0 takes 1 second.
    /// </summary>
    private void FadeTo(float goal, float seconds)
    {
        (_goal, _speed) = (goal, seconds > 0 ? 1 / seconds : 0);
        if (seconds <= 0) _level = goal;
    }
}
