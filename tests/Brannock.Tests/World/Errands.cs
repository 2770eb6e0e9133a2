/*
 * Picks the next side task for the simulated player and returns it as an action, which the caller
 * runs after letting the clock pay for it. Almanac pages come first; from the third chapter of the
 * main game on, the stall, the harbour, postcards or baskets and a walk follow, and the first that
 * has something to do wins. Looking is not free of effects: Next opens the stall, may draw a new
 * trade and starts the basket's timer, even if the returned action is never run.
 */
using Brannock.App;
using Brannock.Progression;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>What the pacing player does besides the businesses: the Almanac, trades, the harbour, postcards, a walk.</summary>
internal sealed class Errands(PacingGame game)
{
    private const int FIRST_CHAPTER_WITH_HARBOUR = 3;

    private TimerTrunk? _basket;
    private TradeOffers? _stall;

    public int Trades { get; private set; }
    /// <summary>The stall has had something for him, whether or not he took it.</summary>
    public bool HasSeenOffer { get; private set; }
    public PostcardBuyer Postcards { get; } = new(game);
    /// <summary>In place of single postcards he buys baskets, with the Pearls of his goals.</summary>
    public bool TrustsInBaskets { get; set; }
    public CardWishes Wishes { get; } = new(game.content, game.currencies);

    /// <summary>Null when there is nothing to do.</summary>
    public Action? Next()
    {
        // Of the pages that can be raised now, the cheapest goes first.
        if (game.almanac.Nodes.Values.Where(static page => page.CanUpgrade(false))
            .MinBy(static page => page.GetCurrentCost()) is { } cheapest)
            return cheapest.Upgrade;
        // The stage index counts from zero, so index 2 is the third chapter.
        if (!game.content.IsMainGame() || game.content.currentStageIndex + 1 < FIRST_CHAPTER_WITH_HARBOUR) return null;
        return AtTheStall() ?? AtTheHarbour() ?? (TrustsInBaskets ? Postcards.NextBasket() : Postcards.Next(Wishes.Wanted)) ?? Walk();
    }

    private Action? AtTheStall()
    {
        // Created once and kept, so that the current offer lasts from one look to the next.
        _stall ??= new(game.tradeDraw, game.Resolve<ISavedDataManager>(), game.content, game.currencies,
            game.Resolve<IEventManager>(), game.clock);
        _stall.Open();
        _stall.CheckForNewTrade();
        if (_stall.CurrentActiveTrade is not { } offer) return null;
        HasSeenOffer = true;
        var takesWanted = Wishes.IsWanted(offer.inputCurrencyAmount.currencyId);
        // An offer is turned down if it would take copies of a card he is waiting for, or if it
        // can no longer be carried out. Otherwise it would stand in the way of the other errands.
        if (takesWanted || !_stall.TradeCanStillBeDone) return _stall.RejectActiveTrade;
        // Null means that the trade did not happen, and it is not counted.
        return () => Trades += _stall.AcceptActiveTrade(1) is null ? 0 : 1;
    }

    private Action? AtTheHarbour()
    {
        var well = game.content.collectorEntities[0];
        if (well.CanBuy()) return () => well.Buy();
        if (well.CanCollect()) return () => well.Collect(1);
        _basket ??= StartBasket();
        return _basket.CanClaim() ? _basket.Claim : null;
    }

    private TimerTrunk StartBasket()
    {
        var basket = game.Resolve<ILoaderService>().LoadEntity<TimerTrunk, ITimedRewardData>("timed_gacha_common")!;
        basket.Initialize();
        return basket;
    }

    private Action? Walk() => game.stage.activeGoals.OfType<GoAwayGoal>().FirstOrDefault() is not { } goal ? null : () =>
    {
        var events = game.Resolve<IEventManager>();
        var back = events.Get<OfflineProgressEvent>();
        back.timeOffline = (long)goal.RemainingSeconds * 1000;
        // The clock moves before the event goes out, so listeners already see the later time. A
        // walk of 90 seconds is 90,000 milliseconds in both.
        game.clock.IncrementTime(back.timeOffline);
        events.Dispatch(back);
    };
}
