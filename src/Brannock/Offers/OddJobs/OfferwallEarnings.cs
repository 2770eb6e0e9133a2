using Autofac;
using Brannock.App;
using Brannock.Saves;
using Brannock.Store;

namespace Brannock.Offers;

/// <summary>
/// Moves the offerwall's balance into the save, each unit once. The waiting amount and a note of what is still to be spent at the
/// wall are saved together; it is spent once the backend has them, and no balance is asked for while such a note or another question
/// is open.
/// </summary>
public sealed class OfferwallEarnings(IOfferwallService service, SignalBus signalBus, Loop loop)
{
    private const string REMAINING_REWARDS_KEY = "AmountRemainingRewards", OPEN_SPEND_KEY = "offerwall_open_spend";

    private bool m_isBusy, m_isCheckWanted;

    public int Pending
    {
        get => Prefs?.Get(REMAINING_REWARDS_KEY, 0) ?? 0;
        set => Prefs?.Set(REMAINING_REWARDS_KEY, value);
    }

    /// <summary>Null between two towns; an answer that comes then is asked for again by the next check.</summary>
    private IPrefsManager? Prefs => loop.Scenes.CurrentName == SceneNames.GAME ? loop.Services.Resolve<IPrefsManager>() : null;

    private Spending? OpenSpend => Prefs?.GetJson<Spending>(OPEN_SPEND_KEY);

    public void Check()
    {
        m_isCheckWanted = true;
        if (!m_isBusy) GoOn();
    }

    private void GoOn()
    {
        var open = OpenSpend;
        m_isBusy = Prefs is not null && open is null && m_isCheckWanted;
        if (open is not null) loop.Services.Resolve<SaveGameListener>().Send(onceAccepted: () => Spend(open));
        else if (m_isBusy)
        {
            m_isCheckWanted = false;
            service.GetBalance(OnBalance, OnBalanceFailure);
        }
    }

    private void OnBalance(int balance)
    {
        if (balance > 0 && Prefs is { } prefs)
        {
            Pending += balance;
            prefs.SetJson(OPEN_SPEND_KEY, new Spending(Guid.NewGuid().ToString("N"), balance));
            signalBus.Fire(new OfferwallRewardSignal(Pending));
        }
        GoOn();
    }

    private void OnBalanceFailure(string message)
    {
        Log.Warning($"[OfferwallManager][OnGetCurrencyBalanceResponseFailure] {message}");
        GoOn();
    }

    /// <summary>Several checks may have waited for the same save.</summary>
    private void Spend(Spending open)
    {
        if (m_isBusy || open != OpenSpend) return;
        m_isBusy = true;
        service.Spend(open.Id, open.Amount, OnSpent, OnSpendFailure);
    }

    private void OnSpent()
    {
        Prefs?.Delete(OPEN_SPEND_KEY);
        GoOn();
    }

    private void OnSpendFailure(string message)
    {
        Log.Warning($"[OfferwallManager][OnSpendCurrencyResponseFailure] Failure resetting player currency, {message}, retrying...");
        loop.Routines.Run(Coroutiner.DoWaitForSeconds(GoOn, OfferwallManager.RETRY_DELAY_SECONDS));
    }

    private sealed record Spending(string Id, int Amount);
}
