/*
 * Plays the part of an offerwall within the program, with balances held by OddJobsLedger and
 * answers delivered late through loop routines. Connect and RequestContent raise their flags only
 * when a successful answer arrives. ShowContent opens OddJobsScreen and turns that screen's
 * callbacks into the VideoPlaying and Dismissed events. IsAvailable, RefusesSpending and Delay let
 * a caller bring about failures and slow answers.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Stands in for an offerwall service: three odd jobs, with their earnings in the <see cref="OddJobsLedger"/>.</summary>
public sealed class PracticeOfferwall(OddJobsLedger ledger, Loop loop) : IOfferwallService
{
    private const string AWAY = "the practice wall does not answer";

    /// <summary>Seconds until each answer.</summary>
    public float Delay { get; set; } = 0.3f;
    /// <summary>Without it every request fails.</summary>
    public bool IsAvailable { get; set; } = true;
    public bool RefusesSpending { get; set; }
    public string Provider => "oddJobs";
    public bool IsConnected { get; private set; }
    public bool IsContentReady { get; private set; }

    public event Action? Dismissed;
    public event Action<bool>? VideoPlaying;

    public void Connect(Action onConnected, Action onFailure) => Answer(IsAvailable, _ => onFailure(), () =>
    {
        IsConnected = true;
        onConnected();
    });

    public void RequestContent(string placement, Action<string> onFailure) => Answer(IsAvailable, onFailure, () => IsContentReady = true);

    public void ShowContent()
    {
        // Content serves for one showing, so RequestContent has to succeed again before the next.
        IsContentReady = false;
        loop.Services.Resolve<ScreenManager>().GetScreen<OddJobsScreen>().Show(
            new(isPlaying => VideoPlaying?.Invoke(isPlaying)), onAfterHideCallback: () => Dismissed?.Invoke());
    }

    /// <summary>The answer is the balance at the time of the question.</summary>
    public void GetBalance(Action<int> onBalance, Action<string> onFailure)
    {
        var balance = ledger.Balance;
        Answer(IsAvailable, onFailure, () => onBalance(balance));
    }

    public void Spend(string spendId, int amount, Action onSpent, Action<string> onFailure)
    {
        // The ledger decides whether the spend succeeds, and only its verdict is delayed. A
        // refused or unavailable wall fails without touching the ledger.
        if (IsAvailable && !RefusesSpending) ledger.Spend(spendId, amount, isSpent => Answer(isSpent, onFailure, onSpent));
        else Answer(false, onFailure, onSpent);
    }

    /// <summary>
    /// Success is settled when the question is asked: switching IsAvailable during the delay does
    /// not change an answer under way.
    /// </summary>
    private void Answer(bool isSuccess, Action<string> onFailure, Action onSuccess) =>
        loop.Routines.Run(Coroutiner.DoWaitForSeconds(isSuccess ? onSuccess : () => onFailure(AWAY), Delay));
}
