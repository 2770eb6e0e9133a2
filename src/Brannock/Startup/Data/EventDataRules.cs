/*
 * Checks authored records of live events against each other: the prefix of saved ids, the kind of
 * milestone and leaderboard prizes, and the rising order of milestone targets. One pass over the
 * records applies all the rules to each, using a lookup of rewards and a list of event contents
 * built beforehand. Faults are yielded lazily, so nothing is checked until the result is
 * enumerated.
 */
using Brannock.LiveEvents;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds data of live events that loads, but would be saved or paid wrongly.</summary>
internal static class EventDataRules
{
    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        // A lookup bears duplicate ids and gives nothing for an unknown one, so a prize that
        // doesn't exist raises no fault here.
        var rewards = records.Select(static r => r.Data).OfType<IRewardData>().ToLookup(static r => r.id);
        var eventFolders = records.Where(static r => r.Data is IEventContentData).ToList();
        foreach (var author in records)
        {
            if (author.Data is not { } record) continue;
            // Settings name their event themselves; any other record belongs to the first event
            // content in its own folder. Without either, owner stays null and the rule on ids is
            // skipped.
            var owner = (record as IEventSettingsData)?.eventContentId
                ?? eventFolders.Find(e => Path.GetDirectoryName(e.File) == Path.GetDirectoryName(author.File))?.Id;
            if (owner is not null && record is ISavedDataProvider && !record.id.StartsWith(owner, StringComparison.Ordinal))
                yield return new(author, $"must begin with \"{owner}\", or its record outlives the edition");

            foreach (var reward in MilestoneRewardIds(record).SelectMany(id => rewards[id])
                .Where(static r => r is not EventCurrencyRewardData))
                yield return new(author, $"has the milestone prize \"{reward.id}\", which is no {nameof(EventCurrencyRewardData)}");

            // Keeps the order in which the milestones are listed, because the next step compares
            // neighbours. Ids without a record drop out.
            var goals = (author.Source["_milestoneDataIds"] ?? new JArray())
                .SelectMany(id => records.Where(r => r.Id == (string?)id)).ToList();
            // Targets must rise strictly: with 10, 20, 20 the pair (10, 20) passes and (20, 20)
            // puts the fault on the third milestone.
            foreach (var (last, next) in goals.Zip(goals.Skip(1)))
                if (last.Data is IMilestoneData before && next.Data is IMilestoneData after && after.targetAmount <= before.targetAmount)
                    yield return new(next, $"asks for no more than \"{last.Id}\"", next.Source["_targetAmount"]);

            var tierRewardIds = (record as ILeaderboardRewardsData)?.rewardIds ?? [];
            foreach (var reward in tierRewardIds.SelectMany(id => rewards[id]).Where(static r => r is not CurrencyRewardData))
                yield return new(author, $"has the leaderboard prize \"{reward.id}\", which is not one amount of one currency");
        }
    }

    private static IEnumerable<string> MilestoneRewardIds(IStaticData record) => record switch
    {
        IMilestoneData milestone => [milestone.rewardId],
        IEventSettingsData settings => settings.milestoneRewards.Select(static pair => pair.rewardId),
        _ => [],
    };
}
