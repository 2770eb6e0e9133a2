using Brannock.App;

namespace Brannock.Events;

/// <summary>This feature's pages of the gallery.</summary>
public static class EventsPages
{
    public static IReadOnlyList<GamePage> All { get; } = [];
}
