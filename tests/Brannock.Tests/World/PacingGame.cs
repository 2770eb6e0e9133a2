/*
 * Sets up a complete game from the zipped data for the pacing tests to play. The constructor works
 * in a strict order: definitions, pools and services first, then the start, and last what needs
 * the running content. Given a deck number, it also replaces the draws of cards and trades with
 * seeded ones, so that the same number deals the same cards again. The other members are short
 * ways for a simulated player to read the chapter and to act in it.
 */
using System.IO.Compression;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Startup;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>The game with its own data, in memory, on a clock that skips ahead.</summary>
internal sealed class PacingGame : DummyContext
{
    /// <param name="deck">Decides what lies in the baskets; null leaves it to chance, as the game does.</param>
    /// <param name="saves">Of an earlier game, to go on with it.</param>
    /// <param name="moreData">Definitions besides the authored ones.</param>
    public PacingGame(int? deck, string contentId = ContentIdentity.MAIN_GAME_CONTENT_ID, ISerializer? saves = null, string moreData = "{}")
        : base(saves)
    {
        clock.SetTime(1_700_000_000_000);
        // The main game is loaded in any case, also beneath an event. The set keeps it from being
        // loaded twice when it is the content asked for.
        foreach (var content in new HashSet<string> { contentId, ContentIdentity.MAIN_GAME_CONTENT_ID })
        {
            using var data = ZipFile.OpenRead(ContentFiles.Need($"server/dev/game_data/{content}.zip"));
            using var document = new StreamReader(data.GetEntry($"{content}.json")!.Open());
            new JsonLoader().Load(_staticDataManager, document.ReadToEnd());
        }
        new JsonLoader().Load(_staticDataManager, moreData);
        ProgressionPools.AddTo(_eventPools, dependencyContainer);
        WorldPools.AddTo(_eventPools, dependencyContainer);
        dependencyContainer.Bind<IPreferences>(new MemoryPreferences());
        // Must be bound before the start, because LoadContent below already creates the pages
        // through it.
        dependencyContainer.Bind<INodeManager>(new NodeManager(dependencyContainer, new SettingsManager(new LocalSettingsDataStorage())));
        new Start(this).StartGame(contentId);

        // Possible only now: the content it needs is bound during StartGame.
        tradeDraw = new(_staticDataManager, Resolve<ILoaderService>(), Resolve<ITagService>(), content);
        if (deck is not { } seed) return;
        // Cards and trades have a generator each, though from the same seed. A player who trades
        // more often therefore still gets the same cards.
        var cards = new Random(seed);
        tradeDraw.Random = new(seed);
        // Each dealt card is registered under the id of the reward it stands in for.
        foreach (var drawn in _staticDataManager.GetAllData<IRewardData>().OfType<CorvaneRandomTagCurrencyDynamicRewardData>())
            ((RewardManager)_rewardManager).RegisterReward(new DealtCard(drawn, currencies, cards));
    }

    public TestTimerService clock => Resolve<TestTimerService>();
    public ICurrencyManager currencies => _currencyManager;
    public INodeManager almanac => Resolve<INodeManager>();
    public TradeDraw tradeDraw { get; }
    public IEconomy economy => _economy;
    public IContent content => Resolve<IContent>();
    public IStage stage => content.currentStage!;
    public IGeneratorEntity[] businesses => [.. stage.generatorEntities.OfType<IGeneratorEntity>()];
    public bool isFirstChapter => content.IsMainGame() && content.currentStageIndex == 0;
    public double coins => currencies.GetCurrencyAmount(stage.stageData.startCurrencyId);

    /// <summary>The card comes with the business.</summary>
    public void Open(IGeneratorEntity business)
    {
        business.Buy();
        // An amount of 0 brings no copies with it.
        CardOf(business).Add(0);
    }

    /// <summary>
    /// The reward learns the score before the ascension ends. AdvanceStage comes last, because from
    /// then on stage means the next chapter. Another kind of reward is left without a score.
    /// </summary>
    public void Advance(double score)
    {
        (_rewardManager.GetReward(stage.stageData.ascensionRewardId) as CorvaneAscensionReward)?.Initialize(score);
        content.EndAscension(score);
        content.AdvanceStage();
    }

    public IUpgradeableCurrency CardOf(IGeneratorEntity business) =>
        currencies.GetCurrency<IUpgradeableCurrency>(business.generatorData.GetUpgradeableCurrencyId()!)!;

    /// <summary>The pages of the Almanac exist before the first business asks for its bonuses.</summary>
    private sealed class Start(PacingGame game) : Main(game, [])
    {
        protected override void LoadContent()
        {
            // The base class goes on with content that is already bound and pages that exist, so
            // it has to come last.
            dependencyContainer.Bind(loaderService.LoadEntity<IContent, IContentData>(_contentId));
            game.almanac.CreateNodes(loaderService);
            base.LoadContent();
        }
    }

    private sealed class DealtCard(CorvaneRandomTagCurrencyDynamicRewardData data, ICurrencyManager currencies, Random deck) : EntityController(data.id), IReward
    {
        public override string staticDataId => data.id;
        public IRewardData rewardData => data;
        public bool CanClaim() => true;

        /// <summary>
        /// Ignores the seed handed in and draws from the deck. The upper bound of Next is
        /// exclusive: with min 2 and max 5 it gives 2 to 4 copies. At least one generator or common
        /// card must be obtained already, or there is nothing to pick from.
        /// </summary>
        public CurrencyAmount[] CalculateRewards(int randomSeed)
        {
            var cards = currencies.GetAllCurrencies<IUpgradeableCurrency>(static c => c is { obtained: true, currencyData.rarityId: "rarity_generator" or "rarity_common" });
            return [new(cards[deck.Next(cards.Length)].staticDataId, deck.Next((int)data.min, (int)data.max))];
        }
    }
}
