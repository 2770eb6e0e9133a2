/*
 * Decides on purchases for a simulated game and stands in as the store that its CardStall asks for
 * data. Next and NextBasket only look: they return null, or an action that pays and hands out the
 * goods once the caller runs it. The balance is checked when the action is made and not again when
 * it runs, so run it before anything else spends the same currency.
 */
using Brannock.App;
using Brannock.Store;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>Buys postcards in the Market: single ones for Buttons, or the cheapest basket for Pearls.</summary>
internal sealed class PostcardBuyer : IStore
{
    private readonly PacingGame _game;
    private readonly CardStall _stall;

    public PostcardBuyer(PacingGame game)
    {
        _game = game;
        var prefs = new PrefsManager(game.Resolve<ISerializer>(), game.dependencyContainer);
        // The stall gets this object as its store, and Data reads _game, so _game has to be set
        // before this.
        _stall = new(this, game.content, game.currencies, game.clock, prefs);
    }

    public int Bought { get; private set; }

    IStoreData IStore.Data => _game.Resolve<IStaticDataManager>().GetData<IStoreData>(((CorvaneStageData)_game.stage.stageData).storeId!)!;
    IEnumerable<StoreItem> IStore.Items => [];
    IEnumerable<StoreItem> IStore.FixedItems => [];
    ITimedReward? IStore.TimedReward => null;
    bool IStore.IsToForceResetRemainingTime { set => _stall.IsRefreshForced = value; }

    public Action? NextBasket()
    {
        // Only the cheapest basket is considered. Holding exactly its cost is enough.
        var basket = ((IStore)this).Data.Gachas.MinBy(static gacha => gacha.cost)!;
        if (!_game.currencies.HasCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, basket.cost)) return null;
        return () =>
        {
            _game.currencies.RemoveCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, basket.cost);
            // A new random seed for each basket, so two runs may draw different cards.
            foreach (var card in _game.Resolve<IRewardManager>().GetReward(basket.rewardId)!.CalculateRewards(Random.Shared.Next()))
                _game.currencies.AddCurrencyAmount(card.currencyId, card.currencyAmount);
        };
    }

    /// <summary>The purchase of a wanted card that lacks copies; null when none is on sale or the Buttons are too few.</summary>
    public Action? Next(IEnumerable<IUpgradeableCurrency> wanted)
    {
        // A card qualifies when it is on sale, wanted and still short of the copies for its next
        // upgrade; the cheapest of these is taken.
        var card = _stall.GetCards().Intersect(wanted).Where(static c => c.Get() < c.GetCurrencyRequirementForUpgrade(c))
            .MinBy(_stall.GetPrice);
        if (card is null || _stall.GetPrice(card) > _game.currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID)) return null;
        return () =>
        {
            // The price is asked again here, before CountPurchase, so this purchase cannot change
            // its own price.
            _game.currencies.RemoveCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, _stall.GetPrice(card));
            _stall.CountPurchase(card);
            card.Add(1);
            Bought++;
        };
    }
}
