namespace Brannock.Story;

/// <summary>This feature's pages of the gallery.</summary>
public static class StoryPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
