/*
 * Lists what the gallery can show of goals, the stage change and the chapter title, followed by
 * the Almanac, CoolKids, trade and memento pages. Most entries open a screen straight from the
 * services, while ShowGoal first gathers the data that its screen needs. The list is built once,
 * and copies the four other lists at that moment.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>This feature's pages of the gallery.</summary>
public static class ProgressionPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GamePage.Of(new("Tickle", TicklePage.Build)),
        new("Goal", Show: ShowGoal),
        new("Cloud ahead", "stage_003", static services => services.Screen<BossFightConfirmationScreen>().Show()),
        new("After the tickling", "stage_003", static services => services.Screen<AscensionBonusScreen>().Show()),
        new("Sunbeams", Show: static services => services.Screen<AscencionCurrencyInfoScreen>().Show()),
        new("Chapter title", Show: static services => services.Screen<SeasonOpeningScreen>().Show(new(null))),
        .. TechTreePages.All,
        .. CoolKidsPages.All,
        .. TradePages.All,
        .. MementoPages.All,
    ];

    private static void ShowGoal(ILifetimeScope services)
    {
        // Needs an active goal in the latest stage: the first one is taken, without a check.
        var goal = services.Resolve<IContent>().latestStage.activeGoals[0]!;
        var reward = services.Resolve<IRewardManager>().GetReward(goal.goalData.rewardId)!;
        services.Screen<GoalInfoScreen>().Show(services.Resolve<GoalInfoScreenController.Factory>().Create(new(goal, reward)));
    }
}
