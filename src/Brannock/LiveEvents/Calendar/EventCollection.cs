using Skelmir.Models.Entities;

namespace Brannock.LiveEvents;

/// <summary>The calendar of live events.</summary>
public sealed class EventCollection
{
    public List<Event> All { get; private set; } = [];
    public Dictionary<int, Event> EventsByEdition { get; } = [];
    public OrderedDictionary<string, HashSet<int>> EventEditionsByContentId { get; } = [];

    /// <summary>At its very start an edition still waits; at its very end it is over.</summary>
    public static EventState GetState(Event edition, DateTime now)
    {
        if (edition.Deleted) return EventState.IsOver;
        if (now <= edition.StartDate) return EventState.IsWaiting;
        return now < edition.GetEndDate() ? EventState.IsHappening : EventState.IsOver;
    }

    /// <summary>The newest entry stands first. An edition is held once.</summary>
    public void Add(Event edition)
    {
        if (!EventsByEdition.TryAdd(edition.Id, edition)) return;
        All.Insert(0, edition);
        var content = edition.Content ?? "";
        if (!EventEditionsByContentId.TryGetValue(content, out var editions)) EventEditionsByContentId.Add(content, editions = []);
        editions.Add(edition.Id);
    }

    public void Remove(Event edition)
    {
        if (!EventsByEdition.Remove(edition.Id)) return;
        All.RemoveAll(held => held.Id == edition.Id);
        EventEditionsByContentId[edition.Content ?? ""].Remove(edition.Id);
    }

    public bool Contains(int edition) => EventsByEdition.ContainsKey(edition);

    public void SortEventsList() => All = [.. All.OrderBy(e => e.StartDate)];
}
