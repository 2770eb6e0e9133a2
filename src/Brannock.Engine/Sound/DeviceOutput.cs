/*
 * Plays sounds through the platform's audio classes, in one of two ways chosen by the file's
 * ending. An .ogg file becomes a StreamedSound that Update must feed each frame; other files are
 * loaded whole, cached and played as instances. Where a file is missing or unreadable, or too many
 * instances play, Start hands back a voice of the SilentOutput, so callers need no special case
 * for these.
 */
using Microsoft.Xna.Framework.Audio;

namespace Brannock.Engine;

/// <summary>The computer's sound device. Effects are made ready at the start, music and loops are streamed.</summary>
public sealed class DeviceOutput : ISoundOutput
{
    /// <summary>
    /// Null marks a file that could not be found or loaded, which keeps the warning to one for each
    /// file.
    /// </summary>
    private readonly Dictionary<string, SoundEffect?> _effects = [];
    private readonly List<StreamedSound> _streams = [];
    private readonly SilentOutput _silent = new();

    private DeviceOutput()
    {
        if (ContentFiles.Find("sounds/sounds.json") is not { } book) return;
        var folder = Path.Combine(Path.GetDirectoryName(book)!, "effects");
        if (!Directory.Exists(folder)) return;
        // The key must be spelled as Start gets it, such as "effects/coin_1.wav", or the file
        // would be loaded a second time.
        foreach (var path in Directory.EnumerateFiles(folder, "*.wav")) Find($"effects/{Path.GetFileName(path)}");
    }

    /// <summary>A silent one where no device is. It takes a while: any thread will do.</summary>
    public static ISoundOutput Open()
    {
        try
        {
            SoundEffect.MasterVolume = 1;
            SoundEffect.Initialize();
            // Making a tiny effect first lets a missing device show itself inside this try and not
            // at the first sound.
            using (new SoundEffect(new byte[4], 44100, AudioChannels.Mono)) return new DeviceOutput();
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException or TypeInitializationException)
        {
            Log.Warning($"The game goes on without sound: {e.Message}");
            return new SilentOutput();
        }
    }

    public ISoundVoice Start(string file, bool loop, float volume, float pitch)
    {
        if (file.EndsWith(".ogg", StringComparison.Ordinal))
        {
            if (ContentFiles.Find($"sounds/{file}") is not { } path) return Missing(file, loop, volume, pitch);
            var stream = new StreamedSound(path, loop, volume);
            _streams.Add(stream);
            return stream;
        }
        if (Find(file) is not { } effect) return _silent.Start(file, loop, volume, pitch);
        // The pitch comes in as a change of speed and goes out in octaves: 0 stays 0, 1 gives
        // log2(2) = 1, an octave up, and -0.5 gives log2(0.5) = -1, an octave down.
        var instance = effect.CreateInstance();
        (instance.IsLooped, instance.Volume, instance.Pitch) = (loop, Math.Clamp(volume, 0, 1), Math.Clamp(MathF.Log2(1 + pitch), -1, 1));
        try
        {
            instance.Play();
        }
        catch (InstancePlayLimitException)
        {
            instance.Dispose();
            // Never a loop here, whatever was asked: the voice is over at once and the caller
            // drops the sound.
            return _silent.Start(file, loop: false, volume, pitch);
        }
        return new EffectVoice(instance);
    }

    public void Update()
    {
        for (var i = 0; i < _streams.Count; i++)
        {
            _streams[i].Feed();
            // Stepping back gives the stream that moves into the gap its turn in this same frame.
            if (_streams[i].IsOver) _streams.RemoveAt(i--);
        }
    }

    public void Close()
    {
        foreach (var stream in _streams) stream.Stop();
        foreach (var effect in _effects.Values) effect?.Dispose();
    }

    private SoundEffect? Find(string file)
    {
        if (_effects.TryGetValue(file, out var effect)) return effect;
        try
        {
            using var stream = new MemoryStream(ContentFiles.ReadBytes($"sounds/{file}"));
            effect = SoundEffect.FromStream(stream);
        }
        catch (Exception e)
        {
            Log.Warning($"The sound {file} can't be played: {e.Message}");
        }
        _effects.Add(file, effect);
        return effect;
    }

    private ISoundVoice Missing(string file, bool loop, float volume, float pitch)
    {
        // The table of effects serves here only to warn once. A missing loop gets a silent voice
        // that is not over by itself, so it counts as playing until it is stopped.
        if (_effects.TryAdd(file, null)) Log.Warning($"The sound {file} is missing");
        return _silent.Start(file, loop, volume, pitch);
    }

    private sealed class EffectVoice(SoundEffectInstance instance) : ISoundVoice
    {
        public float Volume { set { if (!instance.IsDisposed) instance.Volume = Math.Clamp(value, 0, 1); } }

        public bool IsOver
        {
            get
            {
                // Asking also frees an instance that has played out; a paused one is not Stopped
                // and stays. Disposed thus stands for over, which is why Stop only disposes.
                if (!instance.IsDisposed && instance.State == SoundState.Stopped) instance.Dispose();
                return instance.IsDisposed;
            }
        }

        public void Pause() => instance.Pause();
        public void Resume() => instance.Resume();
        public void Stop() => instance.Dispose();
    }
}
