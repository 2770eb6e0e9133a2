namespace Brannock.Engine;

/// <summary>Measured from the pivot of its parent, y up; -1 hangs from nothing.</summary>
internal readonly record struct Joint(string Name, int Parent, Vector2 Place, float Angle, Vector2 Scale);

/// <summary>The skeleton of a figure, its joints from back to front.</summary>
internal sealed class Rig
{
    public Rig(IReadOnlyList<JointData> joints)
    {
        Joints = [.. joints.Select(j => new Joint(j.Name, IndexOf(j.Parent), new(j.X, -j.Y), -j.Angle, new(j.ScaleX, j.ScaleY)))];
        ParentsFirst = [.. Enumerable.Range(0, Joints.Length).OrderBy(Depth)];

        int IndexOf(string? name)
        {
            for (var i = 0; i < joints.Count; i++)
                if (joints[i].Name == name) return i;
            return -1;
        }
    }

    public Joint[] Joints { get; }

    /// <summary>The order in which places can be worked out.</summary>
    public int[] ParentsFirst { get; }

    public int Find(string joint) => Array.FindIndex(Joints, j => j.Name == joint);

    private int Depth(int joint) => Joints[joint].Parent < 0 ? 0 : 1 + Depth(Joints[joint].Parent);

    internal sealed record JointData(string Name, string? Parent, float X, float Y, float Angle, float ScaleX, float ScaleY);
}

/// <summary>The sprite of each joint. Names that end in "_" want a state, such as "char_splash_eyes_" with "joy".</summary>
internal sealed record Skin(string?[] Front, string?[] Turned);

/// <param name="Sulk">How a cloud looks before anybody has tickled it.</param>
/// <param name="Reach">How far the hands go, compared with the figure for which the clips were made.</param>
internal sealed record Character(Rig Front, Rig Turned, Dictionary<string, Skin> Skins, FigureClips Clips, Vector2 Size, string? Sulk = null, float Reach = 1);
