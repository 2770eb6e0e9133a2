using System.Text;

namespace Brannock.Ui;

/// <summary>Lists of items that grow when needed and hide what is over.</summary>
public static class ScreenItems
{
    private const string RATIO_FORMAT = "<size=90><color=#A1E902>{0}</color></size><size=72>/{1}</size>";
    private static readonly CompositeFormat s_ratio = CompositeFormat.Parse(RATIO_FORMAT);

    /// <summary>How many are obtained, of how many.</summary>
    public static string ToRatio(int obtained, int all) => string.Format(null, s_ratio, obtained, all);

    public static void InstantiateItems<T>(int totalAmount, List<T> screenItems, Node parent, Func<Node, T> factory)
    {
        for (var missing = totalAmount - screenItems.Count; missing > 0; missing--) screenItems.Add(factory(parent));
    }

    public static void DeactivateItems<T>(int from, List<T> items) where T : Component
    {
        foreach (var item in items.Skip(from)) item.Node.SetActive(false);
    }
}
