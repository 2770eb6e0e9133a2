/*
 * Builds the small game world that the story tests share and gives them short steps to run it. The
 * constructor defines the content, then connects a story provider and a manager to the town's
 * events and container. Tests usually call Deliver and then Open, so the stories are present as
 * the stage starts; calling Deliver after Open shows stories arriving in a running stage. PlayAll
 * then empties the queue as a player would.
 */
using Tivra.PlotPoint;
using Tivra.Tests.Progression;

namespace Tivra.Tests.Story;

/// <summary>A town with a castle that costs 100 gold and 50 to automate, one goal, one milestone, and scenes that wait for their moments.</summary>
internal sealed class StoryTown
{
    public const string CONTENT = "fair", STAGE = "first", SCENE = "scene", MOMENT = "moment";

    /// <summary>
    /// With an earlier town given, the new one continues from it, as after a restart.
    /// </summary>
    public StoryTown(StoryTown? earlier = null)
    {
        town = new Town(earlier?.town);
        town.AddGenerator("castle", 10, costToBuy: 100, costToAutomate: 50);
        // Both goals share one slot, so "next goal" is offered only once "goal" has been claimed.
        town.Define<IGoalData>(new CollectCurrencyTypeGoalData("goal", "", "gems", 10), new CollectCurrencyTypeGoalData("next goal", "", "gems", 10))
            .Define<IMilestoneData>(new MilestoneData("milestone", "gems", 50, ""))
            .Define<IEventSettingsData>(new EventSettingsData("settings", CONTENT, CONTENT, [new("milestone", "")], 3600))
            .Define(new EventContentData(CONTENT, [STAGE, "second"], [], [], ["milestone"]))
            .Define<StageData>(
                A.StageData().WithId(STAGE).WithGeneratorEntityIds("forge", "castle").WithGoalDataSequence(1, new GoalDataSequence(["goal", "next goal"])),
                A.StageData().WithId("second"));
        town.Resolve<IEventPools>().AddPlotPointEvents();
        stories = new PlotPointDataProvider(town.events);
        // Must be bound before the manager is made, since the manager receives only the container.
        town.dependencyContainer.Bind<IPlotPointDataProvider>(stories);
        manager = new PlotPointManager(town.dependencyContainer);
        manager.Load();
    }

    public Town town { get; }
    public PlotPointDataProvider stories { get; }
    public PlotPointManager manager { get; }
    /// <summary>
    /// Null until the first Deliver, and replaced by each later one, so a test that needs an
    /// earlier collection or record has to keep it.
    /// </summary>
    public PlotPointSequenceCollectionData collection { get; private set; } = null!;

    /// <summary>Delivers the stage's stories; the ids of scenes in the collection need not exist.</summary>
    public StoryTown Deliver(IPlotPointActivationConditionData moment, params string[] sceneIds)
    {
        collection = new("stories of the first stage", STAGE, [.. sceneIds.Select(id => new PlotPointActivatorData(MOMENT, id))]);
        stories.AddData<IPlotPointSequenceCollectionData>(collection);
        stories.AddData(moment);
        stories.AddData<IPlotPointSequenceData>(new PlotPointSequenceData(SCENE, "frame"));
        // Sent last, so that whoever reacts finds the collection, its condition and its scene
        // already in place.
        stories.SendDataAddedEvent();
        return this;
    }

    public StoryTown Open()
    {
        town.Open(CONTENT);
        return this;
    }

    /// <summary>Plays whatever waits, to the end.</summary>
    public string[] PlayAll()
    {
        var played = new List<string>();
        while (manager.GetNextSequence() is { } next)
        {
            played.Add(next.id);
            // The start event takes the scene out of the queue; without it this loop would not
            // end. The end event then records it as completed.
            town.Send<PlotPointSequenceStartedEvent>(started => started.sequenceData = next);
            town.Send<PlotPointSequenceEndedEvent>(ended => ended.sequenceData = next);
        }
        return [.. played];
    }
}
