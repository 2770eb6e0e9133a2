/*
 * Gives shared settings a typed getter each, pairing a key with its default, and reads numbered
 * lists of settings. The getters go through Read, which makes them callable on a null reader. The
 * subscription getters build on each other: the id is settled first and then becomes part of the
 * key for its reward or its skipping of videos.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>The settings that several features share. Without a reader each has its default.</summary>
public static class SettingsExtension
{
    /// <summary>
    /// Read with -1 as the mark for no subscription, so a published -1 gives null just like a
    /// missing key.
    /// </summary>
    private const string VIP_COLLECTOR_MIN_STAGE = "subscription_min_stage";
    public const string FIREBASE_CONTENT_AB_GROUP_KEY = "content_ab_group", FIREBASE_CONTENT_AB_GROUP_DEFAULT_VALUE = "default";
    public const string MIN_STAGE_TO_SHOW_EVENT_KEY = "min_stage_to_show_event";
    public const string MIN_STAGE_TO_SHOW_GACHA_REROLL_KEY = "min_stage_to_show_gacha_reroll";
    public const string BADGE_DISCOUNT_KEY = "store_subscription_discount", TECH_TREE_ENABLED_KEY = "tech_tree_enabled";
    public const string SUBSCRIPTION_PRODUCT_ID_KEY = "subscription_product_id";
    /// <summary>
    /// Serves as a value, not as a settings key: it is the product id returned when none is
    /// published or there is no reader.
    /// </summary>
    public const string DEFAULT_SUBSCRIPTION_PRODUCT_ID_KEY = "hc_subscription_1999";
    private const int MIN_STAGE_TO_SHOW_EVENT_DEFAULT_VALUE = 5, MIN_STAGE_TO_SHOW_GACHA_REROLL_DEFAULT_VALUE = 8;
    private const int BADGE_DISCOUNT_DEFAULT_VALUE = 0;
    private const bool TECH_TREE_ENABLED_DEFAULT_VALUE = false;

    public static string GetExperimentVariant(this ISettingsReader? reader) =>
        Read(reader, FIREBASE_CONTENT_AB_GROUP_KEY, FIREBASE_CONTENT_AB_GROUP_DEFAULT_VALUE);

    public static int GetMinStageToShowEvent(this ISettingsReader? reader) =>
        Read(reader, MIN_STAGE_TO_SHOW_EVENT_KEY, MIN_STAGE_TO_SHOW_EVENT_DEFAULT_VALUE);

    public static int GetMinStageToShowGachaReroll(this ISettingsReader? reader) =>
        Read(reader, MIN_STAGE_TO_SHOW_GACHA_REROLL_KEY, MIN_STAGE_TO_SHOW_GACHA_REROLL_DEFAULT_VALUE);

    public static int GetSubscriptionDiscountAmount(this ISettingsReader? reader) =>
        Read(reader, BADGE_DISCOUNT_KEY, BADGE_DISCOUNT_DEFAULT_VALUE);

    /// <summary>Counted from 1; null when there is no subscription at all.</summary>
    public static int? GetSubscriptionMinStage(this ISettingsReader? reader) =>
        Read(reader, VIP_COLLECTOR_MIN_STAGE, -1) is not -1 and var stage ? stage : null;

    public static bool IsTechTreeEnabled(this ISettingsReader? reader) =>
        Read(reader, TECH_TREE_ENABLED_KEY, TECH_TREE_ENABLED_DEFAULT_VALUE);

    /// <summary>
    /// The product on offer now, which may differ from the one the player holds.
    /// </summary>
    public static string GetCurrentOfferSubscriptionId(this ISettingsReader? reader) =>
        Read(reader, SUBSCRIPTION_PRODUCT_ID_KEY, DEFAULT_SUBSCRIPTION_PRODUCT_ID_KEY);

    /// <param name="heldSubscription">The product that the player holds, if any.</param>
    public static string GetCurrentSubscriptionId(this ISettingsReader? reader, string? heldSubscription) =>
        reader is null ? DEFAULT_SUBSCRIPTION_PRODUCT_ID_KEY : heldSubscription ?? reader.GetCurrentOfferSubscriptionId();

    /// <summary>
    /// With nothing held and no product published, the key is
    /// "first_time_hc_subscription_1999_reward". An empty result means that no reward is set.
    /// </summary>
    public static string GetFirstTimeRewardId(this ISettingsReader? reader, string? heldSubscription) =>
        Read(reader, $"first_time_{reader.GetCurrentSubscriptionId(heldSubscription)}_reward", "");

    /// <summary>
    /// Without a reader this is true, whereas a reader that lacks the key gives false.
    /// </summary>
    public static bool IsSubscriptionSkipsAdsActivated(this ISettingsReader? reader, string? heldSubscription) =>
        reader.IsSubscriptionCanSkipAds(reader.GetCurrentSubscriptionId(heldSubscription));

    /// <summary>True when that subscription skips videos, and without a reader.</summary>
    public static bool IsSubscriptionCanSkipAds(this ISettingsReader? reader, string subscriptionId) =>
        reader?.Get($"subscription_{subscriptionId}_ad_skips", false) ?? true;

    /// <summary>
    /// Extension methods can be called on null, so the check here spares each getter its own.
    /// </summary>
    private static T Read<T>(ISettingsReader? reader, string key, T defaultValue) =>
        reader is null ? defaultValue : reader.Get(key, defaultValue);
}

/// <summary>
/// Collects settings that are spread over numbered keys. A null converter is passed on as it is,
/// and SettingsManager then uses its general converter, not the one registered for the type.
/// </summary>
public static class SettingsUtility
{
    /// <summary>The values of key + separator + number, from the first number on while there are any.</summary>
    public static T[] GetList<T>(ISettingsReader reader, string key, int startIndex, char separator, Func<string, T>? converter)
    {
        var list = new List<T>();
        // With "item_1", "item_2" and "item_4", a start at 1 yields two values, as the gap at 3
        // ends the loop. When SettingsManager cannot convert a value, its place is filled with the
        // type's default and the loop goes on.
        for (var i = startIndex; NameOf(i) is var name && reader.Has(name); i++) list.Add(reader.Get(name, default(T)!, converter));
        return [.. list];

        string NameOf(int index) => string.Create(CultureInfo.InvariantCulture, $"{key}{separator}{index}");
    }
}
