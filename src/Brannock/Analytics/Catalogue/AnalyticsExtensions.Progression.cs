/*
 * Reports the player's advance: boss fights, the summary at the end of a stage, the tech tree,
 * mementos and dialogs. SendEpisodeSummaryEvent sends the stage's own summary first and then runs
 * SendCardSummaryEvent twice, for generators and for characters. Each summary is built twice, as a
 * report with named parameters and as a record for the events service. Where parameters depend on
 * a case, the report is held in a variable, filled in steps and sent last.
 */
using Quillmark.Services.Wexmoor;
using Tivra;
using static Brannock.Analytics.AnalyticsParameter;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

/// <summary>
/// The lower-case name of Upgrade is searched for in reported names, so renaming it changes which
/// tech tree events carry node values.
/// </summary>
public enum AnalyticsTechTreeActions { Upgrade, Reset }

// The end of a stage, the tech tree, mementos and stories
public static partial class AnalyticsExtensions
{
    private const string ASCENSION_BALANCE = "ascensionCurrencyBalance";

    public static void SendBossFightEvent(
        this IAnalyticsManager analyticsManager, IContent content, AnalyticsBossFightStep step, int tierComplete, float ascensionPower,
        int totalTaps, float duration)
    {
        // The step is sent in lower case: Rewards_Collected becomes "rewards_collected".
        var report = analyticsManager.Begin("bossFightEvent").With(ABGroup).With("bossFightStep", step.ToString().ToLowerInvariant());
        // The two earlier steps leave these values out, whatever the caller passed.
        if (step is AnalyticsBossFightStep.Finished or AnalyticsBossFightStep.Rewards_Collected)
        {
            report.With("tierCompleted", tierComplete)
                .With("ascensionPower", ascensionPower)
                .With("totalTaps", totalTaps)
                .With("duration", duration);
        }
        // The index counts from zero, so the first stage is level 1. With writes into the same
        // report, which is why its result can be dropped above.
        report.With(USER_LEVEL, content.currentStageIndex + 1).With(Platform, PlayerId, ClientVersion).Send();
    }

    /// <summary>Sends the stage's summary and one summary for each card, all of them to the events service as well.</summary>
    public static void SendEpisodeSummaryEvent(
        this IAnalyticsManager analyticsManager, IContent content, double hardBalance, double softBalance,
        IEnumerable<IUpgradeableCurrency> generators, IEnumerable<IUpgradeableCurrency> characters, int ascensionCurrencyBalance)
    {
        analyticsManager.Begin("episodeSummary", content)
            .WithBasics()
            .With("hardBalance", hardBalance)
            .With("softBalance", softBalance)
            .With("totalStagesCompleted", content.currentStageIndex + 1)
            .With(COMPLETION_TIME, CompletionMinutes(content.latestStage.stageSavedData))
            .With(ASCENSION_BALANCE, ascensionCurrencyBalance)
            .Send();
        // The record gets whole numbers, so the balances pass through ToInt, while the report
        // above keeps the doubles.
        var record = new EpisodeSummaryEvent(hardBalance.ToInt(), softBalance.ToInt(), "", "", "", "", "", "");
        analyticsManager.SendWexmoorRecord(content, "episodeSummaryEvent", record);
        analyticsManager.SendCardSummaryEvent(content, generators, "Generator Card");
        analyticsManager.SendCardSummaryEvent(content, characters, "Character Card");
    }

    public static void SendCardSummaryEvent(
        this IAnalyticsManager analyticsManager, IContent content, IEnumerable<IUpgradeableCurrency> upgradeableCurrencies, string itemType)
    {
        foreach (var card in upgradeableCurrencies)
        {
            // Both sends below use these values. The level is raised by one, so level 0 is
            // reported as 1.
            var (id, amount, level) = (card.staticDataId, card.Get().ToInt(), card.level + 1);
            // Each card starts anew on the cached event of this name, so one report must be sent
            // before the next begins.
            analyticsManager.Begin("cardsSummary", content)
                .WithBasics()
                .With(NAME, id)
                .With("itemType", itemType)
                .With("itemAmount", amount)
                .With("itemLevel", level)
                .Send();
            // Level comes before amount here, the reverse of the report above; both are whole
            // numbers, so a swap would still compile.
            var record = new EpisodeSummaryCardsEvent(id, itemType, level, amount);
            analyticsManager.SendWexmoorRecord(content, "episodeSummaryCardsEvent", record);
        }
    }

    /// <summary>The node's values are sent only when the name holds "upgrade".</summary>
    public static void SendTechTreeEvent(
        this IAnalyticsManager analyticsManager, IContent content, string name, string nodeId, int nodeLevel, int nodeCost,
        int ascensionBalance, int treeId)
    {
        var report = analyticsManager.Begin("techTreeEvent", content).With(ACTION_NAME, name).With(ABGroup, ContentId);
        // The match is by part and minds the case: "node_upgrade" counts, "Upgrade" doesn't.
        if (name.Contains(AnalyticsTechTreeActions.Upgrade.ToReportedName(), StringComparison.Ordinal))
            report.With("nodeID", nodeId).With("nodeLevel", nodeLevel).With("nodeCost", nodeCost).With("treeID", treeId);
        report.With(ASCENSION_BALANCE, ascensionBalance).With(UserLevel, Platform, PlayerId, EventTime, ClientVersion).Send();
    }

    /// <summary>
    /// Takes no content, so the level is worked out from the stage index given.
    /// </summary>
    public static void SendMementoInfoEvent(
        this IAnalyticsManager analyticsManager, string actionName, string mementoId, int contentStageIndex) =>
        analyticsManager.Begin("mementoInfo")
            .With(ACTION_NAME, actionName)
            .With("mementoID", mementoId)
            .With(USER_LEVEL, analyticsManager.Context.UserLevel(contentStageIndex))
            .Send();

    public static void SendDialogEvent(
        this IAnalyticsManager analyticsManager, IContent content, string name, string plotpoint, int dialogScreen, int dialogTotal) =>
        analyticsManager.Begin("dialogEvent", content)
            .WithBasics()
            .With("dialogSequenceID", name)
            .With(ContentId)
            .With("dialogPlotPointID", plotpoint)
            .With("dialogScreenID", dialogScreen)
            .With("dialogTotalScreens", dialogTotal)
            .Send();

    /// <summary>
    /// Gives "upgrade" and "reset"; a name built with the first is one that SendTechTreeEvent
    /// recognizes.
    /// </summary>
    internal static string ToReportedName(this AnalyticsTechTreeActions action) => action.ToString().ToLowerInvariant();
}
