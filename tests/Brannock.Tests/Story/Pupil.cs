using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Story;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Story;

/// <summary>A player who does what the hand of the lessons says.</summary>
internal static class Pupil
{
    /// <summary>The id of the lesson that runs, led or soft.</summary>
    public static string? Lesson(this GameHouse house) => house.Get<TutorialRunner>().Current?.staticDataId;

    public static void WaitForLesson(this GameHouse house, string id) => house.RunUntil(() => house.Lesson() == id, limit: 10);

    /// <summary>What the hand points at, once it can be tapped.</summary>
    public static Node WaitForHand(this GameHouse house)
    {
        var pointer = house.Get<TutorialPointer>();
        house.RunUntil(() => pointer.Target is not null, limit: 10);
        house.Run(0.5f);
        return pointer.Target!;
    }

    /// <summary>Taps what the hand points at until the lesson has ended; the names of what it was.</summary>
    public static List<string> FollowLesson(this GameHouse house, string id, int mostTaps = int.MaxValue)
    {
        house.WaitForLesson(id);
        var tapped = new List<string>();
        while (house.Lesson() == id && tapped.Count < mostTaps)
        {
            var target = house.WaitForHand();
            tapped.Add(target.Name);
            Assert.True(tapped.Count < 20, $"{id} does not end: {string.Join(' ', tapped)}");
            house.Host.Tap(target);
            house.Run(0.5f);
        }
        return tapped;
    }

    /// <summary>Lets the minutes between two led lessons pass, in long frames.</summary>
    public static void WaitOutPause(this GameHouse house)
    {
        var step = house.Host.Step;
        house.Host.Step = 0.25f;
        house.Run(TutorialRunner.SECONDS_BETWEEN_LED_TUTORIALS);
        house.Host.Step = step;
    }

    /// <summary>Marks all other lessons as taught, in a game that was started without lessons, and starts it again with them.</summary>
    public static void RestartWithLessons(this GameHouse house, params string[] untaught)
    {
        var lessons = house.Get<ILoaderService>().LoadAllEntitiesOfType<ITutorial, ITutorialData>();
        foreach (var lesson in lessons.Where(l => !untaught.Contains(l.staticDataId))) lesson.TutorialSavedData.Complete();
        if (!untaught.Contains(StarterEventTutorial.ID)) house.Get<Instantiator>().Create<StarterEventTutorial>().Complete();
        house.Quit();
        house.HasLessons = true;
        house.Start();
    }

    public static void Give(this GameHouse house, string currencyId, double amount) =>
        house.Get<ICurrencyManager>().AddCurrencyAmount(currencyId, amount);

    /// <summary>It can be claimed then.</summary>
    public static void Reach(this GameHouse house, IGoal goal)
    {
        var events = house.Get<IEventManager>();
        var progress = events.Get<SetGoalProgressPlayerEvent>();
        progress.Initialize(goal, goal.targetProgression);
        events.Dispatch(progress, goal);
    }

    public static IGeneratorEntity BuyBusiness(this GameHouse house, int place = 0)
    {
        var business = house.Get<IContent>().currentStage!.generatorEntities[place]!;
        house.Give(TivraExtensions.IDLE_CURRENCY_ID, business.costToBuy);
        business.Buy();
        house.Give(business.GetUpgradeableCurrencyId()!, 0);
        house.RunUntil(house.Game.Loop.SkipCelebration);
        return business;
    }
}
