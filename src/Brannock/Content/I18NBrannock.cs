/*
 * Chooses text keys for the game's own concepts and leaves the lookup itself to the base class.
 * Get is the common path: while an event is played it prefers the event's variants of a key to the
 * plain key. The methods for rewards, currencies, collectors and modifiers build a key from the
 * data and pass it to Get, so event variants apply to them too.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Content;

/// <summary>Adds the texts of the event that is played, and the names of rewards and currencies.</summary>
public class I18NBrannock(ContentIdentity identity) : I18N
{
    private const string EVENT = "event";
    private const string ICON_GOAL = "icon_goal_";
    private static readonly string[] s_modifierKinds = ["generator_payout", "generator_speed"];

    public override string Get(string key, params string[] parameters)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Warning("[I18NBrannock.Get] Key parameter is null or empty, it can causes some unexpected behaviour.");
            return "";
        }
        if (identity.CurrentEventContentId is { } content)
        {
            // The most specific variant wins. For key "title" and content "snail.winter" the order
            // is title.snail.winter, title.snail, title.winter, title.event and then plain title.
            var parts = content.Split('.');
            foreach (var variant in (string[])[content, parts[0], parts.Length > 1 ? parts[1] : "", EVENT])
                if (Has($"{key}.{variant}")) return base.Get($"{key}.{variant}", parameters);
        }
        if (BuildInfo.IsDevelopment && !Has(key)) Log.Error($"There is no text \"{KeyErrorsReplace(key)}\"");
        return base.Get(key, parameters);
    }

    public string GetRewardName(IReward reward)
    {
        var id = reward.rewardData.id;
        // Random tag rewards are named by their resource instead of their id: "icon_goal_fish"
        // leads to the key "reward.fish".
        var name = reward.rewardData is CorvaneRandomTagCurrencyDynamicRewardData random
            ? random.resource.Replace(ICON_GOAL, "", StringComparison.Ordinal)
            : id;
        var key = $"reward.{name}";
        if (!Has(key)) Log.Error($"[I18N]:[GetRewardName]: No localization was found for the reward '{id}'");
        return Get(key);
    }

    public string GetCurrencyName(ICurrencyData currencyData) => GetCurrencyLocalization(currencyData, "name");

    /// <summary>With its article, if it has one: "Open the Snail Derby".</summary>
    public string GetNameInSentence(ICurrencyData data) =>
        Has($"currency.{data.id}.name_in_sentence") ? Get($"currency.{data.id}.name_in_sentence") : GetCurrencyName(data);

    public string GetCurrencyDescription(ICurrencyData currencyData) => GetCurrencyLocalization(currencyData, "description");

    /// <summary>The long description of a collector, for its screen.</summary>
    public string GetCollectorLore(ICurrencyData card) => Get(LoreKey(card));

    public bool HasCollectorLore(ICurrencyData card) => Has(LoreKey(card));

    /// <summary>The name of a kind of bonus; an event's payouts and speeds share the usual names.</summary>
    public string GetModifierName(string modifierCategoryId)
    {
        // An id that contains a known kind is reduced to it: "derby_generator_speed" gives
        // "modifier.generator_speed.name". Other ids are used whole.
        var kind = Array.Find(s_modifierKinds, k => modifierCategoryId.Contains(k, StringComparison.Ordinal));
        return Get($"modifier.{kind ?? modifierCategoryId}.name");
    }

    /// <summary>
    /// Shared by the getter and the existence check, so both ask for the same key.
    /// </summary>
    private static string LoreKey(ICurrencyData card) => $"currency.collector.{card.id}.description";

    private string GetCurrencyLocalization(ICurrencyData data, string type)
    {
        var resource = AssetService.GetResourceFromCurrencyData(data);
        var key = $"currency.{resource}.{type}";
        // For an event's plain resources the shared resource text goes before the one for the id.
        // Upgradeable currencies skip this and try their id first.
        if (data is IResourceData and not IUpgradeableCurrencyData && resource.Contains(EVENT, StringComparison.Ordinal) && Has(key))
            return Get(key);
        if (Has($"currency.{data.id}.{type}")) return Get($"currency.{data.id}.{type}");
        if (!Has(key)) Log.Error($"[I18NBrannock.GetCurrencyLocalization]: No localization found for '{data.id}'");
        // Reached with the resource key even when it has no text; the error is logged, but the
        // caller still gets what Get returns.
        return Get(key);
    }
}
