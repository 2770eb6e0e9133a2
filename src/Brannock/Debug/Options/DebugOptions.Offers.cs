/*
 * Changes the piggy bank's level and contents, and stores a flag that makes ads fail. Level
 * changes go through SetLevel and amounts through FillPiggyBank. Both log an error and change
 * nothing when there is no active bank; otherwise they update it and then refresh the store screen
 * if it is running.
 */
using Brannock.App;
using Brannock.Offers;
using Brannock.Store;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    private const string NO_PIGGY_BANK = "Piggy Bank is not Active";

    [Option(PIGGY_BANK)]
    public int PiggyBankLevel { get; set; } = 1;

    [Option(PIGGY_BANK, Needs = typeof(PiggyBankManager))]
    public void SetPiggyBankLevel() => SetLevel(PiggyBankLevel);

    [Option(PIGGY_BANK)]
    public string PiggyBankAmount { get; set; } = "10";

    [Option(PIGGY_BANK, Needs = typeof(PiggyBankManager))]
    public void AddDiamondsInPiggyBank() => FillPiggyBank(ParseAmount(PiggyBankAmount, nameof(AddCurrency)));

    /// <summary>
    /// Negating a null amount gives null, so an amount that could not be parsed still ends at
    /// FillPiggyBank's first check.
    /// </summary>
    [Option(PIGGY_BANK, Needs = typeof(PiggyBankManager))]
    public void RemoveDiamondsInPiggyBank() => FillPiggyBank(-ParseAmount(PiggyBankAmount, nameof(AddCurrency)));

    [Option(PIGGY_BANK, Needs = typeof(PiggyBankManager))]
    public void ResetPiggyBank()
    {
        if (Get<PiggyBankManager>().IsAvailable) SetLevel(1);
        else Log.Error(NO_PIGGY_BANK);
    }

    [Option(ADVERTISE)]
    public bool IsForceAdsFail
    {
        get => preferences.GetBool(AdvertiseManager.FORCE_ADS_TO_FAIL_KEY);
        set
        {
            preferences.SetBool(AdvertiseManager.FORCE_ADS_TO_FAIL_KEY, value);
            OnPropertyChanged();
        }
    }

    public void SetLevel(int level)
    {
        var manager = Get<PiggyBankManager>();
        if (manager.PiggyBank is not { } bank) Log.Error(NO_PIGGY_BANK);
        else if (level < 1) Log.Error($"[DebugOptions.SetPiggyBankLevel] There is no level {level}");
        else
        {
            bank.piggyBankSavedData.SetLevel(level);
            // The saved level has just changed beneath the manager, so it must catch up before the
            // store screen is redrawn.
            manager.RefreshCurrentLevel();
            RefreshStoreScreen();
        }
    }

    /// <summary>Never beyond the level's amount, and never below 0.</summary>
    private void FillPiggyBank(double? amount)
    {
        if (amount is null) return;
        if (Get<PiggyBankManager>() is not { IsAvailable: true, CurrentLevel: { } level } manager)
        {
            Log.Error(NO_PIGGY_BANK);
            return;
        }
        // With 70 in a level of 100 the room is 30: adding 50 adds 30, and removing 90 takes out
        // 70. If a level of 50 already holds 70, the difference is -20, and without the lower
        // bound of 0 an addition would remove 20.
        var room = Math.Max(0, level.amount - manager.CurrentAmount);
        manager.AddCurrencyAmount(Math.Clamp(amount.Value, -manager.CurrentAmount, room), Vector2.Zero);
        RefreshStoreScreen();
    }

    /// <summary>A hidden one refreshes itself when it is shown.</summary>
    private void RefreshStoreScreen()
    {
        if (FindInScene<UIStoreScreen>() is { IsRunning: true } screen) screen.Refresh();
    }
}
