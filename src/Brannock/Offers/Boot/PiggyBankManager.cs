using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>Fills the piggy bank with every claimed goal and moves it on a level when it is bought.</summary>
public sealed class PiggyBankManager(
    ILoaderService loaderService, IContent content, IEventManager eventManager, ITimerService timerService, ISettingsReader settings,
    ProductChoice productChoice, IRewardManager rewardManager, ICurrencyManager currencyManager, SignalBus signalBus,
    Lazy<PiggyBankFeedback> feedback) : IGameScenePart
{
    private const string PIGGY_BANK_ENABLED_KEY = "piggy_bank_enabled", PIGGY_BANK_MIN_STAGE_KEY = "piggy_bank_min_stage";
    private const string GOAL_MIN_AMOUNT_KEY = "piggy_bank_min_amount", GOAL_MAX_AMOUNT_KEY = "piggy_bank_max_amount";
    private const int PIGGY_BANK_MIN_STAGE_DEFAULT_VALUE = 4;

    private readonly Dictionary<int, IIAPProduct> m_iapProducts = [];
    private bool m_isEnabled;

    /// <summary>Null in a content without one, and before the town is built.</summary>
    public IPiggyBank? PiggyBank { get; private set; }
    /// <summary>Null until it has started.</summary>
    public PiggyBankLevelData? CurrentLevel { get; private set; }
    /// <summary>Counted from 1.</summary>
    public int MinStage => settings.Get(PIGGY_BANK_MIN_STAGE_KEY, PIGGY_BANK_MIN_STAGE_DEFAULT_VALUE);
    public bool IsAvailable => m_isEnabled && CurrentLevel is not null;
    /// <summary>It holds all that its level takes.</summary>
    public bool IsFull => CurrentAmount >= CurrentLevel?.amount;
    /// <summary>A goal is left to fill it, in this chapter or in a later one.</summary>
    public bool CanGetMore => content.nextStageId is not null || content.currentStage?.activeGoals.Any(static g => g is not null) == true;
    /// <summary>Not a whole number.</summary>
    public double CurrentAmount => PiggyBank?.piggyBankSavedData.currentAmount ?? 0;

    /// <summary>What comes with the Pearls. It is drawn when the market first shows it, and stays until the boot is sold.</summary>
    public CurrencyAmount[] ExtraRewards => currencyManager.Known(Record.extraRewards ??= DrawExtraRewards(CurrentLevel!));

    private IPiggyBankSavedData Record => PiggyBank!.piggyBankSavedData;

    public void Build(GameRoots roots)
    {
        PiggyBank = loaderService.LoadAllEntitiesOfType<IPiggyBank, IPiggyBankData>().FirstOrDefault();
        if (PiggyBank is null) return;
        m_isEnabled = settings.Get(PIGGY_BANK_ENABLED_KEY, true);
        RefreshCurrentLevel();
        eventManager.Listen<ClaimGoalPlayerEvent>(OnGoalClaimed);
        if (CurrentLevel is not null || !content.IsMainGame() || content.currentStageIndex + 1 < MinStage) return;
        Record.Reset();
        RefreshCurrentLevel();
        Report("piggy_started");
    }

    public void RefreshCurrentLevel() => CurrentLevel = PiggyBank?.GetCurrentLevelData() ?? CurrentLevel;

    public CurrencyAmount[] DrawExtraRewards(PiggyBankLevelData level) =>
        rewardManager.GetReward(level.rewardId) is { } reward && reward.CanClaim() ? reward.CalculateRewards(RandomSeed.next()) : [];

    public IIAPProduct GetProductByLevel(PiggyBankLevelData level)
    {
        if (m_iapProducts.TryGetValue(level.level, out var known)) return known;
        return m_iapProducts[level.level] = productChoice.Choose($"piggy_bank_iap_product_level_{level.level}", level.productId);
    }

    /// <param name="explosionOrigin">Where in the interface the Pearls set off.</param>
    public void AddCurrencyAmount(double amount, Vector2 explosionOrigin)
    {
        Record.AddAmount(amount);
        if (amount > 0) feedback.Value.ShowFill(amount, explosionOrigin);
    }

    /// <summary>Called once the contents are paid out. What has dropped in since the order moves on to the next level.</summary>
    public void OnPiggyBankBought(double paidOut)
    {
        var rest = Math.Floor(CurrentAmount - paidOut);
        var minutes = (double)(timerService.timestamp - Record.levelTimeStarted) / TimeUtility.MINUTES_TO_MILLISECONDS;
        Report("piggy_purchased", minutes: (long)Math.Round(minutes, MidpointRounding.ToEven));
        Record.IncreaseLevel();
        if (rest > 0) Record.AddAmount(rest);
        RefreshCurrentLevel();
        Report("piggy_started");
        feedback.Value.ShowEmptied();
    }

    private void OnGoalClaimed(ClaimGoalPlayerEvent claimed)
    {
        if (!IsAvailable) return;
        var least = settings.Get(GOAL_MIN_AMOUNT_KEY, (float)PiggyBank!.piggyBankData.perGoalMinAmount);
        var most = settings.Get(GOAL_MAX_AMOUNT_KEY, (float)PiggyBank.piggyBankData.perGoalMaxAmount);
        // The room is taken in full precision, or the last drop could leave the bank a hair short of full
        var amount = Math.Min(float.Lerp(least, most, RandomSeed.dice.NextSingle()), CurrentLevel!.amount - CurrentAmount);
        if (amount <= 0) return;
        Record.AddAmount(amount);
        Report("diamonds_added", amount);
        feedback.Value.ShowFill(amount, feedback.Value.PlaceOf(claimed.goal));
    }

    private void Report(string action, double added = 0, long minutes = 0)
    {
        if (CurrentLevel is not { } level) return;
        signalBus.Fire(new PiggyBankInfoSignal(
            action, PiggyBank!.staticDataId, Record.currentLevel, CurrentAmount, level.amount, GetProductByLevel(level).Id, level.rewardId,
            added, minutes));
    }
}
