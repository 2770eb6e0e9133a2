/*
 * Lists the gallery pages that show the engine's own controls. Plain pages just load a layout; the
 * others load one and then find components in it by node name or type to give them behaviour.
 * Names in those layouts therefore have to match the strings used here.
 */
namespace Brannock.Engine;

/// <summary>What the engine itself can do.</summary>
public static class EnginePages
{
    public static IReadOnlyList<GalleryPage> All { get; } =
    [
        GalleryPage.OfLayout("Text", "gallery/Text"),
        GalleryPage.OfLayout("Panels", "gallery/Panels"),
        GalleryPage.OfLayout("Lists", "gallery/Lists"),
        GalleryPage.OfLayout("Figures", "gallery/Figures"),
        new("Clips", BuildClips),
        new("Buttons", BuildButtons),
        new("Controls", BuildControls),
    ];

    private static void BuildClips(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Clips"));
        // Need searches below the root, so the layout has to be added first.
        var dialog = root.Need<ClipPlayer>("Dialog");
        root.Need<Button>("ShowButton").AddListener(() => dialog.Trigger("Show"));
        root.Need<Button>("HideButton").AddListener(() => dialog.Trigger("Hide"));
        dialog.Trigger("Show");
    }

    private static void BuildButtons(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Buttons"));
        foreach (var button in root.GetAllInChildren<Button>())
        {
            // The start of a node's name picks the state to show, so renaming a node in the layout
            // changes its look.
            button.Interactable = !button.Node.Name.StartsWith("Disabled", StringComparison.Ordinal);
            button.Selected = button.Node.Name.StartsWith("Selected", StringComparison.Ordinal);
            // Declared inside the loop, so each button counts its own clicks.
            var (label, clicks) = (button.Node.GetInChildren<Label>(), 0);
            button.AddListener(() => label!.Text = $"{++clicks}");
            button.DisabledAction = () => label!.Text = "no";
        }
        // Sends a press with no release after it.
        foreach (var button in root.GetAllInChildren<Button>().Where(static b => b.Node.Name.StartsWith("Pressed", StringComparison.Ordinal)))
            button.OnPointerDown(new());
    }

    private static void BuildControls(Node root, IResources resources)
    {
        root.AddChild(resources.CreateLayout("gallery/Controls"));
        var (slider, bar) = (root.Need<Slider>("Volume"), root.Need<Slider>("Progress"));
        // Goes one way: moving the volume moves the progress bar.
        slider.Changed += value => bar.Value = value;
        root.Need<DropDown>("Order").SetOptions(["By rarity", "By name", "By level"]);
        // Letters, digits and spaces pass unchanged; other characters become '\0'.
        root.Need<TextInput>("Nickname").Validator = static (_, _, c) => char.IsLetterOrDigit(c) || c == ' ' ? c : '\0';
    }
}
