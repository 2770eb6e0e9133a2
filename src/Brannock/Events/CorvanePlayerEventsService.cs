using Brannock.Content;
using Skelmir.Models.Entities;

namespace Brannock.Events;

public sealed class CorvanePlayerEventsService(ICacheManager cacheManager) : ICorvanePlayerEventsService
{
    public EventCollection Events { get; private set; } = new();
    public List<Event> PlayableEvents { get; private set; } = [];
    public Dictionary<string, string> ContentPath { get; } = [];
    public string PlotPointsPath { get; set; } = "";

    public void SetEvents(IEnumerable<Event>? events)
    {
        Events = new EventCollection();
        foreach (var edition in events ?? []) Events.Add(edition);
        Events.SortEventsList();
    }

    public void RefreshPlayableEvents() => PlayableEvents = [.. Events.All.Where(ValidateEvent)];

    private bool ValidateEvent(Event edition) =>
        !edition.Deleted && ContentPath.TryGetValue(edition.Content ?? "", out var path) && cacheManager.Exists(path);
}
