using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Notation;

/// <summary>Tells which letters are raised or lowered without being marked: in F, a written B sounds as B flat.</summary>
public sealed class Key
{
    private const string Sharps = "FCGDAEB";

    private readonly Dictionary<char, int> _marks = [];

    public Key(string name)
    {
        Name = name;
        var tonic = name.TrimEnd('m');
        var pitch = Pitch.Parse(tonic + "4") + (name.EndsWith('m') ? 3 : 0);
        var fifths = (pitch * 7 % 12 + 12) % 12;
        if (fifths > 6)
            fifths -= 12;
        for (var i = 0; i < Math.Abs(fifths); i++)
            _marks[fifths > 0 ? Sharps[i] : Sharps[6 - i]] = Math.Sign(fifths);
    }

    public string Name { get; }

    /// <summary>Reads "A4", "B4", "Bn4" (natural), "F#5" or "Db5".</summary>
    public int Read(string note)
    {
        var mark = note[1] switch
        {
            '#' => 1,
            'b' => -1,
            'n' => 0,
            _ => _marks.GetValueOrDefault(note[0]),
        };
        return Pitch.Parse(note[0] + note[^1..]) + mark;
    }
}
