/*
 * Shows the unit count with its next target, such as "13/25", and a slider for the share reached.
 * SetGenerator comes first, then UpdateSlider after each change; it stops the running tweens and
 * glides on from what is on show.
 */
using System.Globalization;
using Tivra;

namespace Brannock.World;

/// <summary>The units of a business on their way to the next target.</summary>
public sealed class UIGeneratorPanelUnitsSlider : Component
{
    private const float GLIDE_TIME = 0.33f;

    private Slider m_generatorUnitsTargetSlider = null!;
    private Label m_generatorUnitsText = null!;
    private Node m_backgroundMax = null!;

    private IGeneratorEntity? m_generator;
    /// <summary>
    /// The number now on show, not the last target of the tween; it follows the count, so an
    /// interrupted glide goes on from there.
    /// </summary>
    private int m_oldGeneratorUnits;
    private string m_goal = "";

    public void SetGenerator(IGeneratorEntity generator)
    {
        m_generator = generator;
        m_oldGeneratorUnits = generator.generatorEntitySavedData.generatorUnit;
    }

    public void UpdateSlider()
    {
        if (m_generator is not { } generator) return;
        var (units, target) = (generator.generatorEntitySavedData.generatorUnit, generator.NextUnitTarget());
        m_backgroundMax.SetActive(target is null);
        // Both tweens are tied to this component, so one call ends the slider's glide and the
        // text's count.
        Loop.Use<Tweens>().Kill(this);
        m_goal = target is null ? "" : string.Create(CultureInfo.CurrentCulture, $"/{target}");
        AnimateUnitsText(units);
        if (target is null)
        {
            // With no target left the bar is simply full, and the text has only the units.
            m_generatorUnitsTargetSlider.Value = 1;
            return;
        }
        var share = generator.ShareOfUnitTarget(units);
        if (share != m_generatorUnitsTargetSlider.Value)
            Tween.Float(() => m_generatorUnitsTargetSlider.Value, value => m_generatorUnitsTargetSlider.Value = value, share, GLIDE_TIME)
                .For(this);
    }

    private void AnimateUnitsText(int endValue)
    {
        // Written even if the units are unchanged, because the goal behind the slash may be new.
        ShowUnits(m_oldGeneratorUnits);
        if (endValue == m_oldGeneratorUnits) return;
        Tween.Float(() => m_oldGeneratorUnits, value =>
        {
            // Tween values are fractions; from 10 to 13 the text is written only as the rounded
            // value reaches 11, 12 and 13.
            if ((int)MathF.Round(value) != m_oldGeneratorUnits) ShowUnits((int)MathF.Round(value));
        }, endValue, GLIDE_TIME).With(Ease.Linear).For(this);
    }

    private void ShowUnits(int units)
    {
        m_oldGeneratorUnits = units;
        m_generatorUnitsText.Text = string.Create(CultureInfo.CurrentCulture, $"{units}{m_goal}");
    }
}
