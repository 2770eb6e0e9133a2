namespace Brannock.Engine;

/// <summary>One thing to look at, in the window or in a test. <paramref name="Build"/> fills an empty rectangle, or the empty world.</summary>
public sealed record GalleryPage(string Name, Action<Node, IResources> Build, bool InWorld = false)
{
    public static GalleryPage OfLayout(string name, string layout) => new(name, (root, resources) => root.AddChild(resources.CreateLayout(layout)));
}

/// <summary>All pages, in the order in which they were added.</summary>
public sealed class GalleryPages(IEnumerable<GalleryPage> pages)
{
    public IReadOnlyList<GalleryPage> All { get; } = [.. pages];

    public GalleryPage? Find(string name) => All.FirstOrDefault(p => p.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
