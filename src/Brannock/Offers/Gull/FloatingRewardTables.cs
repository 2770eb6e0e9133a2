using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Offers;

/// <param name="Multiplier">What a video, or hard currency, makes of the reward.</param>
public readonly record struct FloatingRewardData(float Weight, float Multiplier, IReward? Reward);

/// <summary>
/// What the flying bonus may carry, by the remote settings: a free table, and one for the offer that costs hard currency.
/// </summary>
public sealed class FloatingRewardTables(
    ISettingsReader settings, IContent content, IStaticDataManager staticDataManager, IRewardManager rewardManager)
{
    private const string HOVERBOARD_REWARD_PREFIX = "hoverboard{0}_reward_";
    private const string HARD_CURRENCY = "hard_currency", EVENT_PREFIX = "event_", PAID = "_paid";

    private static readonly string[] s_kinds = ["idle_currency", "soft_currency", HARD_CURRENCY, "cards", "timeskip"];

    public FloatingRewardData[] Free => field ??= [.. s_kinds.Select(kind => CreateFloatingReward(kind, ""))];

    public FloatingRewardData[] Paid => field ??= [.. s_kinds.Except([HARD_CURRENCY]).Select(kind => CreateFloatingReward(kind, PAID))];

    /// <summary>Draws by weight among the rewards that can be given now; an empty entry when there is none.</summary>
    /// <param name="share">Where between 0 and 1 the draw falls.</param>
    public static FloatingRewardData GetFloatingReward(FloatingRewardData[] table, double share)
    {
        var possible = Array.FindAll(table, static entry => entry.Weight > 0 && entry.Reward?.CanClaim() == true);
        var rest = share * possible.Sum(static entry => entry.Weight);
        return Array.Find(possible, entry => (rest -= entry.Weight) < 0);
    }

    private static string BuildString(string suffix, string addition = "") => HOVERBOARD_REWARD_PREFIX.Fill(addition) + suffix;

    private FloatingRewardData CreateFloatingReward(string kind, string addition)
    {
        var prefix = content.IsMainGame() ? "" : EVENT_PREFIX;
        var idKey = BuildString($"{kind}_id");
        var own = content.IsMainGame() ? null : FindReward($"{content.contentData.id}_{settings.Get(EVENT_PREFIX + idKey, "")}");
        var reward = own ?? FindReward(settings.Get(idKey, ""));
        var weight = reward is null ? 0 : settings.Get(prefix + BuildString($"{kind}_chance", addition), 0);
        return new(weight, settings.Get(prefix + BuildString($"{kind}_multiplier", addition), 1f), reward);
    }

    private IReward? FindReward(string id)
    {
        if (staticDataManager.HasData<IRewardData>(id)) return rewardManager.GetReward(id);
        Log.Error($"No data of requested with Id <b>{id}</b> found in Entity Database. PLEASE FIX ME!");
        return null;
    }
}
