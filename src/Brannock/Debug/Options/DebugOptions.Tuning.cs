/*
 * Lets testers tune the camera's drag, the boss fight, the feedback speed and the leaderboards.
 * The drag values are written to the scene's camera mover and remembered in this object, while the
 * ascension, feedback and leaderboard settings go through the preferences. The tap figures are
 * only read, from the current minigame.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.World;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>The speed is stored, and at 0 no celebration would end.</summary>
    private const float SLOWEST_FEEDBACK = 0.1f;
    /// <summary>The amount is stored, and each player is a row that is made at every fetch.</summary>
    private const int MOST_FAKE_PLAYERS = 1000;

    /// <summary>
    /// Reads what was last set here, 0 at first, and not what the mover holds. Without a mover in
    /// the scene the setter changes nothing, and the control returns to the earlier number.
    /// </summary>
    [Option(CAMERA, Needs = typeof(TamselCamera))]
    public float DragEndSensibility
    {
        get;
        set
        {
            if (FindInScene<CameraMover>() is { } mover) field = mover.DragEndSensibility = value;
        }
    }

    [Option(CAMERA, Needs = typeof(TamselCamera))]
    public float DragEndSpeed
    {
        get;
        set
        {
            if (FindInScene<CameraMover>() is { } mover) field = mover.DragEndSpeed = value;
        }
    }

    /// <summary>Of the last minigame, also when its town has gone.</summary>
    [Option(BOSS_FIGHT)]
    public int TapsAmount => field = Minigame?.TotalTaps ?? field;

    /// <summary>
    /// Each read copies the minigame's value into the field, so the last value read remains once
    /// the minigame is gone.
    /// </summary>
    [Option(BOSS_FIGHT)]
    public float TapValue => field = Minigame?.TapValue ?? field;

    [Option(BOSS_FIGHT)]
    public bool OverrideAscensionPower
    {
        get => preferences.GetOverrideAscensionPower();
        set => preferences.SetOverrideAscensionPower(value);
    }

    [Option(BOSS_FIGHT)]
    public float AscensionPower { get => preferences.GetOverridedAscensionPower(); set => preferences.SetOverridedAscensionPower(value); }

    /// <summary>
    /// Null in a scene without the manager as well as while the manager has no controller, so
    /// readers need just one check.
    /// </summary>
    private IMinigameController? Minigame => Find<BossFightManager>()?.MinigameController;

    [Option(BOSS_FIGHT, Needs = typeof(BossFightManager))]
    public void ShowBossFight()
    {
        // A fight that is being played is not begun a second time; the panel then only gets out of
        // its way.
        if (Minigame is not { IsPlaying: true }) Get<BossFightManager>().BeginBossFight();
        HidePanel();
    }

    [Option(BOSS_FIGHT, Needs = typeof(BossFightManager))]
    public void FinishBossFight()
    {
        Get<BossFightManager>().ForceEndMinigame();
        HidePanel();
    }

    /// <summary>
    /// The limit is applied on writing: 0 and -2 are both stored as 0.1, while 3 stays 3.
    /// </summary>
    [Option(FEEDBACK)]
    public float Speed { get => preferences.GetFeedbackSpeed(); set => preferences.SetFeedbackSpeed(Math.Max(value, SLOWEST_FEEDBACK)); }

    [Option(FEEDBACK)]
    public bool OverrideSpeed { get => preferences.GetOverrideFeedbackSpeed(); set => preferences.SetOverrideFeedbackSpeed(value); }

    [Option(LEADERBOARDS)]
    public bool DebugNames { get => preferences.GetLeaderboardDebug(); set => preferences.SetLeaderboardDebug(value); }

    [Option(LEADERBOARDS)]
    public int FakePlayersAmount
    {
        get => preferences.GetFakePlayersAmount();
        // Out of range input is moved to the nearer limit and not refused: -5 is stored as 0 and
        // 5000 as 1000.
        set => preferences.SetFakePlayersAmount(Math.Clamp(value, 0, MOST_FAKE_PLAYERS));
    }

    [Option(LEADERBOARDS)]
    public bool AddFakePlayers
    {
        get => preferences.GetLeaderboardDebugFakePlayers();
        set => preferences.SetLeaderboardDebugFakePlayers(value);
    }
}
