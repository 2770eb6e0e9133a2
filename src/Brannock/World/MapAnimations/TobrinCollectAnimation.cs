using System.Collections;
using Brannock.App;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>
/// The walker: appears at the highest business and goes down the street, collecting where that happens by itself and
/// wondering where it doesn't. One clip walks one bend; between two bends the whole walker is moved down and mirrored.
/// </summary>
public sealed class TobrinCollectAnimation : Component
{
    private const string APPEARING_STATE = "TobrinAppearing", WALKING_STATE = "IsWalking";
    private const string RESTART_DELAY_KEY = "tobrin_map_animation_restart_delay";
    private const string MOVE_SPEED_KEY = "tobrin_map_animation_move_speed";
    private const string ACTION_SPEED_KEY = "tobrin_map_skeleton_animation_action_speed";
    private const string APPEAR = "appear", DISAPPEAR = "disappear", WALK = "walk", THINK = "think";
    private const string COLLECT_LEFT = "collect_left", COLLECT_RIGHT = "collect_right";
    /// <summary>World units from one business to the next.</summary>
    private const float STEP = 4.5f;

    private ClipPlayer m_animator = null!;
    private Figure m_skeletonAnimation = null!;
    private string m_stepSound = "";

    [Inject] private IContent m_content = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private WorldManager m_worldManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private InterfaceAttention m_attention = null!;

    private Action? m_callback;
    private bool m_isDoingAction;
    private int m_generatorCount, m_generatorIndex;
    private float m_restartAnimationDelay;

    public Node MapAnimationGO => Node;

    /// <summary>Starts one round from the top.</summary>
    public void DoAnimation()
    {
        var count = m_generatorCount;
        m_skeletonAnimation.Node.SetActive(true);
        m_animator.Trigger(APPEARING_STATE);
        m_generatorIndex = count - 1;
        Node.WorldPosition = new(0, (count - 1) / 2 + 4 * count + 4);
        Node.Scale = new(count % 2 == 1 ? 1 : -1, 1);
        Act(APPEAR, then: SetWalking);
    }

    public void SetWalking()
    {
        m_isDoingAction = m_skeletonAnimation.Mirror = false;
        m_skeletonAnimation.Play(WALK, loop: true);
        m_animator.Trigger(WALKING_STATE);
    }

    // Called by the clip at the bend
    public void TurnAround() => m_skeletonAnimation.Mirror = true;

    // Called by the clip in front of the business
    public void DoTobrinAction()
    {
        if (m_isDoingAction) return;
        m_isDoingAction = true;
        var isAutomated = m_content.currentStage?.generatorEntities.ElementAtOrDefault(m_generatorIndex)?.IsAutomated() == true;
        Act(!isAutomated ? THINK : Node.Scale.X > 0 ? COLLECT_LEFT : COLLECT_RIGHT, then: GoToNextGenerator);
    }

    public void GoToNextGenerator()
    {
        if (m_generatorIndex < 1)
        {
            Act(DISAPPEAR, then: DisappearCallbacks);
            return;
        }
        Node.WorldPosition -= new Vector2(0, STEP);
        Node.Scale = new(-Node.Scale.X, 1);
        m_generatorIndex--;
        SetWalking();
    }

    protected override void Start()
    {
        m_generatorCount = m_content.latestStage.generatorEntities.Length;
        m_restartAnimationDelay = m_settings.Get(RESTART_DELAY_KEY, 0f);
        m_animator.Speed = m_settings.Get(MOVE_SPEED_KEY, 1f);
        m_skeletonAnimation.Speed = m_settings.Get(ACTION_SPEED_KEY, 1f);
        m_skeletonAnimation.Color = m_worldManager.WorldMap.Light;
        m_skeletonAnimation.Completed += OnSkeletonAnimationComplete;
        DoAnimation();
    }

    protected override void LateUpdate() => Node.Depth = m_worldManager.DepthAt(m_skeletonAnimation.Node.WorldPosition);

    private void Act(string clip, Action then)
    {
        m_callback = then;
        m_skeletonAnimation.Play(clip, loop: false);
    }

    private void DisappearCallbacks()
    {
        if (m_restartAnimationDelay > 0) Run(RestartAnimationDelay());
        else DoAnimation();
    }

    private IEnumerator RestartAnimationDelay()
    {
        m_skeletonAnimation.Node.SetActive(false);
        yield return Wait.Seconds(m_restartAnimationDelay);
        DoAnimation();
    }

    private void OnSkeletonAnimationComplete(string clip)
    {
        if (clip == APPEAR || clip == DISAPPEAR) Splash();
        var callback = m_callback;
        m_callback = null;
        callback?.Invoke();
    }

    /// <summary>The walker comes and goes through a puddle, heard only by a player who looks at it.</summary>
    private void Splash()
    {
        var isInSight = Loop.Use<Cameras>().World.Sight.Contains(m_skeletonAnimation.Node.WorldPosition);
        if (isInSight && !m_attention.IsTaken) m_audioManager.PostEvent(m_stepSound);
    }
}
