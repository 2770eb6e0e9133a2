namespace Brannock.World;

/// <summary>This feature's pages of the gallery.</summary>
public static class WorldPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
