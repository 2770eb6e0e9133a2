using System.Text.Json.Nodes;

namespace Brannock.Atelier.Packing.Stories;

/// <summary>
/// Where people, clouds and their bubbles stand, in units from the middle of the lower edge of a screen 1080 wide. A cloud
/// hangs in the sky; below it people are smaller, so that all bubbles find room.
/// </summary>
internal sealed class Staging(Role[] roles)
{
    private static readonly string[] Clouds = ["humphrey", "sister", "fog", "thunderhead", "twin_left", "twin_right", "shy"];

    private readonly bool _underCloud = roles.Any(IsCloud);

    private static bool IsCloud(Role role) => Clouds.Contains(role.Actor);

    public JsonObject Place(Role role, bool speaks)
    {
        var (x, y) = PlaceOf(role);
        double scale = IsCloud(role) ? role.Side == Side.Middle ? 0.8 : 0.62 : _underCloud ? 2.2 : 2.8;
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

    public JsonObject Say(Line line, string name, bool isNew)
    {
        var role = line.Speaker!;
        var (x, y) = PlaceOf(role);
        var (dx, dy, width) = (IsCloud(role), role.Side) switch
        {
            (true, Side.Middle) => (0, 200, 640),
            (true, _) => (0, 150, 480),
            (false, Side.Left) when !_underCloud => (-10, 500, 480),
            (false, Side.Right) when !_underCloud => (10, 790, 660),
            (false, _) => (0, 490, 490),
        };
        return new()
        {
            ["_position"] = Pair(x + dx, y + dy),
            ["_dimensions"] = Pair(width, 216),
            ["_speaker"] = name,
            ["_text"] = line.Text,
            ["_flip"] = role.Side == Side.Right,
            ["_layer"] = 2,
            ["_layerOffset"] = isNew ? 1 : 0,
        };
    }

    private (int X, int Y) PlaceOf(Role role) => (IsCloud(role), role.Side) switch
    {
        (true, Side.Left) => (-270, 1400),
        (true, Side.Middle) => (0, 1400),
        (true, _) => (270, 1400),
        (false, Side.Left) => (-240, 350),
        (false, Side.Middle) => (0, 330),
        (false, _) => (236, 350),
    };

    private static JsonObject Pair(double x, double y) => new() { ["X"] = x, ["Y"] = y };
}
