/*
 * Plays the running game by script and prints the player's holdings whenever they change. Spend
 * and Sail are endless iterators that act and then yield a condition; Advance, called between
 * frames, asks that condition once and lets the iterator go on when it holds. A step therefore
 * never blocks the game. Tell runs around each step and compares texts, so the descriptions must
 * come out the same for the same holdings.
 */
using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Saves;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Player;

/// <summary>
/// Does one errand after the other. Each line tells what the player has, at home or at the regatta, as soon as it has changed:
/// whatever can reach the disk is told.
/// </summary>
internal sealed class Errands(GameProgram game, string kind)
{
    private const string REGATTA = "event_001.lantern_regatta", PEARLS = TivraExtensions.HARD_CURRENCY_ID, CUP = "pearls_cup";
    private const double IN_A_CUP = 500;

    /// <summary>
    /// The last text for each place, so that a trip away and back prints nothing unless something
    /// has changed.
    /// </summary>
    private readonly Dictionary<string, string> _told = [];
    private IEnumerator<Func<bool>>? _steps;
    private double _now;

    private ICurrencyManager Purses => Get<ICurrencyManager>();
    private bool IsAtHome => Get<IContent>().IsMainGame();
    private bool IsInTown => game.Loop.Scenes.CurrentName == SceneNames.GAME && !Get<LoadingScreen>().Node.ActiveSelf;
    private bool HasOpenOrder => Get<IShop>().UnconfirmedReceipts.Count > 0;
    private EventBalloonData? Balloon => Get<ContentEventManager>().Balloons.FirstOrDefault(static b => b.EventId == LocalEditions.STARTER_EVENT_ID);

    /// <summary>Between two frames.</summary>
    public void Advance(double now)
    {
        // Set before any condition is asked, because those made by Pause read it. The first Tell
        // catches what the game did since the last call, the one at the end what this step did.
        _now = now;
        Tell();
        // Waits until the orders of an earlier run are settled. A fresh iterator has no condition
        // yet, so this branch goes straight on to its first MoveNext instead of asking Current.
        if (_steps is null && IsInTown && !HasOpenOrder) _steps = (kind == "spend" ? Spend() : Sail()).GetEnumerator();
        else if (_steps?.Current() == false) return;
        _steps?.MoveNext();
        Tell();
    }

