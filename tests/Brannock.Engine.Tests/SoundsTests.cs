/*
 * Drives the Sounds service through a Loop and a fake output, so that its rules can be checked
 * without hearing anything. The constructor fills the book with volumes, tracks and events; a test
 * then posts events by name, lets time pass with Run and reads what the fake has recorded. Voices
 * keeps a voice after its end, which is how the order of starts is checked, while Playing shows
 * only those that aren't over. xUnit makes a new instance for each test, so neither voices nor
 * volumes carry over.
 */
namespace Brannock.Engine.Tests;

public sealed class SoundsTests : IDisposable
{
    private readonly Loop _loop = new();
    private readonly Output _output = new();
    private readonly Sounds _sounds;

    public SoundsTests()
    {
        _sounds = _loop.Use<Sounds>();
        _sounds.Output = _output;
        // The second table links tracks: "intro" doesn't loop and names "fight" as its follower,
        // which is what the handover test relies on.
        _sounds.Book = new(
            new() { ["effects"] = 1, ["music"] = 0.5f },
            new() { ["town"] = new("town.ogg", true), ["intro"] = new("intro.ogg", false, "fight"), ["fight"] = new("fight.ogg", true) },
            new()
            {
                ["Play"] = new(SoundAction.Play, "music"),
                ["Stop"] = new(SoundAction.Stop, "music"),
                ["Pause"] = new(SoundAction.Pause, "music", Fade: 0.2f),
                ["Resume"] = new(SoundAction.Resume, "music"),
                ["Town"] = new(SoundAction.Switch, "music", Track: "town", Fade: 0.5f),
                ["Intro"] = new(SoundAction.Switch, "music", Track: "intro"),
                ["Coin"] = new(SoundAction.Play, "effects", ["a", "b", "c"], SoundOrder.Turn, Gap: 0.1f),
                ["Any"] = new(SoundAction.Play, "effects", ["a", "b", "c"], SoundOrder.Random),
                ["Quiet"] = new(SoundAction.Play, "effects", []),
            });
    }

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Music_starts_with_the_chosen_track_is_replaced_and_hands_over()
    {
        Assert.True(_sounds.Post("Town"));
        // A switch before Play only chooses the track: Post accepts it, but no voice may start
        // yet.
        Assert.Empty(_output.Playing);
        _sounds.Post("Play");
        Run(1);
        Assert.Equal(["town.ogg 0.5"], _output.Playing);
        _sounds.Music = 0.5f;
        // The book gives music 0.5 and the setting above halves it again, so the new track must
        // arrive at 0.5 x 0.5 = 0.25.
        _sounds.Post("Intro");
        Run(1);
        Assert.Equal(["intro.ogg 0.25"], _output.Playing);
        // The fake doesn't end a voice with time, so the test marks the newest one as over, and
        // the next frame has to start the follower.
        _output.Voices[^1].IsOver = true;
        Run(0.1f);
        Assert.Equal(["fight.ogg 0.25"], _output.Playing);
        Assert.Equal("fight", _sounds.Track);
        _sounds.Post("Stop");
        Run(0.1f);
        Assert.Empty(_output.Playing);
    }

    [Fact]
    public void Paused_music_stays_quiet_through_a_switch()
    {
        _sounds.Post("Town");
        _sounds.Post("Play");
        Run(1);
        _sounds.Post("Pause");
        Run(0.5f);
        Assert.True(_output.Voices[0].Paused);
        _sounds.Post("Intro");
        Run(0.1f);
        // The switch must end the paused voice without starting the new one: the intro waits for
        // Resume.
        Assert.Empty(_output.Playing);
        _sounds.Post("Resume");
        Run(0.1f);
        Assert.Equal(["intro.ogg 0.5"], _output.Playing);
    }

    [Fact]
    public void Takes_go_in_turn_or_never_repeat_and_follow_no_faster_than_allowed()
    {
        for (var i = 0; i < 4; i++)
        {
            _sounds.Post("Coin");
            // Falls within the gap of 0.1 s after the first post and must start nothing, so eight
            // posts leave four voices. The 0.2 s that follow open the way for the next round.
            _sounds.Post("Coin");
            Run(0.2f);
        }
        Assert.Equal("a b c a", string.Join(' ', _output.Voices.Select(v => v.File)));
        // The next take in turn would be "b", as the last one was "a". After 11 quiet seconds the
        // turn must begin at "a" again.
        Run(11);
        _sounds.Post("Coin");
        Assert.Equal("a", _output.Voices[^1].File);
        _output.Voices.Clear();
        for (var i = 0; i < 30; i++) _sounds.Post("Any");
        // Pairs each voice with the one after it, so any take that follows itself is found.
        Assert.All(_output.Voices.Zip(_output.Voices.Skip(1)), pair => Assert.NotEqual(pair.First.File, pair.Second.File));
    }

    [Fact]
    public void A_known_name_may_be_silent_and_an_unknown_one_is_refused()
    {
        // Post answers whether the book knows the name, not whether a sound was started.
        Assert.Equal((true, false), (_sounds.Post("Quiet"), _sounds.Post("Thunder")));
        Assert.Empty(_output.Voices);
    }

    private void Run(float seconds)
    {
        // Counts frames of 0.1 s, so a part of a frame is rounded up to a whole one.
        for (var i = 0; i < seconds * 10; i++) _loop.Frame(0.1f);
    }

    private sealed class Output : ISoundOutput
    {
        public List<Voice> Voices { get; } = [];
        public IEnumerable<string> Playing => Voices.Where(v => !v.IsOver).Select(v => FormattableString.Invariant($"{v.File} {v.Volume}"));

        public ISoundVoice Start(string file, bool loop, float volume, float pitch)
        {
            Voices.Add(new(file) { Volume = volume });
            return Voices[^1];
        }

        public void Update() { }
        public void Close() { }
    }

    private sealed class Voice(string file) : ISoundVoice
    {
        public string File => file;
        public float Volume { get; set; }
        public bool IsOver { get; set; }
        public bool Paused { get; private set; }
        public void Pause() => Paused = true;
        public void Resume() => Paused = false;
        public void Stop() => IsOver = true;
    }
}
