/*
 * Keeps settings in a dictionary that lives as long as the object and writes nothing to disk.
 * Initialize fills in eight sample store entries, each an anonymous object serialized to JSON
 * under a numbered key.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Brannock.App;

/// <summary>Settings in memory, with a small store to try things out.</summary>
public sealed class LocalSettingsDataStorage : ISettingsDataStorage
{
    private readonly Dictionary<string, string> m_data = [];

    public IEnumerator Initialize()
    {
        // The entries are written when the enumerator is stepped past this point; until then Has
        // answers false for them.
        yield return null;
        SetCurrency(1, "hardcurrencies", "idle_currency", 10, "hard_currency", 50);
        SetCurrency(2, "hardcurrencies", "idle_currency", 15, "hard_currency", 100);
        SetCurrency(3, "hardcurrencies", "idle_currency", 20, "hard_currency", 200);
        SetCurrency(4, "softcurrencies", "hard_currency", 10, "idle_currency", 200);
        SetCurrency(5, "softcurrencies", "hard_currency", 15, "idle_currency", 400);
        SetCurrency(6, "softcurrencies", "hard_currency", 20, "idle_currency", 600);
        Set(7, new
        {
            category = "timedgachas", requirement_type = "timer_trunk_requirement", requirement_id = "timed_gacha_common",
            reward_type = "timer_trunk", reward_id = "timed_gacha_common", reward_amount = 1,
        });
        Set(8, new
        {
            category = "timeskip", requirement_type = "item_requirement", requirement_currency_id = "hard_currency",
            requirement_currency_amount = 20, reward_type = "time_skip", time_skip_name = "time_skip_1", seconds_to_skip = 3600,
        });
    }

    public bool Has(string key)
    {
        ArgumentNullException.ThrowIfNull(key, "Arg 'key' can not be null.");
        return m_data.ContainsKey(key);
    }

    /// <summary>
    /// Throws KeyNotFoundException for a missing key, so callers ask Has first, as
    /// SettingsManager.Get does.
    /// </summary>
    public string GetRawData(string key) => m_data[key];

    public void SetRawData(string key, string data) => m_data[key] = data;

    /// <summary>
    /// The parameter name category becomes a JSON property name, so renaming it changes the stored
    /// text.
    /// </summary>
    private void SetCurrency(int entry, string category, string price, int priceAmount, string reward, int rewardAmount) => Set(entry, new
    {
        category, requirement_type = "item_requirement", requirement_currency_id = price, requirement_currency_amount = priceAmount,
        reward_type = "currency", reward_currency_id = reward, reward_currency_amount = rewardAmount,
    });

    /// <summary>
    /// Entry 3 is stored as "store_entry_3". Keep the numbers without gaps, since
    /// SettingsUtility.GetList stops at the first missing one.
    /// </summary>
    private void Set(int entry, object item) => SetRawData($"store_entry_{entry}", JsonConvert.SerializeObject(item));
}
