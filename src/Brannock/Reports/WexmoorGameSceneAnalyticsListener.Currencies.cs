/*
 * Turns upgrades, goal rewards, tech tree changes, ascensions, unit and card purchases and event
 * rewards into records of currency gained or spent. A handler describes what happened as one or
 * more Movement values and passes them to CurrencyIn or CurrencyOut. These drop a currency that is
 * not reported, and otherwise add the category name and the current balance and send the record.
 * The balance is read at that moment, so it includes a movement only if the game has booked it
 * before the handler runs.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Store;
using Quillmark.Services.Wexmoor;
using Tivra;
using static Brannock.Analytics.WexmoorSourceParameters;

namespace Brannock.Reports;

// Currencies received and spent, in the events service's vocabulary
public sealed partial class WexmoorGameSceneAnalyticsListener
{
    /// <summary>
    /// Preference key for the number that the next tech tree reset will carry.
    /// </summary>
    private const string RESET_ALL_NODES_AMOUNT = "reset_all_nodes_amount";

    /// <summary>Reports one requirement of the level that was just bought.</summary>
    public void OnUpgradableCurrencyUpgrade(IUpgradeableCurrency card, IUpgradeRequirement requirement)
    {
        var (cardId, paidId) = (card.currencyData.id, requirement.requirementId);
        var (source, type) = WexmoorItemTypes.IsBusiness(cardId)
            ? (nameof(RenovateBusiness), WexmoorItemType.Business)
            : (nameof(UpgradeCharacter), WexmoorItemType.Character);
        // The level is read after the purchase, so it is the level reached. The currency paid is
        // named twice, as what moved and as the subsource, while the card fills the item fields.
        CurrencyOut(new(paidId, requirement.requiredAmount, source, paidId, NameOf(type), cardId, card.level));
    }

    public void SendGoalCurrencyInEvent(string goalId, CurrencyAmount[] currencies)
    {
        foreach (var (id, amount) in UntilUnreported(currencies))
        {
            // A card names itself as the subsource, which moves the goal to the item fields. Other
            // currencies carry the goal as the subsource and leave the item fields empty.
            CurrencyIn(IsCard(id)
                ? new(id, amount, nameof(GoalReward), id, nameof(WexmoorItemType.Goal), goalId)
                : new(id, amount, nameof(GoalReward), goalId));
        }
    }

    private void OnClaimGoalPlayer(ClaimGoalPlayerEvent claim)
    {
        var goalId = claim.goal.goalData.id;
        SendGoalCurrencyInEvent(goalId, claim.rewardResults);
        // A pack is reported as opened in addition to the currencies it granted, with the same
        // reward results.
        if (RewardOf(claim.goal, m_rewardManager) is CorvaneGachaRewardData pack)
            m_analyticsManager.SendWexmoorGachaOpenedEvent(
                m_content, m_currencyManager, "goal", goalId, pack.resource, pack.id, claim.rewardResults);
        SendGoalProgression(AnalyticsProgressionStatus.Complete, goalId);
    }

    /// <summary>
    /// The node already has its new level here, and the costs are indexed from 0: a node that has
    /// just reached level 3 was paid for with cost[2]. A node at level 0 would index out of range.
    /// </summary>
    private void OnUpgradeNodeEvent(UpgradeNodePlayerEvent upgrade)
    {
        var node = upgrade.node;
        var cost = (int)node.nodeData.cost[node.CurrentLevel - 1];
        var balance = m_currencyManager.GetCurrencyBalance(TivraExtensions.ASCENSION_CURRENCY_ID);
        Send("techTree", new TechTreeEvent(node.instanceId, node.GetType().Name, node.CurrentLevel, cost, node.nodeData.treeId, balance));
        CurrencyOut(new(TivraExtensions.ASCENSION_CURRENCY_ID, cost, nameof(TechTree), StageId, "", node.instanceId, 1));
    }

    private void OnResetNodesEvent(ResetAllNodesEvent reset)
    {
        // Without a stored value the first reset is reported as "1" and 2 is stored for the next
        // one.
        var number = m_prefsManager.Get(RESET_ALL_NODES_AMOUNT, 1);
        SendAction("resetTechTree", number.ToString(CultureInfo.InvariantCulture));
        m_prefsManager.Set(RESET_ALL_NODES_AMOUNT, number + 1);
        // A reset moves two currencies, so it gives two records: the hard currency paid for it and
        // the ascension currency that comes back.
        CurrencyOut(new(TivraExtensions.HARD_CURRENCY_ID, reset.HCCost, nameof(TechTree)));
        CurrencyIn(new(TivraExtensions.ASCENSION_CURRENCY_ID, reset.AscensionRefunded, nameof(TechTree), StageId));
    }

    private void OnAscendPlayerEvent(AscensionCompletePlayerEvent ascension)
    {
        // Ids that merely contain the ascension id count too. Each amount loses its fraction
        // before the sum, so 1.7 and 1.6 give 2, not 3. A sum below 1 is not reported.
        var sum = ascension.rewardResults
            .Where(static r => r.currencyId.Contains(TivraExtensions.ASCENSION_CURRENCY_ID, StringComparison.Ordinal))
            .Sum(static r => Math.Truncate(r.currencyAmount));
        if (sum >= 1) CurrencyIn(new(TivraExtensions.ASCENSION_CURRENCY_ID, sum, nameof(BossFight), StageId));
    }

    /// <summary>Reports what the purchase of units has really granted, with the units of the last target that it passed.</summary>
    private void OnGeneratorUnitTargetHit(IncrementGeneratorUnitPlayerEvent purchase)
    {
        // Leaves before the target lookup, which needs a finalUnitTargetIndex of at least 1. With
        // an index of 3 the units come from targets[2].
        if (purchase.rewardResults.Length == 0) return;
        var generator = purchase.generatorEntity;
        var units = generator.generatorUnitTargetSequence.generatorUnitTargets[purchase.finalUnitTargetIndex - 1].generatorUnitAmount;
        foreach (var (id, amount) in UntilUnreported(purchase.rewardResults))
        {
            // The business fills the item fields here, so a card can only be named in the
            // subsource. For other currencies that stays empty.
            var (subsource, generatorId) = (IsCard(id) ? id : "", generator.generatorData.id);
            CurrencyIn(new(id, amount, nameof(Breakpoint), subsource, nameof(WexmoorItemType.Business), generatorId, units));
        }
    }

    private void OnStoreItemCardBoughtSignal(string cardId, double copies) =>
        CurrencyIn(new(cardId, copies, WexmoorItemTypes.IsBusiness(cardId) ? nameof(BoughtBusinessCard) : nameof(BoughtCharacterCard)));

    private void OnEventClaimRewards(OnClaimRewardsEventSignal claim)
    {
        var contentId = claim.Event.Content ?? "";
        // Filtering happens per reward in CurrencyIn, so an unreported currency is skipped and
        // those after it are still sent, unlike with UntilUnreported.
        foreach (var reward in claim.CurrencyAmounts)
        {
            var id = reward.currencyId;
            CurrencyIn(new(id, reward.currencyAmount, nameof(EventReward), contentId, "", IsCard(id) ? id : ""));
        }
        // The converted event currency is a movement of its own, apart from the rewards above, and
        // is sent even when the amount is 0.
        CurrencyIn(new(TivraExtensions.SOFT_CURRENCY_ID, claim.SoftCurrencyGained, "EventConversion", contentId));
        Send("eventReward", new EventRewardEvent(
            contentId, claim.MilestoneComplete, claim.CurrencyAmounts.ToRewardText(), claim.EventSoftCurrencyToConvert,
            claim.SoftCurrencyGained, claim.LeaderboardGroupGuid, claim.PlayerPosition, ""));
    }

    private void CurrencyIn(Movement m)
    {
        // The filter sits here and in CurrencyOut, so callers can pass any currency id without
        // checking it first.
        if (!IsReported(m.CurrencyId)) return;
        m_analyticsManager.SendWexmoorCurrencyIn(
            m_content, m.Name, m.Amount.ToInt(), m.Source, m.Subsource, m.ItemType, m.ItemName, m.ItemAmount, BalanceOf(m));
    }

    private void CurrencyOut(Movement m)
    {
        if (!IsReported(m.CurrencyId)) return;
        m_analyticsManager.SendWexmoorCurrencyOut(
            m_content, m.Name, m.Amount.ToInt(), m.Source, m.Subsource, m.ItemType, m.ItemName, m.ItemAmount, BalanceOf(m));
    }

    private int BalanceOf(Movement movement) => m_currencyManager.GetCurrencyBalance(movement.CurrencyId);

    /// <summary>The rewards before the first idle or unknown currency. What follows it is not reported either.</summary>
    private static IEnumerable<(string Id, double Amount)> UntilUnreported(CurrencyAmount[] rewards) =>
        rewards.TakeWhile(static r => IsReported(r.currencyId)).Select(static r => (r.currencyId, r.currencyAmount));

    /// <summary>
    /// Compares the order in which the enum's members are declared. A new member of WexmoorItemType
    /// is reported only if its value lies above Idle.
    /// </summary>
    private static bool IsReported(string currencyId) => WexmoorItemTypes.GetWexmoorItemType(currencyId) > WexmoorItemType.Idle;

    private static bool IsCard(string currencyId) => WexmoorItemTypes.GetWexmoorItemType(currencyId) == WexmoorItemType.Cards;

    /// <summary>
    /// Lower case by the invariant culture keeps the names the same on every device, so Business
    /// becomes "business".
    /// </summary>
    private static string NameOf(WexmoorItemType type) => type == WexmoorItemType.None ? "" : type.ToString().ToLowerInvariant();

    /// <summary>
    /// One currency change before it is sent. The defaults let a caller leave out what does not
    /// apply, which then goes out as empty text or 0.
    /// </summary>
    private readonly record struct Movement(
        string CurrencyId, double Amount, string Source, string Subsource = "", string ItemType = "", string ItemName = "",
        int ItemAmount = 0)
    {
        /// <summary>
        /// The currency's category, not its id. The id itself is used for the filter and the
        /// balance, and reaches the service only where a caller also puts it in another field.
        /// </summary>
        public string Name => NameOf(WexmoorItemTypes.GetWexmoorItemType(CurrencyId));

        /// <summary>
        /// Adapts movements that other code announces by signal, so that they pass the same filter
        /// and get their balance in the same way.
        /// </summary>
        public static Movement Of(WexmoorCurrencyEventData data) =>
            new(data.CurrencyId, data.Amount, data.Source.ToString(), data.SubSource, NameOf(data.ItemType), data.ItemName,
                data.ItemAmount);
    }
}
