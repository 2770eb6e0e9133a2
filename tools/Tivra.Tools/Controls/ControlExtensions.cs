namespace Tivra.Tools;

public static class ControlExtensions
{
    /// <summary>Replaces the options. The chosen place stays as far as there is one, else the nearest is chosen.</summary>
    public static void Offer(this DropDown dropDown, IEnumerable<string> options)
    {
        dropDown.SetOptions(options);
        dropDown.SetWithoutNotice(Math.Max(0, dropDown.Value));
    }

    /// <summary>The text of the chosen option; null when there is none.</summary>
    public static string? Chosen(this DropDown dropDown) => dropDown.Options.ElementAtOrDefault(dropDown.Value);

    /// <summary>Chooses the option with that text, if there is one.</summary>
    public static void Choose(this DropDown dropDown, string? option)
    {
        var index = dropDown.Options.ToList().FindLastIndex(text => text == option);
        if (index >= 0) dropDown.Value = index;
    }

    /// <summary>Writes the first label inside a button or a bar.</summary>
    public static void SetCaption(this Control control, string text) => control.Node.GetInChildren<Label>(withInactive: true)!.Text = text;

    /// <summary>The first views of the list, with copies of the first one added to its parent where the list is too short.</summary>
    public static T[] TakeOrClone<T>(this List<T> views, int count) where T : Component =>
        [.. Enumerable.Range(0, count).Select(i => i < views.Count ? views[i] : views[0].CloneInto(views[0].Node.Parent!))];
}
