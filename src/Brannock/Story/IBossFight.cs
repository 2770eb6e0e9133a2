/*
 * Connects the story with the boss fight: story steps start it through the interface, and the
 * pooled event carries the result back and ends the waiting step.
 */
using Tivra;

namespace Brannock.Story;

/// <summary>The tickling of a chapter's cloud and what follows, as the story starts them.</summary>
public interface IBossFight
{
    void BeginBossFight();
    void BeginAscension();
    void AdvanceStage();
}

/// <summary>The tickling is over.</summary>
public class CorvaneBossFightCompleteEvent() : PooledEvent(typeof(CorvaneBossFightCompleteEvent))
{
    public string Result { get; private set; } = "";
    public int TimeRemaining { get; private set; }
    public int TapPowerBase { get; private set; }
    public int TapPowerExp { get; private set; }
    public string LastRewardGroup { get; private set; } = "";

    public void Initialize(string result, int timeRemaining, int tapPowerBase, int tapPowerExp, string lastRewardGroup) =>
        (Result, TimeRemaining, TapPowerBase, TapPowerExp, LastRewardGroup) =
            (result, timeRemaining, tapPowerBase, tapPowerExp, lastRewardGroup);

    /// <summary>
    /// Clears the values for the next use, so a listener that needs them later has to copy them
    /// while it handles the event.
    /// </summary>
    public override void OnReturnToPool() => Initialize("", 0, 0, 0, "");
}
