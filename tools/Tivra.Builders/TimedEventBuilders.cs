/*
 * Builds timer trunks and the records that make up an event: its content, its settings and its
 * milestones. The records refer to one another by id only: the settings name an event content and
 * hold pairs of a milestone id and a reward id, and the content lists stage, collector and
 * milestone ids. No builder here looks an id up, so the caller has to use the same string on both
 * sides. With methods replace the earlier value, and what is not set keeps its field's default.
 */
namespace Tivra.Tools.Test;

/// <summary>Durations are seconds.</summary>
public class TimerTrunkDataBuilder : StaticDataBuilder<TimerTrunkData>
{
    private string _rewardId = "";
    private float _duration;
    private float _initialDuration;
    /// <summary>
    /// True unless switched off, unlike a plain bool, so a trunk that is not content specific needs
    /// an explicit WithContentSpecific(false).
    /// </summary>
    private bool _isContentSpecific = true;

    public TimerTrunkDataBuilder WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    public TimerTrunkDataBuilder WithDuration(float duration) { _duration = duration; return this; }

    public TimerTrunkDataBuilder WithInitialDuration(float initialDuration) { _initialDuration = initialDuration; return this; }

    public TimerTrunkDataBuilder WithContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    /// <summary>
    /// Duration and initial duration are floats side by side, so swapping them here would still
    /// compile.
    /// </summary>
    protected override TimerTrunkData Create() => new(_id, _rewardId, _duration, _initialDuration, _isContentSpecific);
}

public class EventContentDataBuilder : StaticDataBuilder<EventContentData>
{
    private string[] _stageIds = [];
    private CurrencyAmount[] _startingCurrencyAmounts = [];
    private string[] _collectorEntityIds = [];
    private string[] _milestoneIds = [];

    public EventContentDataBuilder WithId(string id) { _id = id; return this; }

    public EventContentDataBuilder WithStageIds(params string[] stageIds) { _stageIds = stageIds; return this; }

    /// <summary>
    /// Takes all starting amounts at once: a second call drops those of the first.
    /// </summary>
    public EventContentDataBuilder WithStartingCurrencyAmount(params CurrencyAmount[] startingCurrencyAmounts) { _startingCurrencyAmounts = startingCurrencyAmounts; return this; }

    public EventContentDataBuilder WithCollectorEntityIds(params string[] collectorEntityIds) { _collectorEntityIds = collectorEntityIds; return this; }

    public EventContentDataBuilder WithMilestoneIds(params string[] milestoneIds) { _milestoneIds = milestoneIds; return this; }

    protected override EventContentData Create() => new(_id, _stageIds, _startingCurrencyAmounts, _collectorEntityIds, _milestoneIds);
}

public class EventSettingsDataBuilder : StaticDataBuilder<EventSettingsData>
{
    private string _eventContentId = "";
    private string _claimInContentId = "";
    private MilestoneRewardPair[] _milestoneRewards = [];
    private float _eventDurationInSeconds;

    public EventSettingsDataBuilder WithId(string id) { _id = id; return this; }

    public EventSettingsDataBuilder WithEventContentId(string eventContentId) { _eventContentId = eventContentId; return this; }

    public EventSettingsDataBuilder WithClaimInContentId(string claimInContentId) { _claimInContentId = claimInContentId; return this; }

    public EventSettingsDataBuilder WithMilestoneRewards(params MilestoneRewardPair[] milestoneRewards) { _milestoneRewards = milestoneRewards; return this; }

    public EventSettingsDataBuilder WithEventDurationInSeconds(float eventDurationInSeconds) { _eventDurationInSeconds = eventDurationInSeconds; return this; }

    /// <summary>
    /// The event content id goes before the claim-in content id. Both are strings, so the compiler
    /// would not notice a swap.
    /// </summary>
    protected override EventSettingsData Create() => new(_id, _eventContentId, _claimInContentId, _milestoneRewards, _eventDurationInSeconds);
}

public class MilestoneDataBuilder : StaticDataBuilder<MilestoneData>
{
    private string _currencyId = "";
    private double _targetAmount;
    /// <summary>
    /// Independent of the reward id in a MilestoneRewardPair: setting one leaves the other as it
    /// was.
    /// </summary>
    private string _rewardId = "";

    public MilestoneDataBuilder WithId(string id) { _id = id; return this; }

    public MilestoneDataBuilder WithCurrencyId(string currencyId) { _currencyId = currencyId; return this; }

    public MilestoneDataBuilder WithTargetAmount(double targetAmount) { _targetAmount = targetAmount; return this; }

    public MilestoneDataBuilder WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    protected override MilestoneData Create() => new(_id, _currencyId, _targetAmount, _rewardId);
}

/// <summary>
/// Has no id of its own, hence DataBuilder and a public Build instead of Create.
/// </summary>
public class MilestoneRewardPairBuilder : DataBuilder<MilestoneRewardPair>
{
    private string _milestoneId = "";
    private string _rewardId = "";

    public MilestoneRewardPairBuilder WithMilestoneId(string milestoneId) { _milestoneId = milestoneId; return this; }

    public MilestoneRewardPairBuilder WithRewardId(string rewardId) { _rewardId = rewardId; return this; }

    public override MilestoneRewardPair Build() => new(_milestoneId, _rewardId);
}
