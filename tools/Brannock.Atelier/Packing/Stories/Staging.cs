using System.Text.Json.Nodes;

namespace Brannock.Atelier.Packing.Stories;

/// <summary>
/// Where people, clouds and their bubbles stand, in units from the middle of the lower edge of a screen 1080 wide. On the
/// terrace people are smaller, so that a cloud and all bubbles find room; above the first business they are smaller still.
/// </summary>
internal sealed class Staging(string scenery, bool isAboveBusiness, Func<Role, double> heightOf)
{
    private static readonly string[] Clouds = ["humphrey", "sister", "fog", "thunderhead", "twin_left", "twin_right", "shy"];

    private readonly bool _isOnTerrace = scenery == "terrace", _isRaised = isAboveBusiness && scenery == "in_game";

    private double PeopleScale => _isRaised ? 1.9 : _isOnTerrace ? 2.3 : 2.8;
    private int Ground => _isRaised ? 820 : _isOnTerrace ? 300 : 350;

    private static bool IsCloud(Role role) => Clouds.Contains(role.Actor);

    public JsonObject Place(Role role, bool speaks)
    {
        var (x, y) = PlaceOf(role);
        double scale = IsCloud(role) ? role.Side == Side.Middle ? 0.72 : 0.85 : PeopleScale;
        return new()
        {
            ["_sprite"] = role.Sprite,
            ["_position"] = Pair(x, y),
            ["_scale"] = Pair(role.LooksLeft ? -scale : scale, scale),
            ["_layer"] = IsCloud(role) ? 0 : 1,
            // whoever speaks stands a step in front
            ["_layerOffset"] = speaks ? 1 : 0,
        };
    }

    /// <param name="freshness">1 for a bubble that pops up, 0 for one that stays, -1 for one that has been answered.</param>
    public JsonObject Say(Line line, string name, int freshness)
    {
        var role = line.Speaker!;
        var (x, y) = PlaceOf(role);
        var (dx, dy, width) = (IsCloud(role), role.Side) switch
        {
            (true, Side.Middle) => (0, 140, 600),
            (true, _) => (0, 120, 430),
            // over the head, and reaching outwards beside the other one's
            (false, var side) => (side switch { Side.Left => 20, Side.Right => -16, _ => 0 }, (int)(heightOf(role) * PeopleScale), 500),
        };
        return new()
        {
            ["_position"] = Pair(x + dx, y + dy),
            ["_dimensions"] = Pair(width, 216),
            ["_speaker"] = name,
            ["_text"] = Balance(line.Text, width / 23),
            ["_fontColor"] = "#43284F",
            ["_flip"] = role.Side == (IsCloud(role) ? Side.Right : Side.Left),
            ["_layer"] = 2,
            ["_layerOffset"] = freshness,
        };
    }

    private (int X, int Y) PlaceOf(Role role) => (IsCloud(role), role.Side) switch
    {
        (true, Side.Left) => (-270, 1350),
        (true, Side.Middle) => (0, 1350),
        (true, _) => (270, 1350),
        (false, Side.Left) => (-240, Ground),
        (false, Side.Middle) => (0, Ground - 20),
        (false, _) => (236, Ground),
    };

    /// <summary>Lines of about the same length, best with a break where a sentence ends.</summary>
    private static string Balance(string text, int lettersInLine, int mostLines = 3)
    {
        for (int lines = (text.Length + lettersInLine - 1) / lettersInLine; lines > 1 && lines <= mostLines; lines++)
        {
            int even = text.Length / lines, rest = (lines - 1) * lettersInLine;
            int at = Enumerable.Range(0, text.Length).Where(i => text[i] == ' ' && i <= lettersInLine && text.Length - i - 1 <= rest)
                .DefaultIfEmpty(-1).MinBy(i => Math.Abs(i - even) - (i > 0 && ".!?,".Contains(text[i - 1]) ? 8 : 0));
            if (at >= 0) return $"{text[..at]}\n{Balance(text[(at + 1)..], lettersInLine, lines - 1)}";
        }
        return text;
    }

    private static JsonObject Pair(double x, double y) => new() { ["X"] = x, ["Y"] = y };
}
