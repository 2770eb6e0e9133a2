/*
 * Plays one round through the businesses of the current stage. WalkRound collects first, so that
 * there are Coins to spend on opening, automating and regulars, and claims goals last, when those
 * deeds have counted towards them. Each deed goes through player.Do, which also answers lessons
 * and screens and may thus change the stage; IsHere is therefore asked again before a business is
 * used.
 */
using Brannock.Engine;
using Brannock.Progression;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.Journey;

/// <summary>The work in the streets: goals, Coins and regulars, in the main game and at the regatta.</summary>
internal sealed class Shopkeeping(Player player)
{
    /// <summary>Fewer new regulars than this share are not worth a tap, unless they fill the bar.</summary>
    private const double LEAST_GROWTH = 0.1;

    /// <summary>The newest first, which pays best.</summary>
    private IGeneratorEntity[] Businesses => [.. player.Stage.generatorEntities.OfType<IGeneratorEntity>().Reverse()];

    public void WalkRound()
    {
        // Reversed once more, so the oldest is collected first. Where is lazy: its conditions are
        // checked for each business only after the deed for the one before.
        foreach (var business in Businesses.Reverse().Where(b => IsHere(b) && b.generatorStateType == GeneratorStateType.WaitToCollect))
            player.Do("collect", PanelOf(business).CollectButton.Node);
        foreach (var business in Businesses.Where(IsHere)) OpenAndAutomate(business);
        foreach (var business in Businesses.Where(b => IsHere(b) && b.IsBought())) AddRegulars(business);
        ClaimGoals();
    }

    public string Describe() =>
        string.Join(' ', player.Stage.activeGoals.OfType<IGoal>().Select(static g => $"{g.staticDataId} {g.normalizedProgress:0%}"));

    /// <summary>A lesson may lead to the regatta in the middle of a round.</summary>
    private bool IsHere(IGeneratorEntity business) => player.Stage.generatorEntities.Contains(business);

    private void ClaimGoals()
    {
        var items = player.House.Get<UIGoalPanel>().GoalItems;
        // Searches again after each claim, as the items may show other goals by then. A claim that
        // can't be tapped ends the loop.
        while (items.FirstOrDefault(static item => item.Goal?.canClaim == true) is { } done)
            if (!player.Do($"claim {done.GoalId}", done.ClaimButton.Node)) return;
    }

    private void OpenAndAutomate(IGeneratorEntity business)
    {
        var panel = PanelOf(business);
        if (!business.IsBought() && business.CanBuy()) player.Do($"open {business.staticDataId}", panel.BuyMultiColorButton.Node);
        var balloon = panel.GeneratorAutomate.AutomateButton.Node;
        // The second button exists only on the screen that the balloon opens, so it is passed as a
        // function.
        if (IsHere(business) && player.HasLearnt("lesson_automate") && business.CanAutomate())
            player.Do($"automate {business.staticDataId}", () => player.Finger.Tap(balloon) && player.Finger.Tap(AutomateButton));
    }

    private void AddRegulars(IGeneratorEntity business)
    {
        while (IsHere(business) && IsWorthATap(business))
        {
            var before = business.generatorEntitySavedData.generatorUnit;
            player.Do("add regulars", PanelOf(business).AddUnitsButton.Node);
            // An unchanged number means that the tap had no effect, and the loop would repeat it
            // without end.
            if (business.generatorEntitySavedData.generatorUnit == before) return;
        }
    }

    private bool IsWorthATap(IGeneratorEntity business)
    {
        var units = business.generatorEntitySavedData.generatorUnit;
        var nextBar = business.generatorUnitTargetSequence.generatorUnitTargets.FirstOrDefault(bar => bar.generatorUnitAmount > units);
        // Without a further bar the subtraction gives null, and so no upper limit.
        var missing = nextBar?.generatorUnitAmount - units ?? int.MaxValue;
        // Asks for a tenth of the present regulars, at least 1 and at most what the bar lacks.
        // With 40 and a bar at 50 that is 4; with 48 it is 2, which fills the bar; with 5 the
        // tenth rounds down to 0 and becomes 1.
        return business.CanIncrementGeneratorUnit(Math.Clamp((int)(units * LEAST_GROWTH), 1, Math.Max(1, missing)));
    }

    private Node? AutomateButton() => (player.Screen as UIAutomateGeneratorScreen)?.AutomateButton.Node;

    private UIGeneratorPanel PanelOf(IGeneratorEntity business) =>
        player.House.Get<GeneratorPanelManager>().UIGeneratorPanels[business.generatorData.id];
}
