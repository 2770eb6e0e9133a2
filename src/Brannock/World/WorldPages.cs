using Brannock.App;

namespace Brannock.World;

/// <summary>This feature's pages of the gallery.</summary>
public static class WorldPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GalleryTown.Page("New town", 5, forSale: 5),
        GalleryTown.Page("Rich town", 5, forSale: 2, coins: 50_000),
        .. ((int[])[1, 3, 5, 6, 8, 12]).Select(static businesses => GalleryTown.Page($"Town {businesses}", businesses)),
        GalleryTown.Page("Town with cards", 8, forSale: 2, coins: 1e6, cards: 10),
        new("Late town", "stage_004") { Prepare = static services => GalleryTown.BuyBusinesses(services, 4) },
    ];
}
