/*
 * Plays a Vorbis file through a few byte arrays that go round between two threads. Decode, on its
 * own thread, takes an empty array from _free, fills it with samples and puts it into _ready;
 * Feed, called each frame, submits it to the device and gives it back. The device instance is made
 * by Feed once the format is known. Dispose ends both sides: it frees the instance and closes
 * _free, on which the decoder waits.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Brannock.Files;
using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Brannock.Engine;

/// <summary>A long sound, decoded piece by piece on a thread of its own and handed to the device on the main thread.</summary>
internal sealed class StreamedSound : ISoundVoice, IDisposable
{
    // A second in all, since a minimised window ticks slowly.
    private const int Pieces = 4, PiecesPerSecond = 4;

    private readonly ConcurrentQueue<(byte[] Data, int Length)> _ready = new();
    private readonly BlockingCollection<byte[]> _free = [];
    private readonly string _path;
    private readonly bool _loop;
    private VorbisReader? _reader;
    private DynamicSoundEffectInstance? _instance;
    /// <summary>
    /// Set by the decoder before it queues a piece, and read by Feed only once a piece is there or
    /// _decoded is set.
    /// </summary>
    private (int Rate, int Channels) _format;
    private float _volume;
    private volatile bool _decoded;
    private bool _paused;

    public StreamedSound(string path, bool loop, float volume)
    {
        (_path, _loop, _volume) = (path, loop, volume);
        new Thread(Decode) { IsBackground = true, Name = Path.GetFileName(path) }.Start();
    }

    public bool IsOver { get; private set; }

    public float Volume
    {
        set
        {
            // Kept for the instance too, which may not exist yet.
            _volume = Math.Clamp(value, 0, 1);
            if (!IsOver && _instance is not null) _instance.Volume = _volume;
        }
    }

    public void Pause()
    {
        _paused = true;
        if (!IsOver) _instance?.Pause();
    }

    public void Resume()
    {
        _paused = false;
        if (!IsOver) _instance?.Resume();
    }

    public void Stop() => Dispose();

    public void Dispose()
    {
        if (IsOver) return;
        // Set before CompleteAdding, so that a decoder whose Add then fails finds the sound over
        // and logs no error.
        IsOver = true;
        _instance?.Dispose();
        _free.CompleteAdding();
    }

    public void Feed()
    {
        if (IsOver || _paused) return;
        if (_instance is null)
        {
            if (_ready.IsEmpty && !_decoded) return;
            // If the file could not be opened, the format is still 0 and 0. The lower bound then
            // gives the constructor a rate it accepts, and with nothing to play the sound is
            // stopped below.
            _instance = new(Math.Max(8000, _format.Rate), _format.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo) { Volume = _volume };
        }
        while (_instance.PendingBufferCount < Pieces && _ready.TryDequeue(out var piece))
        {
            _instance.SubmitBuffer(piece.Data, 0, piece.Length);
            // Without its arrays back the decoder would wait for good after four pieces. This
            // return also sets its pace, as it can't run further ahead.
            _free.Add(piece.Data);
        }
        // An empty device may only mean a slow decoder. _decoded is set after the last piece is
        // queued, so reading it before the queue makes sure that no piece is left behind.
        if (_instance.PendingBufferCount > 0)
        {
            if (_instance.State == SoundState.Stopped) _instance.Play();
        }
        else if (_decoded && _ready.IsEmpty) Stop();
    }

    private VorbisReader Open() =>
        new(HeldFileException.Read(_path, static path => SafeFile.Open(path, Patience.Long)), closeOnDispose: true);

    private void Decode()
    {
        try
        {
            _reader = Open();
            _format = (_reader.SampleRate, _reader.Channels);
            // A quarter of a second: at 44100 Hz in stereo 11025 * 2 = 22050 samples, or 44100
            // bytes for each array.
            var samples = new float[_format.Rate / PiecesPerSecond * _format.Channels];
            for (var i = 0; i < Pieces; i++) _free.Add(new byte[samples.Length * sizeof(short)]);
            foreach (var piece in _free.GetConsumingEnumerable())
            {
                var count = Read(samples);
                var target = MemoryMarshal.Cast<byte, short>(piece.AsSpan());
                for (var i = 0; i < count; i++) target[i] = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
                if (count > 0) _ready.Enqueue((piece, count * sizeof(short)));
                // A piece that is not full means the end of a file that doesn't loop, or of one
                // without samples.
                if (count < samples.Length) break;
            }
        }
        catch (Exception e)
        {
            // Or it was stopped while it was being opened
            if (!IsOver) Log.Error($"{_path} broke off", e);
        }
        _reader?.Dispose();
        _decoded = true;
    }

    /// <summary>A loop goes on in the middle of a piece, exactly where its last sample ends.</summary>
    private int Read(float[] samples)
    {
        // If a loop has 10000 samples left for a piece of 22050, these come first and the other
        // 12050 are read from the start of the reopened file. Without samples in the file,
        // reopening would never end, hence the check for 0.
        var count = 0;
        while (count < samples.Length)
        {
            var left = (_reader!.TotalSamples - _reader.SamplePosition) * _format.Channels;
            var read = left <= 0 ? 0 : _reader.ReadSamples(samples, count, (int)Math.Min(left, samples.Length - count));
            count += read;
            if (read > 0) continue;
            if (!_loop || _reader.TotalSamples == 0) break;
            // Opened anew: seeking back to the start is not exact for every file.
            _reader.Dispose();
            _reader = Open();
        }
        return count;
    }
}
