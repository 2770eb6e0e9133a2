namespace Brannock.Progression;

/// <summary>This feature's pages of the gallery.</summary>
public static class ProgressionPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
