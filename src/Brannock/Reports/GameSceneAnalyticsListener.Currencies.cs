/*
 * Turns upgrades, goals, trades, tech tree changes and opened trunks into reports of currency
 * gained (source) and spent (sink), next to the gacha, goal and tech tree events that go with
 * them. Both kinds of currency report meet in SendCurrencyEvent, which names the currency, drops
 * those without a name and adds the balance. That balance is read at sending, so a handler has to
 * run after the game has made the change.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Offers;
using Brannock.Store;
using Tivra;

namespace Brannock.Reports;

// Currencies earned and spent. Balances are read after the change.
public sealed partial class GameSceneAnalyticsListener
{
    /// <summary>
    /// Gives the gain and spend extension methods one shape, with the manager as first argument, so
    /// that SendCurrencyEvent can take either as a parameter.
    /// </summary>
    private delegate void CurrencyBuilder(
        IAnalyticsManager manager, IContent content, string name, string source, string subsource, float amount, int balance,
        string itemName);

    private int AscensionBalance => m_currencyManager.GetCurrencyBalance(TivraExtensions.ASCENSION_CURRENCY_ID);

    public void OnUpgradeCurrencyPlayer(UpgradeCurrencyPlayerEvent upgrade)
    {
        var card = upgrade.upgradeableCurrency;
        // The level is already raised when the event arrives, so the upgrade just paid for is one
        // below it: at level 3 the requirements come from entry 2. Missing data means no reports.
        foreach (var requirement in card.GetLevelUpgradeData(card.upgradeableSavedData.upgradeLevel - 1)?.upgradeRequirements ?? [])
        {
            SendSinkEvent(requirement.requirementId, requirement.requiredAmount, AnalyticsItemType.UpgradeCard, card.currencyData.id);
            m_wexmoorListener.OnUpgradableCurrencyUpgrade(card, requirement);
        }
    }

    /// <summary>Reports what the purchase of units has really granted, over all targets that it passed.</summary>
    public void OnGeneratorUnitTargetHit(IncrementGeneratorUnitPlayerEvent purchase)
    {
        // A purchase that passed no target has granted nothing, so there is neither a gacha nor a
        // source event to send.
        if (purchase.rewardResults.Length == 0) return;
        var generatorId = purchase.generatorEntity.generatorData.id;
        m_analyticsManager.SendGachaOpenedEvent(m_content, purchase.rewardResults, "breakpoint", generatorId);
        SendSourceEvent(AnalyticsItemType.Generator, purchase.rewardResults, generatorId);
    }

    public void OnClaimSpecialOfferRewards(ClaimSpecialOfferRewards claim) =>
        SendSourceEvent(AnalyticsItemType.SpecialOffer, claim.rewardResults, "specialOffer");

    public void OnCreateGoalPlayer(CreateGoalPlayerEvent created) =>
        m_analyticsManager.SendGoalProgressionEvent(m_content, created.goal, AnalyticsProgressionStatus.Start);

    public void OnClaimGoalPlayer(ClaimGoalPlayerEvent claim)
    {
        var goalId = claim.goal.goalData.id;
        m_analyticsManager.SendGoalProgressionEvent(m_content, claim.goal, AnalyticsProgressionStatus.Complete);
        // The gacha event is for gacha rewards; a goal without a reward gives null here and skips
        // it, while its completion is still reported.
        if (RewardOf(claim.goal, m_rewardManager) is IGachaRewardData)
            m_analyticsManager.SendGachaOpenedEvent(m_content, claim.rewardResults, "Goal Completion", goalId);
        SendSourceEvent(AnalyticsItemType.Goal, claim.rewardResults, goalId);
    }

    private void OnMakeExchangePlayer(MakeExchangePlayerEvent exchange)
    {
        SendSinkEvent(exchange.inputAmount.currencyId, exchange.inputAmount.currencyAmount, AnalyticsItemType.Trade, "trade");
        SendSourceEvent(exchange.outputAmount.currencyId, exchange.outputAmount.currencyAmount, AnalyticsItemType.Trade, "trade");
    }

    private void OnUpgradeNodeEvent(UpgradeNodePlayerEvent upgrade)
    {
        var (node, name) = (upgrade.node, AnalyticsTechTreeActions.Upgrade.ToReportedName());
        // CurrentLevel counts the level just bought, so its price sits one place lower: reaching
        // level 1 reads cost[0]. A level of 0 would be out of range.
        var cost = (int)node.nodeData.cost[node.CurrentLevel - 1];
        m_analyticsManager.SendTechTreeEvent(
            m_content, name, node.instanceId, node.CurrentLevel, cost, AscensionBalance, node.nodeData.treeId);
        SendSinkEvent(TivraExtensions.ASCENSION_CURRENCY_ID, cost, AnalyticsItemType.TechTree, StageId);
    }

    private void OnResetNodesEvent(ResetAllNodesEvent reset)
    {
        // A reset concerns no single node, so node, level, cost and tree id go out as empty or
        // zero; the Pearl price and the refund follow as a sink and a source.
        m_analyticsManager.SendTechTreeEvent(m_content, AnalyticsTechTreeActions.Reset.ToReportedName(), "", 0, 0, AscensionBalance, 0);
        SendSinkEvent(TivraExtensions.HARD_CURRENCY_ID, reset.HCCost, AnalyticsItemType.TechTree, StageId);
        SendSourceEvent(TivraExtensions.ASCENSION_CURRENCY_ID, reset.AscensionRefunded, AnalyticsItemType.TechTree, StageId);
    }

    public void OnOpenTimerTrunk(OpenTimerTrunkPlayerEvent opened)
    {
        var (trunkId, rewards) = (opened.timedReward.timedRewardData.id, opened.rewardResults);
        m_analyticsManager.SendGachaOpenedEvent(m_content, rewards, "timer", trunkId);
        SendSourceEvent(AnalyticsItemType.TimerTrunk, rewards, trunkId);
        m_analyticsManager.SendWexmoorGachaOpenedEvent(
            m_content, m_currencyManager, "store", "", TivraExtensions.GACHA_TIMED_RESOURCE, trunkId, rewards);
    }

    public void OnStoreItemGachaBought(OnStoreItemGachaBoughtSignal bought)
    {
        // Sends no source event: the currencies of a store trunk are reported by the
        // GrantStoreGachaRewardPlayerEvent handler, and adding them here would count them twice.
        m_analyticsManager.SendGachaOpenedEvent(m_content, bought.Rewards, "store", bought.GachaType);
        m_analyticsManager.SendWexmoorGachaOpenedEvent(
            m_content, m_currencyManager, "store", "", bought.GachaType, bought.Gacha.gachaRewardData.id, bought.Rewards);
    }

    private void SendSourceEvent(AnalyticsItemType itemType, CurrencyAmount[] currencies, string itemId)
    {
        foreach (var currency in currencies) SendSourceEvent(currency.currencyId, currency.currencyAmount, itemType, itemId);
    }

    private void SendSourceEvent(string currencyId, double amount, AnalyticsItemType itemType, string itemId) =>
        SendCurrencyEvent(AnalyticsExtensions.SendInEvent, currencyId, amount, itemType, itemId);

    private void SendSinkEvent(string currencyId, double amount, AnalyticsItemType itemType, string itemId) =>
        SendCurrencyEvent(AnalyticsExtensions.SendOutEvent, currencyId, amount, itemType, itemId);

    private void SendCurrencyEvent(CurrencyBuilder send, string currencyId, double amount, AnalyticsItemType itemType, string itemId)
    {
        var name = AnalyticsCurrencyTypes.GetCurrencyName(TypeOf(currencyId));
        // An empty name marks a currency that isn't reported, so this ends before the balance is
        // read.
        if (name.Length == 0) return;
        // A name such as "cards" doesn't say which card it was, so for these three the currency's
        // own id goes along.
        var itemName = name is "cards" or "timeSkip" or "eventTimeSkip" ? currencyId : "";
        var balance = m_currencyManager.GetCurrencyBalance(currencyId);
        send(m_analyticsManager, m_content, name, itemType.ToString(), itemId, (float)amount, balance, itemName);
    }

    private AnalyticsCurrencyType TypeOf(string currencyId) =>
        AnalyticsCurrencyTypes.GetCurrencyType(m_currencyManager, currencyId, m_content.IsMainGame());
}
