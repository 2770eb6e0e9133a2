namespace Brannock.Engine;

/// <summary>Where sounds are heard. Files are named as in the table, such as "effects/coin_1.wav".</summary>
public interface ISoundOutput
{
    ISoundVoice Start(string file, bool loop, float volume, float pitch);

    /// <summary>Called every frame.</summary>
    void Update();

    void Close();
}

public interface ISoundVoice
{
    float Volume { set; }
    bool IsOver { get; }
    void Pause();
    void Resume();
    void Stop();
}

/// <summary>No sound device, or none wanted: what is not a loop is over at once.</summary>
public sealed class SilentOutput : ISoundOutput
{
    public ISoundVoice Start(string file, bool loop, float volume, float pitch) => new Voice(!loop);

    public void Update() { }

    public void Close() { }

    private sealed class Voice(bool over) : ISoundVoice
    {
        public float Volume { set { } }
        public bool IsOver => over;
        public void Pause() { }
        public void Resume() { }
        public void Stop() { }
    }
}
