namespace Brannock.Engine;

/// <summary>How a part moves: what it does, how far it goes (pixels, degrees or a share of its size), seconds for one round.</summary>
internal sealed record PartMotion(string Kind, float By, float Seconds)
{
    /// <summary>Every round ends where it began. The angle is meant with the clock.</summary>
    public (Vector2 Shift, float Angle, float Scale) At(float share)
    {
        var there = MathF.Sin(share * MathF.PI);
        return Kind switch
        {
            "spin" => (default, By * share, 1),
            "swing" => (default, By * MathF.Sin(share * MathF.Tau), 1),
            "bob" => (new(0, By * there * there), 0, 1),
            "hop" => (new(0, By * there), 0, 1),
            "creep" => (new(By * there * there, 0), 0, 1),
            "pulse" => (default, 0, 1 + By * there),
            _ => throw new InvalidDataException($"Nothing moves like \"{Kind}\""),
        };
    }
}
