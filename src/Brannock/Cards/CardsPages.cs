using Brannock.App;

namespace Brannock.Cards;

/// <summary>This feature's pages of the gallery.</summary>
public static class CardsPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GamePage.Of(new("Cards", CardsPage.Build), hasHud: true) with { Prepare = CardsPage.Prepare },
    ];
}
