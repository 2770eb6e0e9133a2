/*
 * Checks an event as a whole: the ids under which it saves, the order of its milestones, and the
 * prizes that its settings give for them. The settings stand among the main game's files, but
 * DataReader has put them with the event's content. A content without an event gives no faults.
 */
using Brannock.LiveEvents;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds live events that load, but would be saved or paid wrongly.</summary>
internal static class EventRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        if (content.All<IEventContentData>().FirstOrDefault() is not (var home, { } liveEvent)) yield break;
        foreach (var (saved, _) in content.All<ISavedDataProvider>())
            if (!saved.Id.StartsWith(liveEvent.id, StringComparison.Ordinal))
                yield return new(saved, $"must begin with \"{liveEvent.id}\", or its record outlives the edition");
        var milestones = liveEvent.milestoneDataIds.SelectMany(id => content[id]).ToList();
        // Each is compared with the one before it, and the targets must truly rise: of 10, 20 and
        // 20, the third is reported.
        foreach (var (last, next) in milestones.Zip(milestones.Skip(1)))
            if ((last.Data, next.Data) is (IMilestoneData before, IMilestoneData after) && after.targetAmount <= before.targetAmount)
                yield return new(next, $"asks for no more than \"{last.Id}\"", "_targetAmount");

        // Matches exactly one; none and two are both refused, and the prizes can't be checked
        // then.
        if (content.All<IEventSettingsData>().ToArray() is not [var (timetable, settings)])
        {
            yield return new(home, $"needs one {nameof(IEventSettingsData)} among the main game's data");
            yield break;
        }
        var paid = new HashSet<string>();
        foreach (var (i, prize) in settings.milestoneRewards.Index())
        {
            // Add comes first, so a milestone whose prize is of the wrong kind still counts as
            // paid and isn't reported twice.
            var fault = !paid.Add(prize.milestoneId) ? $"has \"{prize.milestoneId}\" twice"
                : content.Find<EventCurrencyRewardData>(prize.rewardId) is not null ? null
                : $"has the milestone prize \"{prize.rewardId}\", which is no {nameof(EventCurrencyRewardData)}";
            if (fault is not null) yield return new(timetable, fault, timetable.Source["_milestoneRewards"]![i]);
        }
        // The counts differ if a milestone stands there twice. That is reported already, and may
        // be why another has no prize.
        if (paid.Count == settings.milestoneRewards.Length && milestones.Find(milestone => !paid.Contains(milestone.Id)) is { } unpaid)
            yield return new(unpaid, $"has no prize in \"{timetable.Id}\"");
    }
}
