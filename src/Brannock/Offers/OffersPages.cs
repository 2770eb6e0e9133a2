namespace Brannock.Offers;

/// <summary>This feature's pages of the gallery.</summary>
public static class OffersPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
