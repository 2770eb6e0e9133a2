/*
 * Turns purchases and upgrades into queued celebrations for one business. Init registers the
 * controller with the moment manager and listens for both events, while CurrencyObtained is called
 * from outside. Each path picks the modifiers that concern this business, works out how much they
 * grew and enqueues a trigger with this controller. The other half of the class plays the moment
 * when its turn comes.
 */
using System.Collections;
using Brannock.App;
using Brannock.Cards;
using Tivra;

namespace Brannock.World;

/// <summary>Notices what its business has to celebrate, and queues a moment for it.</summary>
public sealed partial class GeneratorHeroMomentAnimationController : Component
{
    public const string UNLOCK_GENERATOR_HERO_MOMENT_TRIGGER = "play_unlock_generator_hero_moment";
    public const string GENERATOR_HERO_MOMENT_TRIGGER = "play_upgrade_generator_hero_moment";
    public const string CHARACTER_GENERATOR_HERO_MOMENT_TRIGGER = "play_upgrade_character_generator_hero_moment";

    private GeneratorPanel m_generatorPanel = null!;
    private GeneratorView m_generatorView = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private GeneratorHeroMomentManager m_heroMomentManager = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private UpgradeCurrencyPlotPointManager m_upgradeCurrencyPlotPointManager = null!;

    /// <summary>
    /// Must be set through Init before a moment plays, since the steps use its buttons and
    /// multiplier animation.
    /// </summary>
    private UIGeneratorPanel? m_uiGeneratorPanel;

    public bool IsActiveInStage => m_generatorPanel.Entity is not null;

    /// <summary>
    /// Returns the growth over the previous step, not the total. Amounts 2, 6, 12 give 6 / 2 = 3 at
    /// index 1. Index 0, or a previous amount of zero or less, gives the amount itself.
    /// </summary>
    public static double GetModifierMultiplier(IModifierData modifier, int index)
    {
        var amounts = modifier.amounts;
        if (index < 0 || index >= amounts.Length)
        {
            Log.Error($"[{nameof(GeneratorHeroMomentAnimationController)}][{nameof(GetModifierMultiplier)}] "
                + $"Invalid index:{index} Valid length was:{amounts.Length}.");
            // Falls back to the nearest valid entry after logging: index 5 of three amounts
            // becomes 2. There must be at least one amount.
            index = Math.Clamp(index, 0, amounts.Length - 1);
        }
        return index > 0 && amounts[index - 1] > 0 ? amounts[index] / amounts[index - 1] : amounts[index];
    }

    public void Init(UIGeneratorPanel uiGeneratorPanel)
    {
        m_uiGeneratorPanel = uiGeneratorPanel;
        m_heroMomentManager.HeroMomentControllers.Add(this);
        UntilDestroyed(m_eventManager.Listen<BuyGeneratorPlayerEvent>(OnGeneratorBought));
        UntilDestroyed(m_eventManager.Listen<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency));
    }

    public void CurrencyObtained(CurrencyObtainedEvent obtained)
    {
        // Only the first matching modifier is celebrated, so a new character brings at most one
        // moment here. It is forced because a first amount need not exceed 1.
        if (obtained.currency is IUpgradeableCurrency card && card.IsCharacter() && ModifiersOf(card) is [var first, ..])
            ShowHeroMoment(GENERATOR_HERO_MOMENT_TRIGGER, card, first, forceShow: true);
    }

    public void ShowHeroMoments(string trigger, IUpgradeableCurrency card, IModifierData[] modifiers, bool forceShow)
    {
        // One call per modifier; an empty array queues no moment and plays no plot point.
        foreach (var modifier in modifiers) ShowHeroMoment(trigger, card, modifier, forceShow);
    }

    /// <param name="forceShow">Also when the modifier has not grown.</param>
    public void ShowHeroMoment(string trigger, IUpgradeableCurrency card, IModifierData modifier, bool forceShow)
    {
        var multiplier = GetModifierMultiplier(modifier, card.modifierDataIndex);
        if (multiplier > 1 || forceShow)
        {
            var characterId = m_loaderService.FindCharacter(card.staticDataId)?.characterData.GetActiveUpgradeableCurrencyId();
            // A multiplier that is not above 1 is sent as 0, and the bonus step then shows no
            // number. The character id is null when the card belongs to no character found.
            m_heroMomentManager.Enqueue(trigger, modifier.modifierCategoryId, multiplier > 1 ? multiplier : 0, this, characterId);
        }
        // Runs even when no moment was queued, since the story does not depend on growth.
        m_upgradeCurrencyPlotPointManager.PlayPlotPoint(card);
    }

    /// <summary>
    /// Outside the stage GeneratorId is null, so the empty result also keeps modifiers without a
    /// target from matching.
    /// </summary>
    private IModifierData[] ModifiersOf(IUpgradeableCurrency card) => IsActiveInStage
        ? Array.FindAll(card.modifierDataCollection.modifierDatas, m => m.modifiableId == m_generatorPanel.GeneratorId)
        : [];

    private void OnGeneratorBought(BuyGeneratorPlayerEvent bought)
    {
        var key = $"unlock_{m_generatorPanel.GeneratorId}";
        // Every controller hears every purchase, so others are filtered out by entity. The stored
        // key limits the unlock moment to once per business id.
        if (bought.generatorEntity != m_generatorPanel.Entity || m_prefsManager.Has(key)) return;
        m_prefsManager.Set(key, true);
        m_heroMomentManager.Enqueue(UNLOCK_GENERATOR_HERO_MOMENT_TRIGGER, "", 0, this, null);
    }

    private void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent upgrade)
    {
        var card = upgrade.upgradeableCurrency;
        var trigger = card.IsCharacter() ? CHARACTER_GENERATOR_HERO_MOMENT_TRIGGER : GENERATOR_HERO_MOMENT_TRIGGER;
        // Not forced, so an upgrade that leaves the multiplier at 1 or below queues nothing.
        ShowHeroMoments(trigger, card, ModifiersOf(card), forceShow: false);
        // A moment reveals the new look itself; without one the look changes as soon as nothing else is shown
        if (card == m_generatorPanel.UpgradeableCurrency) Run(WaitAndUpdateRenderer());
    }

    private IEnumerator WaitAndUpdateRenderer()
    {
        while (m_feedbackManager.IsPlaying) yield return null;
        // If a moment has already revealed the new art, the layout matches and this call changes
        // nothing.
        m_generatorView.UpdateRenderer(checkState: false);
    }
}
