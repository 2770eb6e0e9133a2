namespace Brannock.Ui;

/// <summary>Lists of items that grow when needed and hide what is over.</summary>
public static class ScreenItems
{
    /// <summary>How many are obtained, of how many.</summary>
    public static string ToRatio(int obtained, int all) => $"<size=90><color=#A1E902>{obtained}</color></size><size=72>/{all}</size>";

    public static void InstantiateItems<T>(int totalAmount, List<T> screenItems, Node parent, Func<Node, T> factory)
    {
        for (var missing = totalAmount - screenItems.Count; missing > 0; missing--) screenItems.Add(factory(parent));
    }

    public static void DeactivateItems<T>(int from, List<T> items) where T : Component
    {
        foreach (var item in items.Skip(from)) item.Node.SetActive(false);
    }
}
