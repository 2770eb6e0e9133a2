namespace Brannock.Store;

/// <summary>This feature's pages of the gallery.</summary>
public static class StorePages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
