using Brannock.App;

namespace Brannock.Store;

/// <summary>This feature's pages of the gallery.</summary>
public static class StorePages
{
    public static IReadOnlyList<GamePage> All { get; } = [];
}
