/*
 * Queues the multiplier pops of one generator and plays them in turn. The entry at the head of the
 * queue is the one being played; it stays there until the clip calls FinishUnitTargetAnimation,
 * which removes it and starts the next. EnqueueAnimation therefore starts a pop only when its
 * entry is alone in the queue. The panel clears the queue when it is disabled.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Pops up with "x2" when a business passes a target. One pop after the other.</summary>
public sealed class UIGeneratorPanelMultiplierAnimation : Component
{
    private const string UNIT_TARGET_CLIP = "panel/unit_target";

    private Label m_generatorMultiplyText = null!;
    private Picture m_generatorMultiplyIcon = null!;
    private Particles m_particleSystem = null!;
    private UIGeneratorPanelIcon m_generatorPanelIcon = null!;
    private ClipPlayer m_animator = null!;
    private string m_bonusSound = "";

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private FeedbackManager m_feedbackManager = null!;

    private readonly Queue<(string CategoryId, double Factor)> m_unitTargetAnimations = [];

    public void Init(IGeneratorEntity generator) =>
        UntilDestroyed(m_eventManager.Listen<GeneratorUnitTargetHitEvent>(OnGeneratorUnitTargetHit, generator));

    public void EnqueueAnimation(string modifierCategoryId, double factor)
    {
        // The entry is added before the count is tested, so a count of 1 means that nothing is
        // playing and 2 or more means the clip's end will get to it.
        m_unitTargetAnimations.Enqueue((modifierCategoryId, factor));
        if (m_unitTargetAnimations.Count == 1) BeginUnitTargetAnimation();
    }

    public void ClearAnimationQueue() => m_unitTargetAnimations.Clear();

    /// <summary>The amounts are totals: what is shown is the step that the last target made.</summary>
    private void OnGeneratorUnitTargetHit(GeneratorUnitTargetHitEvent gameEvent)
    {
        // Only the first record is used; an empty list ends here.
        if (gameEvent.modifier.modifierDataCollection.modifierDatas is not [var record, ..]) return;
        var (amounts, hit) = (record.amounts, gameEvent.newIndex);
        // The index counts from 1, so 0 or an index beyond the amounts has no step to show.
        if (hit < 1 || amounts.Length < hit) return;
        // With totals of 2, 4 and 12, the third target shows 12 / 4 = "x3", while the first shows
        // its total, "x2".
        EnqueueAnimation(record.modifierCategoryId, hit > 1 ? amounts[hit - 1] / amounts[hit - 2] : amounts[0]);
    }

    private void BeginUnitTargetAnimation()
    {
        // Peek leaves the entry in place, which marks the pop as running.
        var (categoryId, factor) = m_unitTargetAnimations.Peek();
        m_audioManager.PostEvent(m_bonusSound);
        m_generatorMultiplyIcon.Sprite = m_assetService.GetModifierCategoryIcon(categoryId);
        m_generatorMultiplyText.Text = "x" + factor.ToDisplayableString(skipThousands: true, roundValue: true);
        Node.SetActive(true);
        m_animator.Speed = m_feedbackManager.GetSpeedMultiplier();
        m_animator.Play(UNIT_TARGET_CLIP);
        m_particleSystem.Play();
    }

    // Called by the clip
    private void AppearingMultiplyerAnimation() => m_generatorPanelIcon.UpdatePayout();

    // Called by the clip at its end
    private void FinishUnitTargetAnimation()
    {
        Node.SetActive(false);
        // The queue may have been cleared while the clip was playing, and Dequeue would throw on
        // an empty one.
        m_unitTargetAnimations.TryDequeue(out _);
        if (m_unitTargetAnimations.Count > 0) BeginUnitTargetAnimation();
    }
}
