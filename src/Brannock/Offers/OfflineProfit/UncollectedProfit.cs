using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Offers;

/// <summary>
/// Keeps what a welcome-back video has earned until the player takes it. It waits in the save and for its own content, so
/// that a kill neither loses it nor pays it twice, and an event's amount never arrives as Coins.
/// </summary>
public sealed class UncollectedProfit(IPrefsManager prefs, IPreferences device, IContent content, CurrencyService currencyService)
{
    private string Key => KeyOf(content.contentData.id);

    /// <summary>The game preference with the amount that waits in that content.</summary>
    public static string KeyOf(string contentId) => $"{contentId}_{PlayerPrefsUtility.OFFLINE_PROFIT_MISSING_KEY}";

    public void Keep(double amount) => prefs.Set(Key, amount, forceSerialize: true);

    /// <summary>Pays what is kept and returns the amount.</summary>
    public double Pay()
    {
        var amount = prefs.Get(Key, 0d) + TakeFromDevice();
        if (!(amount > 0)) return 0;
        prefs.Set(Key, 0d);
        currencyService.IdleCurrency!.Add(amount);
        return amount;
    }

    /// <summary>Earlier versions kept it among the device's preferences.</summary>
    private double TakeFromDevice()
    {
        var amount = device.GetLostOfflineProfit();
        if (amount == 0) return 0;
        device.SetLostOfflineProfit(0);
        device.Save();
        return amount;
    }
}
