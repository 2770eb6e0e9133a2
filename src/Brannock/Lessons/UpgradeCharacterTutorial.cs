/*
 * Takes the player from the character list to one obtained character and has its card upgraded at
 * no charge. The free mode lives on the shared upgrade screen: Steps switches it on shortly before
 * that screen is opened, and OnStopped switches it off again.
 */
using Brannock.Cards;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Lessons;

public sealed class UpgradeCharacterTutorialData : TutorialData<UpgradeCharacterTutorial>;

/// <summary>Upgrades a character's card as a gift. It lets automation be taught first, which the chapter asks for at once.</summary>
public sealed class UpgradeCharacterTutorial : Tutorial
{
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private CardUpgrades m_cardUpgrades = null!;

    public override bool IsDue =>
        HasLearnt<AutomateTutorial>() && Cards.Any(static c => c.obtained) && FindTab(MenuButtonTypes.CHARACTERS) is not null;

    /// <summary>
    /// Any character above level 0 counts, so an upgrade made outside the lesson also fulfils the
    /// deed.
    /// </summary>
    public override bool IsDeedDone => Cards.Any(static c => c.level > 0);

    private IEnumerable<IUpgradeableCurrency> Cards =>
        m_currencyManager.GetAllCurrencies<IUpgradeableCurrency>().Where(static c => c.IsCharacter());
    private UpgradeCharacterScreen Screen => Screens.GetScreen<UpgradeCharacterScreen>();

    public override bool Uses(IUIScreen screen) => screen is InformationScreen or UICharacterListScreen or UpgradeCharacterScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var list = Screens.GetScreen<UICharacterListScreen>();
        yield return ShowPage("postcards", "hud.tab.characters", "lesson.postcards");
        yield return TutorialStep.Tap(() => FindTab(MenuButtonTypes.CHARACTERS), until: () => list.IsShown);
        // The iterator gets here only when the step after the list tap is asked for, so the items
        // are not searched while the list is still to be opened.
        var entry = list.Node.GetAllInChildren<UpgradeableCharacterItem>().Find(static i => i.UpgradeableCurrency.obtained);
        // A free upgrade still takes its copies
        if (entry is not null) m_cardUpgrades.GiveMissingCopies(entry.UpgradeableCurrency);
        Screen.SetFree();
        yield return TutorialStep.Tap(() => entry?.Node, until: () => Screen.IsShown);
        yield return TutorialStep.Tap(() => Screen.UpgradeButton.Node, until: () => IsDeedDone) with { Dims = false };
    }

    /// <summary>
    /// Counterpart of SetFree() in Steps; without it the screen would stay free after the lesson.
    /// </summary>
    public override void OnStopped() => Screen.SetFree(false);
}
