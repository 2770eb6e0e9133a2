using Brannock.App;

namespace Brannock.Offers;

/// <summary>This feature's pages of the gallery.</summary>
public static class OffersPages
{
    public static IReadOnlyList<GamePage> All { get; } = [];
}
