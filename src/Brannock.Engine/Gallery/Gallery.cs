/*
 * Builds a scene that shows one gallery page at a time, with a button for each page. MakeScene
 * registers the pages and creates the layout; Awake then makes the buttons and shows the first
 * page. Show replaces the current page, and runs again for the same page when layout files change.
 */
using Autofac;

namespace Brannock.Engine;

/// <summary>The scene that shows one page at a time, with a list of all pages below.</summary>
public sealed class Gallery : Component
{
    public const string SceneName = "Gallery";

    private Node m_paper = null!;
    private Node m_stage = null!;
    private Node m_pages = null!;
    private Button m_pageButton = null!;

    private GalleryPage? _shown;
    private Node? _root;
    private IReadOnlyList<Button> _buttons = [];

    [Inject] private IResources Resources { get; set; } = null!;
    [Inject] private GalleryPages Pages { get; set; } = null!;

    /// <param name="bind">The services that the pages need.</param>
    public static SceneDefinition MakeScene(IEnumerable<GalleryPage> pages, string? first = null, Action<ContainerBuilder>? bind = null) => new(SceneName, scene =>
    {
        var root = scene.Add(new Node("Interface") { Rect = new LayoutRect() });
        root.Add<MiddleColumn>();
        var gallery = root.AddChild(scene.Scope!.Resolve<IResources>().CreateLayout("gallery/Gallery")).Need<Gallery>();
        // Awake reads this, so it has to be set before Awake runs.
        gallery.First = first;
    }, builder =>
    {
        builder.RegisterInstance(new GalleryPages(pages));
        // Runs last, so for a service registered twice the one from bind is the default.
        bind?.Invoke(builder);
    });

    /// <summary>The page at the start.</summary>
    public string? First { get; set; }

    public void Show(GalleryPage page)
    {
        _shown = page;
        _root?.Destroy();
        m_paper.SetActive(!page.InWorld);
        // World pages hang from the scene's root, others fill the stage. Either way _root is what
        // the next Show destroys.
        _root = page.InWorld ? Scene.Root.AddChild(page.Name) : m_stage.AddChild(new Node(page.Name) { Rect = new LayoutRect().Fill() });
        page.Build(_root, Resources);
        // Buttons and pages share their indices, because Awake makes the buttons in page order.
        for (var i = 0; i < _buttons.Count; i++) _buttons[i].Selected = Pages.All[i] == page;
    }

    protected internal override void Awake()
    {
        _buttons = [.. Pages.All.Select(MakeButton)];
        m_pageButton.Node.SetActive(false);
        // An unknown name falls back to the first page; an empty list throws.
        Show((First is null ? null : Pages.Find(First)) ?? Pages.All[0]);
        if (Resources is FileResources files) files.LayoutsChanged += Reload;
    }

    protected internal override void OnDestroy()
    {
        // Undoes the subscription from Awake, or the resources would go on calling a destroyed
        // gallery.
        if (Resources is FileResources files) files.LayoutsChanged -= Reload;
    }

    private Button MakeButton(GalleryPage page)
    {
        var button = m_pageButton.CloneInto(m_pages);
        button.Node.Name = $"{page.Name}Page";
        button.Node.GetInChildren<Label>()!.Text = page.Name;
        button.AddListener(() => Show(page));
        return button;
    }

    private void Reload()
    {
        // Builds the page anew, so whatever was clicked or typed on it is lost.
        if (_shown is not null) Show(_shown);
    }
}