    private IEnumerable<Func<bool>> Spend()
    {
        Purses.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in Get<IContent>().currentStage!.generatorEntities) business!.Buy();
        while (true)
        {
            // Keeps the purchases below going for as many rounds as the program runs.
            if (Purses.GetCurrencyAmount(PEARLS) < 1000) Purses.AddCurrencyAmount(PEARLS, 10_000);
            yield return Pause(0.1);
            Buy("buttons_pocket");
            yield return Pause(0.1);
            Buy("gacha_epic");
            yield return Pause(0.1);
            ClaimGoal();
            yield return Pause(0.1);
            Get<ScreenManager>().HideAllScreens();
            yield return Pause(0.5);
            // Declared inside the loop, so each round has its own flag and a late callback can't
            // finish a later order.
            var isBought = false;
            Get<IStoreManager>().BuyProduct(CUP, _ => isBought = true);
            yield return Sees<SandboxShopScreen>;
            game.Loop.Scenes.FindActive("PayButton")!.Need<Button>().Click();
            // Both are needed: the callback may have come while the receipt is still unconfirmed,
            // and Tell is silent until it is.
            yield return () => isBought && !HasOpenOrder;
        }
    }

    private IEnumerable<Func<bool>> Sail()
    {
        while (true)
        {
            if (Balloon is null)
            {
                // Only then the last one is cleaned up
                yield return () => !Get<CalendarPoller>().IsChecking
                    && Get<LocalSaves>().FindKeys($"{REGATTA}_{LocalEditions.STARTER_EVENT_ID}_").Length == 0
                    && !Get<IPreferences>().Has(StarterEventPreferences.STARTER_EVENT_STATE_KEY);
                Get<ICorvanePlayerEventsService>().StartStarterEvent(REGATTA, 8);
                Get<CalendarPoller>().Poll();
                yield return () => Balloon is not null;
            }
            // Makes two trips at most. The state is read again after each return, since the event
            // may have ended meanwhile.
            for (var trip = 0; trip < 2 && Balloon!.EventState == EventState.IsHappening; trip++)
            {
                Balloon.Button.Click();
                yield return Sees<EventRewardScreen>;
                // Calls what the screen was given to confirm with, without going through its
                // button.
                Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller.ConfirmCallback!();
                yield return () => IsInTown && !IsAtHome;
                for (var i = 0; i < 5; i++)
                {
                    // Five payments of 1000 with pauses between them, so that the holdings change
                    // in steps and each can be told and saved apart. The regatta has its own
                    // purse, named by the prefix.
                    Purses.AddCurrencyAmount($"{REGATTA}_{TivraExtensions.IDLE_CURRENCY_ID}", 1000);
                    yield return Pause(0.1);
                }
                Get<EventTravel>().Leave();
                yield return () => IsInTown && IsAtHome && Balloon is not null;
            }
            // Ends the event now instead of waiting for its time to run out; the balloon then
            // leads to the final reward, and the outer loop starts anew once it is gone.
            Get<ContentEventManager>().CompleteLocalEvents();
            yield return () => Balloon!.EventState == EventState.IsOver;
            Balloon!.Button.Click();
            yield return Sees<EventRewardScreen>;
            Get<ScreenManager>().GetScreen<EventRewardScreen>().Controller.GenericCallback!();
            // A screen that is just leaving can't be opened again
            yield return () => Balloon is null && !Get<ScreenManager>().GetScreen<EventRewardScreen>().IsHiding;
        }
    }

    private void Buy(string itemId) => Get<IStoreManager>().BuyProduct(itemId, null);

    private void ClaimGoal()
    {
        var stage = Get<IContent>().currentStage!;
        // Empty places among the active goals are skipped; with no goal left, the round goes on
        // without a claim.
        if (Array.Find(stage.activeGoals, static goal => goal is not null) is not { } goal) return;
        // Fills the goal up to its target first, so that it can be claimed without being played.
        goal.goalSavedData.SetProgression(goal.targetProgression);
        stage.ClaimGoal(goal);
    }

    private Func<bool> Pause(double seconds)
    {
        // Fixed when the iterator reaches the yield: 0.1 s asked for at 12 ends at 12.1, measured
        // in the time given to Advance.
        var end = _now + seconds;
        return () => _now >= end;
    }

    private void Tell()
    {
        // With an order open, the purse and the receipts may not match yet, and DescribeHome needs
        // both.
        if (game.Loop.Scenes.CurrentName != SceneNames.GAME || HasOpenOrder) return;
        var (place, holdings) = IsAtHome ? ("home", DescribeHome()) : ("away", $"{Purses.GetCurrencyAmount($"{REGATTA}_{TivraExtensions.IDLE_CURRENCY_ID}")}");
        if (_told.GetValueOrDefault(place) == holdings) return;
        _told[place] = holdings;
        Console.WriteLine($"{place} {holdings}");
    }

    /// <summary>What was bought for money is counted by the shop's receipts, which a kill must not part from the Pearls.</summary>
    private string DescribeHome()
    {
        var goals = Get<IContent>().currentStage?.stageSavedData.GetNumberOfCompletedGoals();
        // Each receipt stands for one cup of 500. With 3 receipts and 11,700 in the purse, 10,200
        // is told, and a further cup raises both sides by 500 and leaves the text as it was.
        var bought = IN_A_CUP * Get<ShopLedger>().Entries!.Receipts.Count;
        // Drops the idle currency and empty purses and sorts by ordinal id, so that the order in
        // which purses are listed can't look like a change.
        var purses = Purses.GetAllCurrencies().Where(static c => c.staticDataId != TivraExtensions.IDLE_CURRENCY_ID)
            .Select(purse => (Id: purse.staticDataId, Amount: purse.Get() - (purse.staticDataId == PEARLS ? bought : 0)))
            .Where(static purse => purse.Amount != 0).OrderBy(static purse => purse.Id, StringComparer.Ordinal);
        var joined = Get<ICorvanePlayerEventsService>().PlayerEventEditions.Count;
        return $"{joined} joined, {goals} goals, {string.Join(", ", purses.Select(static purse => $"{purse.Amount} {purse.Id}"))}";
    }

    private bool Sees<T>() => Get<ScreenManager>().IsShown<T>();

    /// <summary>
    /// Resolved at each call, so no field here holds on to a service from one frame to the next.
    /// </summary>
    private T Get<T>() where T : notnull => game.Loop.Services.Resolve<T>();
}
