namespace Brannock.Cards;

/// <summary>This feature's pages of the gallery.</summary>
public static class CardsPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
