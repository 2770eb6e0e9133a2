/*
 * Works out the matrix of each joint for a clip at a given time, together with the eyes, mouth,
 * held item and mark. Take first resets the moves and sets the face, then adds the clip's tracks,
 * then places the joints from parents to children. To change clips smoothly, call StartBlend
 * before the first Take of the new clip and AdvanceBlend as time passes. The indexer, IsOver and
 * IsShown read what the last Take left behind.
 */
namespace Brannock.Engine;

/// <summary>A skeleton at one moment: where every joint is, what the face does and what the hands hold.</summary>
internal sealed class FigurePose
{
    private const float BlendSeconds = 0.12f;

    private Move[] _moves = [], _from = [];
    private Matrix3x2[] _places = [];
    private Rig? _rig;
    /// <summary>
    /// Starts as a finished blend, so the first clip appears at once.
    /// </summary>
    private float _blend = BlendSeconds;

    public string Eyes { get; private set; } = "";
    public string Mouth { get; private set; } = "";
    public string Held { get; private set; } = "";
    public string Mark { get; private set; } = "";

    public ref readonly Matrix3x2 this[int joint] => ref _places[joint];

    /// <summary>A raised arm lies over the face, and what it holds with it.</summary>
    public bool IsOver(int joint)
    {
        // Climbs from the joint towards its root, whose parent is -1, and stops at the first one
        // that is over.
        for (; joint >= 0; joint = _rig!.Joints[joint].Parent)
            if (_moves[joint].Over) return true;
        return false;
    }

    /// <summary>
    /// The determinant tells how much area is left, so a zero scale on the joint or on an ancestor
    /// hides it. Scales of 0.005 both ways give 0.000025, which counts as hidden; Abs keeps
    /// mirrored joints visible.
    /// </summary>
    public bool IsShown(int joint) => MathF.Abs(_places[joint].GetDeterminant()) > 1e-4f;

    /// <summary>The next clip starts from where this one is.</summary>
    public void StartBlend()
    {
        _blend = 0;
        // Copies the moves as the last Take left them, before the next one overwrites them.
        _moves.CopyTo(_from, 0);
    }

    public void AdvanceBlend(float seconds) => _blend += seconds;

    public void Take(Character character, Rig rig, FigureClip clip, float time, string? face)
    {
        if (_rig != rig)
        {
            // Joint indices of the old rig mean nothing in the new one, so the arrays are replaced
            // and the blend is skipped.
            _rig = rig;
            (_moves, _from, _places) = (new Move[rig.Joints.Length], new Move[rig.Joints.Length], new Matrix3x2[rig.Joints.Length]);
            _blend = BlendSeconds;
        }
        // Must come before the tracks, since it resets every move to which they add.
        TakeFace(character, clip, time, face);
        foreach (ref readonly var track in clip.TracksFor(rig).AsSpan())
            _moves[track.Joint].Add(track.Channel, KeyFrames.At(track.Keys, time));
        // After 0.03 of the 0.12 seconds the share is 0.25; from 0.12 on it stays 1.
        var share = MathF.Min(1, _blend / BlendSeconds);
        foreach (var i in rig.ParentsFirst) _places[i] = Place(rig, i, share, character.Reach);
    }

    private void TakeFace(Character character, FigureClip clip, float time, string? face)
    {
        // A face from the caller wins, then the sulk during the clip "sulky", then the clip's own
        // face track. A missing or unknown name gives the usual face.
        face ??= character.Sulk is not null && clip.Name == "sulky" ? character.Sulk : null;
        var name = face ?? clip.Face?.At(time);
        var look = name is not null && character.Clips.Faces.TryGetValue(name, out var found) ? found : character.Clips.UsualFace;
        // A forced face also silences the clip's eyes and mouth tracks; otherwise those override
        // the look one by one.
        Eyes = (face is null ? clip.Eyes?.At(time) : null) ?? look.Eyes;
        Mouth = (face is null ? clip.Mouth?.At(time) : null) ?? look.Mouth;
        Held = clip.Item?.At(time) ?? "";
        Mark = clip.Mark?.At(time) ?? "";
        for (var i = 0; i < _moves.Length; i++)
        {
            // Water is there only while a clip asks for it
            _moves[i] = new() { Size = _rig!.Joints[i].Name is "puddle" or "splash" ? 0 : 1, Wide = 1, Tall = 1 };
            // Index of the lift in Brows, with the angle right after it: 0 and 1 for the left, 2
            // and 3 for the right. Tracks on a brow add to these.
            var brow = _rig.Joints[i].Name switch { "brow_left" => 0, "brow_right" => 2, _ => -1 };
            if (brow >= 0) (_moves[i].Y, _moves[i].Angle) = (look.Brows[brow], look.Brows[brow + 1]);
        }
    }

    private Matrix3x2 Place(Rig rig, int index, float share, float reach)
    {
        ref readonly var joint = ref rig.Joints[index];
        var move = share < 1 ? Move.Between(_from[index], _moves[index], share) : _moves[index];
        // Changes a local copy after blending, so the stored move keeps its authored length.
        if (joint.Name.StartsWith("hand", StringComparison.Ordinal)) move.X *= reach;
        // The rig has already turned its angles and heights to y up, but moves are still as
        // authored, so they are subtracted. An authored rest of 10 and a move of 30 give -10 - 30
        // = -40.
        var angle = joint.Angle - move.Angle;
        var own = Matrix3x2.CreateScale(joint.Scale * move.Size * new Vector2(move.Wide, move.Tall))
            * Matrix3x2.CreateRotation(angle * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(joint.Place.X + move.X, joint.Place.Y - move.Y);
        return joint.Parent < 0 ? own : own * _places[joint.Parent];
    }

    /// <summary>What a clip adds to the rest position, as authored: y down, angles with the clock.</summary>
    private struct Move
    {
        public float X, Y, Angle, Size, Wide, Tall;
        public bool Over;

        public void Add(JointChannel channel, float value)
        {
            // Shifts and angles add to what the face has set. Sizes replace it, which lets a track
            // show water that starts at 0.
            switch (channel)
            {
                case JointChannel.X: X += value; break;
                case JointChannel.Y: Y += value; break;
                case JointChannel.Angle: Angle += value; break;
                case JointChannel.Scale: Size = value; break;
                case JointChannel.Wide: Wide = value; break;
                case JointChannel.Tall: Tall = value; break;
                case JointChannel.Over: Over = value > 0.5f; break;
            }
        }

        public static Move Between(in Move a, in Move b, float t) => new()
        {
            X = float.Lerp(a.X, b.X, t), Y = float.Lerp(a.Y, b.Y, t), Angle = float.Lerp(a.Angle, b.Angle, t),
            Size = float.Lerp(a.Size, b.Size, t), Wide = float.Lerp(a.Wide, b.Wide, t), Tall = float.Lerp(a.Tall, b.Tall, t), Over = b.Over,
        };
    }
}
