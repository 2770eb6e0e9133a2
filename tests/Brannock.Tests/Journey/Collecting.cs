/*
 * Spends the player's savings on one visit: LookAround studies pages, then gets postcards, then
 * raises them, each once its lesson or chapter has been reached. The deeds go through player.Do,
 * which settles the game before and after the taps. The loops read the game's state anew on each
 * turn and end when nothing suitable is left or when a deed has changed nothing. CardWishes has a
 * say in which cards are bought, traded and raised.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Tests.World;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Journey;

/// <summary>Gets postcards from the harbour, the Market and the trade stall, and raises them and the Almanac's pages.</summary>
internal sealed class Collecting(Player player)
{
    private const int FIRST_CHAPTER_WITH_HARBOUR = 3;

    private Finger Finger => player.Finger;
    private ICurrencyManager Currencies => player.House.Get<ICurrencyManager>();
    private CardWishes Wishes => new(player.Content, Currencies);
    /// <summary>
    /// The index counts from 0 and the chapter from 1, so the harbour begins at index 2.
    /// </summary>
    private bool HasHarbour => player.Content.IsMainGame() && player.Content.currentStageIndex + 1 >= FIRST_CHAPTER_WITH_HARBOUR;
    private bool HasTraded => player.Diary.Has("trade");

    public void LookAround()
    {
        if (player.Content.IsMainGame() && player.HasLearnt("lesson_almanac")) BuyPages();
        if (HasHarbour) GetPostcards();
        if (player.HasLearnt("lesson_postcards")) RaiseCards();
    }

    private void GetPostcards()
    {
        VisitWell();
        // Without a timed reward the comparison is null == true, which is false, and nothing is
        // tapped.
        if (player.HasLearnt("lesson_basket") && player.House.Get<IStoreManager>().TimedReward?.CanClaim() == true)
            player.Do("take the free basket", "storeTab", "timed_gacha_common//BuyButton");
        Trade();
        while (PostcardToBuy() is { } card)
        {
            var copies = card.Get();
            player.Do($"buy {card.staticDataId}", () => Finger.Tap("storeTab") && Finger.Tap(() => StallButtonOf(card)));
            // No new copy means that the purchase didn't happen. The same card would be chosen
            // again, without end.
            if (card.Get() == copies) return;
        }
    }

    private void BuyPages()
    {
        var pages = player.House.Get<INodeManager>().Nodes.Values;
        // Cheapest first, chosen anew each time because the last purchase has changed costs and
        // savings. MinBy gives null when no page can be upgraded, which ends the loop.
        while (pages.Where(static page => page.CanUpgrade(false)).MinBy(static page => page.GetCurrentCost()) is { } cheapest)
        {
            var (id, level) = (cheapest.nodeData.id, cheapest.CurrentLevel);
            player.Do($"study {id}", "tech_treeTab", id, "SelectedNode//UpgradeButton");
            if (cheapest.CurrentLevel == level) return;
        }
    }

    private void VisitWell()
    {
        // The well is the first collector of the content, so there must be at least one.
        var well = player.Content.collectorEntities[0];
        var panels = player.House.Get<GeneratorPanelManager>().CollectorPanels;
        if (well.CanCollect()) player.Do("empty the well", panels[well.collectorData.id].CollectButton.Node);
    }

    private void Trade()
    {
        var stall = player.House.Get<TradeManager>();
        if (stall.CurrentActiveTrade?.inputCurrencyAmount is not { } price) return;
        // Read before the deed, to check afterwards that the trade took exactly its price.
        var owned = Currencies.GetCurrencyAmount(price.currencyId);
        // A trade that can't be done is refused in any case. The first possible one is accepted
        // even if it asks for a wanted card; once the diary has "trade", such a card is kept.
        if (!stall.TradeCanStillBeDone || HasTraded && Wishes.IsWanted(price.currencyId))
            player.Do("refuse a trade", "TradeOfferButton", "CancelButton");
        else if (player.Do("trade", "TradeOfferButton", "TradeButton"))
            Assert.Equal(owned - price.currencyAmount, Currencies.GetCurrencyAmount(price.currencyId));
    }

    private IUpgradeableCurrency? PostcardToBuy()
    {
        var stall = player.House.Get<CardStall>();
        // Keeps the wanted cards that lack copies for their next level and can be paid for, and
        // takes the cheapest. With 3 copies of 5 needed a card is still bought; with 5 it is left
        // to RaiseCards.
        return stall.GetCards().Intersect(Wishes.Wanted)
            .Where(card => !card.isMaxLevel && card.Get() < card.GetCurrencyRequirementForUpgrade(card))
            .Where(card => stall.GetPrice(card) <= Currencies.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID)).MinBy(stall.GetPrice);
    }

    private void RaiseCards()
    {
        while (Currencies.GetAllCurrencies<IUpgradeableCurrency>(static card => card.obtained && card.CanUpgrade())
            .Where(IsListed).Where(card => !IsOfLockedCollector(card)).FirstOrDefault(MayRaise) is { } card)
        {
            var level = card.level;
            var tab = OwnerOf(card) is null ? "generatorsTab" : "charactersTab";
            // The entry and the button are passed as functions, since each is there only after the
            // tap before it has opened its screen.
            player.Do($"raise {card.staticDataId}", () => Finger.Tap(tab) && Finger.Tap(() => EntryOf(card)) && Finger.Tap(UpgradeButton));
            // A level that hasn't moved ends the whole round, so cards that can't be raised here
            // have to be filtered out above.
            if (card.level == level) return;
        }
    }

    /// <summary>The stall asks for ten of a kind, so spare copies are kept until it has had them once.</summary>
    private bool MayRaise(IUpgradeableCurrency card) =>
        HasHarbour && !HasTraded ? Wishes.IsWanted(card.staticDataId) : Wishes.MayRaise(card);

    /// <summary>The lists show the cards of the content that is played, and of a neighbour the outfit that is worn.</summary>
    private bool IsListed(IUpgradeableCurrency card) => OwnerOf(card) is { characterData: CorvaneCharacterData data } owner
        ? data.contentId == player.Content.contentData.id && owner.GetWornCostume() == card.staticDataId
        : card.currencyData is CorvaneUpgradeableCurrencyData business && business.contentId == player.Content.contentData.id;

    /// <summary>
    /// The card of a collector that isn't bought yet is passed over, so that it can't be picked
    /// first and end the round for the others.
    /// </summary>
    private bool IsOfLockedCollector(IUpgradeableCurrency card) => player.Content.collectorEntities
        .Any(collector => !collector.IsBought() && collector.collectorData.GetUpgradeableCurrencyId() == card.staticDataId);

    /// <summary>
    /// Null for the card of a business. RaiseCards chooses the tab by this, and IsListed the rule.
    /// </summary>
    private ICharacter? OwnerOf(IUpgradeableCurrency card) => player.House.Get<ILoaderService>().FindCharacter(card.staticDataId);

    private Node? EntryOf(IUpgradeableCurrency card) =>
        Shown<UpgradeableCharacterItem>().Find(item => item.UpgradeableCurrency == card)?.Node
        ?? Shown<UpgradeableBaseCollectorItem>().Find(row => row.UpgradeableCurrency == card)?.TutorialButton.Node;

    /// <summary>
    /// Expects a card reward in the items it looks at; the cast throws for another kind.
    /// </summary>
    private Node? StallButtonOf(IUpgradeableCurrency card) =>
        Shown<UIStoreCardItem>().Find(item => ((StoreItemCardReward)item.StoreItem.Reward).Card == card)?.BuyButton.Node;

    private Node? UpgradeButton() => player.Screen switch
    {
        UpgradeCharacterScreen neighbour => neighbour.UpgradeButton.Node,
        UpgradeBaseCollectorScreen business => business.UpgradeButton.Node,
        _ => null,
    };

    /// <summary>
    /// Empty when no screen is open. The searches above then give null, and Finger tries again in
    /// the next frame.
    /// </summary>
    private List<T> Shown<T>() where T : class => player.Screen?.Canvas.Node.GetAllInChildren<T>() ?? [];
}
