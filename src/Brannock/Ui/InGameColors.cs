namespace Brannock.Ui;

/// <summary>Colours that several screens share.</summary>
public static class InGameColors
{
    /// <summary>No tint: the painter draws a picture of this colour in shades of grey.</summary>
    public static readonly Color GREYED_OUT = new(255, 70, 255);
    public static readonly Color IN_PROGRESS = new(0.458f, 0.921f, 0.843f);
    public static readonly Color LEVELUP = new(0.619f, 0.909f, 0f);
    public static readonly Color COMPLETED_COLOR = new(0f, 0.623f, 0.184f);
    public static readonly Color INPROGRESS_COLOR = new(0.513f, 0.133f, 0.78f);
    public static readonly Color UNLOCKED_COLOR = new(0.211f, 0.286f, 0.556f);
    public static readonly Color COLOR_LEGENDARY = new(131, 34, 199);
    public static readonly Color COLOR_EPIC = new(235, 137, 10);
    public static readonly Color COLOR_RARE = new(72, 108, 189);
    public static readonly Color COLOR_COMMON = new(148, 56, 0);

    /// <summary>The colour of the first rarity that the id names; the legendary one for any other.</summary>
    public static Color GetRarityColor(string rarityId) =>
        Has(rarityId, "common") ? COLOR_COMMON
        : Has(rarityId, "rare") ? COLOR_RARE
        : Has(rarityId, "epic") ? COLOR_EPIC
        : COLOR_LEGENDARY;

    /// <summary>The colour behind a neighbour; it matches the frame of the card.</summary>
    public static Color GetRarityBackground(string rarityId) =>
        Has(rarityId, "common") ? new(142, 209, 102)
        : Has(rarityId, "rare") ? new(110, 184, 238)
        : Has(rarityId, "epic") ? new(184, 130, 224)
        : new(250, 200, 84);

    /// <param name="look">Grey takes the own colours away first.</param>
    public static void CorvaneSetSkeletonAnimationColor(Figure figure, Color color, Look look = Look.Normal) =>
        (figure.Color, figure.Look) = (color, look);

    private static bool Has(string id, string word) => id.Contains(word, StringComparison.OrdinalIgnoreCase);
}
