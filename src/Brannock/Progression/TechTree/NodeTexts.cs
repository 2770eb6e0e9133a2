using System.Globalization;
using Brannock.Currencies;

namespace Brannock.Progression;

/// <summary>The numbers of a page as the Almanac writes them.</summary>
public static class NodeTexts
{
    /// <summary>A bonus of 1.25 is 25. A half goes to the even neighbour.</summary>
    public static string Percentage(float bonus) => ((int)MathF.Round((bonus * 100) - 100)).ToString(CultureInfo.CurrentCulture);

    /// <summary>The bonus at a level with its sign, such as "+25%"; level 0 has none.</summary>
    public static string BonusText(this INode node, int level) =>
        $"{(node is GeneratorCostNode ? '-' : '+')}{Percentage(level > 0 ? node.nodeData.bonus[level - 1] : 1)}%";

    /// <summary>"2/5" in the colours of the Almanac.</summary>
    public static string LevelText(this INode node, string prefix = "") => node.IsMaxLevel
        ? $"<color=#C0FF18>{prefix}{node.CurrentLevel}/{node.MaxLevel}"
        : $"<color=#C0FF18>{prefix}{node.CurrentLevel}<size=80%><color=#F7F4D2>/{node.MaxLevel}";

    public static string PriceText(this INode node) => node.GetCurrentCost().ToString("G7", CultureInfo.CurrentCulture);
}
