/*
 * Runs one showing of the Board, from the scroll down to the family to the okay button.
 * OnBeforeShow rolls the final rank and fills the rows, and Present then plays the climb and its
 * rewards if the controller asks for it. Nothing is granted during the animation: OnBeforeHide
 * saves the rank and gives the rewards, guided by m_hasClimbed. A replay leaves the rank, the
 * rewards and the friend counts untouched.
 */
using System.Collections;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>The Good Neighbour Board: scrolls down to the family and may let it climb. Hiding it grants what was won.</summary>
public sealed class CoolKidsScreen : UIScreen<CoolKidsScreenController>
{
    private const int SORTING_LAYER_MAX_VALUE = short.MaxValue;
    private const string CLIMB_SOUND = "Play_ladder_up";

    private ScrollView m_scroll = null!;
    private CoolKidsRanking m_content = null!;
    private Button m_okayButton = null!;
    private Node m_balloon = null!;
    private float m_sliderDurationTime = 1;
    private float m_waitTimeToSliderAnimation = 0.4f;
    private float m_waitTimeToButtonShow = 0.2f;
    private float m_changePositionDurationTime = 1;

    [Inject] private ICoolKidsListManager m_manager = null!;
    [Inject] private IMementoController m_mementoController = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ExplosionManager m_explosionManager = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private bool m_hasClimbed;
    private bool m_isReplay;

    /// <summary>
    /// Evaluated on each use from the rows of the latest Fill, so celebrating and granting go
    /// through the same views.
    /// </summary>
    private IEnumerable<CoolKidsScreenRewardRankingView> ConqueredRewards =>
        m_content.PassedRows.Where(static row => row.HasRewardRanking()).Select(static row => row.RewardRanking!);

    protected override void OnInit() => m_okayButton.AddListener(Hide);

    protected override void OnBeforeShow()
    {
        (m_hasClimbed, m_isReplay) = (false, m_mementoController.IsPlaying);
        // A basket that the climb wins has to open in front of the Board
        if (Controller is { OverrideTutorialLayer: true, RaisePosition: false }) UpdateSortingOrder(SORTING_LAYER_MAX_VALUE);
        if (Controller.OverrideTutorialLayer && m_isReplay) WhileShown(m_eventManager.Listen<PlotPointSequenceStartedEvent>(_ => Hide()));
        m_okayButton.Node.SetActive(false);
        m_balloon.SetActive(false);
        // Has to come before Fill, which reads the final rank.
        m_manager.SetFinalPosition();
        m_content.Fill(Controller);
        m_scroll.Enabled = true;
        m_scroll.VerticalPosition = 1;
    }

    protected override void OnAfterShow() => Run(Present());

    protected override void OnBeforeHide()
    {
        // Stops Present first, so that no later step of it runs on a closing screen.
        StopAll();
        if (m_isReplay) return;
        // Happens with or without a climb, so friends won so far move into the count from before
        // the stage.
        m_manager.CoolKidsList?.CoolKidsListSavedData.ResetFriendsStageAmount();
        if (!m_hasClimbed) return;
        // In one frame, so that a save has both or neither
        m_manager.SaveNewPosition();
        foreach (var view in ConqueredRewards) Controller.GiveReward(view.Data);
    }

    private IEnumerator Present()
    {
        yield return Wait.Seconds(m_waitTimeToSliderAnimation);
        var glide = m_scroll.GlideFromTop(m_content.FamilyBlock, m_sliderDurationTime).With(Ease.InQuint);
        yield return Wait.Until(() => !glide.IsAlive);
        // A family already at rank 1 passes nobody, and the climb is skipped.
        if (Controller.RaisePosition && m_content.PassedRows.Count > 0)
        {
            yield return Climb();
            yield return CelebrateRewards();
            m_balloon.SetActive(true);
        }
        yield return Wait.Seconds(m_waitTimeToButtonShow);
        m_okayButton.Node.SetActive(true);
    }

    private IEnumerator Climb()
    {
        m_scroll.Enabled = false;
        yield return Wait.Seconds(m_changePositionDurationTime);
        // Set before the slide starts, so hiding the Board halfway through still saves the rank
        // and gives the rewards. Hiding it earlier leaves both out.
        m_hasClimbed = true;
        m_audioManager.PostEvent(CLIMB_SOUND);
        m_content.BeginClimb();
        // Should last at least as long as the slide in CoolKidsRanking, since EndClimb jumps to
        // the end of whatever remains.
        yield return Wait.Seconds(m_changePositionDurationTime);
        m_content.EndClimb();
        m_scroll.Enabled = true;
    }

    /// <summary>
    /// Only shows the rewards. Plain currencies go first, one explosion at a time, then baskets,
    /// each waiting until its screen is hidden.
    /// </summary>
    private IEnumerator CelebrateRewards()
    {
        foreach (var view in ConqueredRewards.Where(static view => !view.Data.IsGacha))
        {
            Controller.ExplosionCurrencyRankingReward(view);
            view.ObtainedRewardFeedback();
            yield return Wait.Until(() => !m_explosionManager.IsExploding);
        }
        foreach (var view in ConqueredRewards.Where(static view => view.Data.IsGacha))
        {
            // Declared inside the loop, so each basket waits for its own callback.
            var isOpened = false;
            view.ObtainedRewardFeedback();
            Controller.GachaRankingRewardFeedback(view, () => isOpened = true);
            yield return Wait.Until(() => isOpened);
        }
    }
}
