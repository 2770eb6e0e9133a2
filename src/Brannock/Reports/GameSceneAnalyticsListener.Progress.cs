/*
 * Reports progress through stages, tutorials and live events, and remembers what has already gone
 * out. Once guards a report by a flag in m_prefsManager, where the highest stage and milestone are
 * kept too, while m_preferences holds keys per live event. Milestones are reported as they are
 * reached; OnEventEnded catches up on those left over and then clears the event's marks. Entering
 * an event and claiming its rewards form a pair through the key from EventInfoSentKey: the claim
 * is reported if the entry of that edition was.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Story;
using Tivra;

namespace Brannock.Reports;

// Stages, lessons and live events, and what is reported only the first time
public sealed partial class GameSceneAnalyticsListener
{
    /// <summary>
    /// This name and the next serve both as saved key and as Firebase user property, so renaming
    /// one also loses the highest value saved so far.
    /// </summary>
    private const string USER_PROPERTY_HIGHEST_STAGE_COMPLETED = "highest_stage_completed";
    private const string USER_PROPERTY_HIGHEST_MILESTONE_COMPLETED = "highest_milestone";
    private const string USER_PROPERTY_LAST_LOGIN_DATE = "last_login_date";
    private const string LEVEL_COMPLETE = "level_complete", TUTORIAL_ID = "tutorial_id", LIKELY_PURCHASER = "likely_purchaser";

    /// <summary>
    /// Writes "1, 2, 3"; DeserializeIntList splits at the commas, and int.Parse accepts the space
    /// left before a number.
    /// </summary>
    public static string SerializeIntList(IEnumerable<int> list) => string.Join(", ", list);

    /// <summary>An empty or absent text gives an empty list.</summary>
    public static List<int> DeserializeIntList(string? text) =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(',').Select(static piece => int.Parse(piece, CultureInfo.InvariantCulture))];

    public void InnerOnMilestoneComplete(string contentId, int milestoneIndex)
    {
        // While muted, nothing is sent and the highest milestone isn't raised either, so the saved
        // value doesn't run ahead of what was reported.
        if (m_analyticsManager.Context.IsMuted) return;
        m_analyticsManager.SendEventProgressEvent(m_content, contentId, m_content.currentStageIndex, milestoneIndex);
        // The progress event above goes out for repeats too, but the user property moves only
        // upwards: after 5, a 3 changes nothing.
        if (m_prefsManager.Get(USER_PROPERTY_HIGHEST_MILESTONE_COMPLETED, 0) >= milestoneIndex) return;
        m_prefsManager.Set(USER_PROPERTY_HIGHEST_MILESTONE_COMPLETED, milestoneIndex);
        m_firebase.SetUserProperty(USER_PROPERTY_HIGHEST_MILESTONE_COMPLETED, milestoneIndex.ToString("00", CultureInfo.InvariantCulture));
    }

    /// <summary>Counts what it reports: the event's HUD trails behind until it has celebrated, and the player may leave first.</summary>
    private void OnMilestoneCompleted(string contentId, int milestoneIndex)
    {
        InnerOnMilestoneComplete(contentId, milestoneIndex);
        // Stores a count, not an index: milestone 2 is saved as 3, which is the first index that
        // OnEventEnded still has to look at.
        m_preferences.SetInt(ReportedMilestonesKey(contentId), milestoneIndex + 1);
    }

    /// <summary>Reports the milestones that were reached in time, but in the player's absence.</summary>
    private void OnEventEnded(string contentId)
    {
        var saved = m_eventContentService.GetEventSettings(contentId)?.eventSettingsSavedData;
        // Takes the further of the two marks, so that a milestone counted by either isn't sent
        // again: with marks 2 and 3, indexes 0 to 2 are skipped.
        var firstUnreported = Math.Max(
            m_preferences.GetLastActiveMilestoneIndex(contentId, 0), m_preferences.GetInt(ReportedMilestonesKey(contentId)));
        foreach (var (index, milestone) in (saved?.milestoneCompletionInfo ?? []).Index().Skip(firstUnreported))
            if (milestone.completionTime < saved!.timeCompletedInMilliseconds) InnerOnMilestoneComplete(contentId, index);

        var kind = m_preferences.IsStarterEvent(contentId) ? "local" : "server";
        Once($"{kind}_event_completed", () => m_analyticsManager.SendEvent<FacebookEvent>($"{kind}_event_complete"));
        // Cleared last, since the loop above depends on both marks; left in place, they would make
        // a later run of this event skip its first milestones.
        m_preferences.DeleteLastActiveMilestoneIndex(contentId);
        m_preferences.Delete(ReportedMilestonesKey(contentId));
    }

    public void OnCorvaneStageInitializedEvent(CorvaneStageInitializedEvent initialized)
    {
        var stageNumber = m_content.currentStageIndex + 1;
        if (initialized.wasNew && m_content.IsMainGame())
        {
            m_analyticsManager.SendEvent(new FacebookEvent("fb_mobile_level_achieved", DeviceId)
            {
                Parameters = { new(FacebookAnalyticsAdapter.VALUE_TO_SUM, (float)stageNumber), new("stage_id", StageId) },
            });
        }
        // Unlike the level event above, this isn't limited to the main game. The setting is
        // compared with the one-based number, so index 4 matches a setting of 5.
        if (initialized.wasNew && stageNumber == m_settingsReader.GetMinStageToShowEvent())
        {
            BeginKochavaEvent(LEVEL_COMPLETE).With(Common.PlayerId).Send();
            m_analyticsManager.SendEvent<FirebaseEvent>(LEVEL_COMPLETE);
        }
        // Reached at each stage start, new or not; Once keeps it to a single report per save, and
        // the setting, true by default, can turn it off.
        if (!m_settingsReader.Get("likely_purchase", true)) return;
        Once(LIKELY_PURCHASER, () =>
        {
            m_analyticsManager.SendEvent<FacebookEvent>(LIKELY_PURCHASER);
            m_analyticsManager.SendEvent<DeltaDNAEvent>("likelyPurchaser");
        });
    }

    private void OnAscendPlayerEvent(AscensionCompletePlayerEvent ascension)
    {
        var generators = m_staticDataManager.GetAllData<IGeneratorData>().Select(static data => data.GetUpgradeableCurrencyId());
        var characters = m_staticDataManager.GetAllData<ICharacterData>().Select(static data => data.GetActiveUpgradeableCurrencyId());
        m_analyticsManager.SendEpisodeSummaryEvent(
            m_content, m_currencyManager.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID),
            m_currencyManager.GetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID), ObtainedCards(generators), ObtainedCards(characters),
            AscensionBalance);

        var stageIndex = m_content.currentStageIndex;
        var levelName = stageIndex.ToString(CultureInfo.InvariantCulture);
        m_analyticsManager.SendEvent<FirebaseEvent>("level_end", "level_name", levelName);
        // A lap of an event is no chapter, and a tester may go back
        if (m_content.IsMainGame() && m_prefsManager.Get(USER_PROPERTY_HIGHEST_STAGE_COMPLETED, -1) < stageIndex)
        {
            m_prefsManager.Set(USER_PROPERTY_HIGHEST_STAGE_COMPLETED, stageIndex);
            m_firebase.SetUserProperty(USER_PROPERTY_HIGHEST_STAGE_COMPLETED, levelName);
        }
        SendSourceEvent(AnalyticsItemType.BossFight, ascension.rewardResults, StageId);
    }

    /// <summary>
    /// Evaluated lazily, when the result is enumerated. OfType drops nulls as well as currencies
    /// that can't be upgraded, so an id without a card is left out.
    /// </summary>
    private IEnumerable<IUpgradeableCurrency> ObtainedCards(IEnumerable<string?> cardIds) => cardIds
        .Where(static id => !string.IsNullOrEmpty(id))
        .Select(id => m_currencyManager.GetCurrency(id!))
        .OfType<IUpgradeableCurrency>()
        .Where(static card => card.obtained);

    public void OnTutorialStepSignal(OnTutorialStepSignal step)
    {
        var id = step.CurrentTutorialId;
        if (!step.IsCompleted || id != step.LastTutorialOfTheGame) return;
        m_analyticsManager.SendEvent<FirebaseEvent>("tutorial_complete", TUTORIAL_ID, id);
        m_analyticsManager.SendEvent(
            new FacebookEvent("fb_mobile_tutorial_completion", DeviceId) { Parameters = { new(TUTORIAL_ID, id) } });
        BeginKochavaEvent("Tutorial Complete").With("name", id).With(Common.PlayerId).Send();
    }

    /// <summary>Reports the first entry into an edition without a leaderboard; the leaderboard's own signals report the others.</summary>
    private void OnEnterEvent(OnEnterEventSignal entry)
    {
        var key = EventInfoSentKey(entry.EventContentId);
        // The key holds the last edition reported: with 7 saved, entering 7 again is silent and
        // entering 8 is reported. -1 stands for none.
        if (!string.IsNullOrEmpty(entry.LeaderboardGroupGuid) || m_preferences.GetInt(key, -1) == entry.EventEdition) return;
        m_preferences.SetInt(key, entry.EventEdition);
        m_analyticsManager.SendEventInfoJoinedEvent(m_content, entry.EventContentId, entry.EventEdition, "");
    }

    private void OnClaimEventRewards(OnClaimRewardsEventSignal claim)
    {
        var (contentId, edition) = (claim.Event.Content ?? "", claim.Event.Id);
        // Finishes what OnEnterEvent has reported: without that edition under the key, nothing is
        // sent. Deleting the key then makes a second claim silent.
        if (!string.IsNullOrEmpty(claim.LeaderboardGroupGuid) || m_preferences.GetInt(EventInfoSentKey(contentId), -1) != edition) return;
        m_preferences.Delete(EventInfoSentKey(contentId));
        m_analyticsManager.SendEventInfoFinishedEvent(m_content, contentId, edition, "", claim.PlayerPosition, claim.MilestoneComplete);
    }

    /// <summary>Sends unless the save has that flag, and sets it.</summary>
    private void Once(string flag, Action send)
    {
        if (m_prefsManager.Get(flag, false)) return;
        // The flag is set after sending, so a send that throws leaves it unset and the next call
        // tries again.
        send();
        m_prefsManager.Set(flag, true);
    }

    private void SetDateProperty(string name) => m_firebase.SetUserProperty(name, AnalyticsContext.Format(m_clock.GetUtcNow().UtcDateTime));

    private Report<KochavaEvent> BeginKochavaEvent(string name) => new(m_analyticsManager, new(name, DeviceId));

    private static string EventInfoSentKey(string contentId) => $"sent_event_info_{contentId}";

    private static string ReportedMilestonesKey(string contentId) => $"{contentId}.reported_milestones";
}
