/*
 * Show fills the labels from a business of the current stage, or marks it as not available when it
 * gets null. Payout, cycle length and next target come from the extension methods in UnitTargets,
 * which also cover a business that is not bought yet. NextTarget then builds the line about the
 * missing units and adds the multiplier from NextMultiplier when there is a further one.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>What a business earns, whether by itself, and what its next target brings.</summary>
public sealed class GeneratorAttributes : Component
{
    private const string AUTOMATED_KEY = "screen.upgrade_generator.automated";
    private const string GENERATOR_NOT_AUTOMATED_KEY = "screen.upgrade_generator.not_automated";
    private const string GENERATOR_POP_PER_SECOND_KEY = "screen.upgrade_generator.pop_per_second";
    private const string NEXT_PAYOUT_KEY = "screen.upgrade_generator.next_payout";
    private const string MAX_LEVEL_KEY = "screen.upgrade_generator.max_level";
    private const string NEXT_TARGET_KEY = "screen.upgrade_generator.friends", LAST_UNIT_KEY = "screen.upgrade_generator.friend";
    private const string NOT_AVAILABLE_KEY = "upgradeablecurrency.not_available";

    private Label m_currentPopularity = null!;
    private Label m_currentTime = null!;
    private Node m_currentSeasonAttributesContainer = null!;
    private Node m_otherSeasonText = null!;
    private Picture m_automatedIcon = null!;
    private Label m_automatedText = null!;
    private Label m_popPerSecondTitle = null!;
    private Label m_popPerSecondText = null!;
    private RemainingTime m_remainingTime = null!;
    private Label m_nextMilestone = null!;
    /// <summary>Of the next target's multiplier.</summary>
    private string m_multiplierFormat = "{0} {1}";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IModifierManager m_modifierManager = null!;

    /// <param name="generator">None where the business doesn't stand in this stage.</param>
    public void Show(IGeneratorEntity? generator)
    {
        m_currentSeasonAttributesContainer.SetActive(generator is not null);
        m_otherSeasonText.SetActive(generator is null);
        m_currentPopularity.Text = generator?.PayoutWhenOpen(m_modifierManager).ToDisplayableString() ?? m_i18N.Get(NOT_AVAILABLE_KEY);
        m_currentTime.Text = generator?.DisplayableDuration() ?? m_i18N.Get(NOT_AVAILABLE_KEY);
        // Everything below reads the entity. Without one, the remaining labels keep their former
        // content.
        if (generator is null) return;
        var isAutomated = generator.generatorStateType == GeneratorStateType.AutoCollect;
        m_automatedIcon.Look = isAutomated ? Look.Normal : Look.Grey;
        m_automatedText.Text = m_i18N.Get(isAutomated ? AUTOMATED_KEY : GENERATOR_NOT_AUTOMATED_KEY);
        m_popPerSecondTitle.Text = m_i18N.Get(isAutomated ? GENERATOR_POP_PER_SECOND_KEY : NEXT_PAYOUT_KEY);
        // Only a bought business that is collected by hand is passed on; the others give null. The
        // income text is written below for just those others: a rate when automated, a dash when
        // not bought.
        m_remainingTime.Show(isAutomated || !generator.IsBought() ? null : generator);
        // The payout is for a whole cycle and the duration is in milliseconds: 600 in 3000 ms
        // gives 200 a second.
        if (isAutomated)
            m_popPerSecondText.Text = (generator.payout / TimeUtility.MillisecondsToSeconds(generator.duration)).ToDisplayableString();
        else if (!generator.IsBought()) m_popPerSecondText.Text = "-";
        m_nextMilestone.Text = NextTarget(generator);
    }

    private string NextTarget(IGeneratorEntity generator)
    {
        if (generator.NextUnitTarget() is not { } target) return m_i18N.Get(MAX_LEVEL_KEY);
        // Counts the units still missing, not the target itself. With a target of 25 and 24 units
        // this is 1, which picks the singular text.
        var units = target - generator.generatorEntitySavedData.generatorUnit;
        var missing = m_i18N.Get(units == 1 ? LAST_UNIT_KEY : NEXT_TARGET_KEY, $"{units}");
        return NextMultiplier(generator) is { } multiplier
            ? string.Format(null, m_multiplierFormat, missing, $"x{multiplier.ToDisplayableString(skipThousands: true, roundValue: true)}")
            : missing;
    }

    /// <summary>How many times as much the business pays then.</summary>
    private static double? NextMultiplier(IGeneratorEntity generator)
    {
        // The amounts are totals, so the gain of the next step is a quotient. For amounts 2 and 6,
        // index -1 (nothing reached) gives 2, index 0 gives 6 / 2 = 3, and index 1 gives null as
        // no step is left. The length is checked first, so an empty array gives null too. Only the
        // first modifier is read, and it must exist.
        var (amounts, now) = (generator.modifierDataCollection.modifierDatas[0].amounts, generator.modifierDataIndex);
        return now + 1 >= amounts.Length ? null : now < 0 ? amounts[0] : amounts[now + 1] / amounts[now];
    }
}
