/*
 * Fills one line about a modifier with its icon, its amount now and its amount one level higher.
 * Create builds the line from a layout and fills it at once, and SetGeneratorInfo can fill it
 * again for another level. RevealNextValue is a separate effect that changes no text, so the line
 * should be filled before it.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>What a modifier does now, and after the next upgrade.</summary>
public sealed class GeneratorBonusItem : Component
{
    /// <summary>Of a card that doesn't help yet.</summary>
    public const int NO_LEVEL = -1;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private CollectorPictures m_collectorPictures = null!;

    private Picture m_modifierIcon = null!;
    private Label m_modifierCurrentValue = null!;
    private Label m_modifierNextValue = null!;
    private Node? m_nextContainer = null;
    private Picture? m_arrow = null;

    public void SetGeneratorInfo(IModifierData? modifierData, int modifierLevel, bool showValueInPercentage = false)
    {
        if (modifierData is null) return;
        SetCurrencyIcon(modifierData.modifierCategoryId);
        // Without a level the amount is 1, a factor that changes nothing. The next level is then
        // -1 + 1 = 0, so the line leads from 1 to GetAmount(0).
        var now = modifierLevel == NO_LEVEL ? 1 : modifierData.GetAmount(modifierLevel);
        var next = modifierData.GetAmount(modifierLevel + 1);
        m_modifierCurrentValue.Text = Displayable(now, showValueInPercentage);
        m_modifierNextValue.Text = Displayable(next, showValueInPercentage);
        // Equal amounts leave no step to show, so the container is hidden.
        m_nextContainer?.SetActive(now != next);
    }

    /// <summary>Hides the arrow and the next value, and fades them in one after the other.</summary>
    public void RevealNextValue(float delay, float duration, Ease ease)
    {
        Graphic[] parts = m_arrow is null ? [m_modifierNextValue] : [m_arrow, m_modifierNextValue];
        foreach (var (place, part) in parts.Index())
        {
            var group = part.Node.GetOrAdd<CanvasGroup>();
            // A fade left from an earlier reveal would work against the new one.
            Loop.Use<Tweens>().Kill(group);
            group.Alpha = 0;
            // A part starts when the one before it has ended. With delay 0.5 and duration 0.25 the
            // arrow starts at 0.5 and the value at 0.75; without an arrow the value has place 0
            // and starts at 0.5.
            Tween.Fade(group, 1, duration).With(ease).After(delay + place * duration);
        }
    }

    public void SetCurrencyIcon(ICollectorEntity collectorEntity) =>
        m_modifierIcon.Sprite = m_collectorPictures.GetCollectorModifierIcon(collectorEntity);

    public void SetCurrencyIcon(string resource) => m_modifierIcon.Sprite = m_assetService.GetModifierCategoryIcon(resource);

    /// <summary>
    /// The percentage is the gain over 1: a value of 1.25 gives (1.25 - 1) * 100 = 25, while the
    /// other form keeps the factor itself.
    /// </summary>
    private static string Displayable(double value, bool inPercentage) => inPercentage
        ? $"+{Math.Round((value - 1) * 100, 2).ToDisplayableString(roundValue: true)}%"
        : $"x{value.ToDisplayableString(roundValue: true)}";

    public sealed class Factory(Instantiator instantiator)
    {
        public GeneratorBonusItem Create(Node parent, IModifierData modifierData, int level)
        {
            var line = instantiator.CreateLayout<GeneratorBonusItem>("parts/BonusLine", parent);
            line.SetGeneratorInfo(modifierData, level);
            return line;
        }
    }
}
