using Brannock.App;

namespace Brannock.Progression;

/// <summary>This feature's pages of the gallery.</summary>
public static class ProgressionPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GamePage.Of(new("Tickle", TicklePage.Build)),
    ];
}
