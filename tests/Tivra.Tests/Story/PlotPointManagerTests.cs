/*
 * Follows scenes through the manager's queue and through the saved record of those already
 * completed. Each test builds a StoryTown, delivers stories and opens it, then triggers purchases
 * or events and looks at what is queued. Several deliver the same stories again or build a second
 * town from the first, because progress has to outlast both. Buying the forge is the usual
 * trigger.
 */
using Tivra.Fixtures;
using Tivra.PlotPoint;

namespace Tivra.Tests.Story;

public class PlotPointManagerTests
{
    private const string SCENE = StoryTown.SCENE;

    private static BuyGeneratorActivationConditionData ForgeBought => new(StoryTown.MOMENT, TestGame.DataId("forge"));

    [Fact]
    public void WhatWasSeenToItsEndDoesNotComeBackAfterARestart()
    {
        var seen = new StoryTown().Deliver(ForgeBought, SCENE).Open();
        seen.town.Buy("forge");
        seen.PlayAll();
        var again = new StoryTown(seen).Deliver(ForgeBought, SCENE).Open();
        // The scene was played to its end in the earlier town, so a new purchase must not queue
        // it.
        Buy(again);
        Assert.False(again.manager.hasQueuedSequences);

        // Here the scene is queued but never played, so it isn't complete and has to come back in
        // the next town.
        var left = new StoryTown().Deliver(ForgeBought, SCENE).Open();
        left.town.Buy("forge");
        var next = new StoryTown(left).Deliver(ForgeBought, SCENE).Open();
        Buy(next);
        Assert.True(next.manager.hasQueuedSequences);
    }

    [Fact]
    public void StoriesThatArriveTwiceQueueOnceAndForgetNothing()
    {
        var story = new StoryTown().Deliver(ForgeBought, SCENE).Open();
        var record = story.collection.savedData;

        story.stories.SendDataAddedEvent();
        // Brings a new collection object under the same id. It must take over the running record,
        // or completed scenes would be forgotten.
        story.Deliver(ForgeBought, SCENE);
        story.town.Buy("forge");

        Assert.Same(record, story.collection.savedData);
        Assert.Equal([SCENE], story.PlayAll());
        Assert.Equal([SCENE], record!.completedSequenceIds);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void StoriesThatArriveInARunningStageStillNoticeWhatBecomesAffordableAndQueueItOnce(bool isAutomation)
    {
        var castle = TestGame.DataId("castle");
        IPlotPointActivationConditionData affordable = isAutomation
            ? new AutomationAvailableActivationConditionData(StoryTown.MOMENT, castle)
            : new GeneratorAvailableActivationConditionData(StoryTown.MOMENT, castle);
        var story = new StoryTown().Deliver(affordable, SCENE).Open();

        story.stories.SendDataAddedEvent();
        // Enough for either case: the castle costs 100, which leaves 100 for an automation that
        // costs 50.
        story.town.Earn("gold", 200);
        if (isAutomation)
        {
            story.town.Buy("castle");
        }
        Assert.True(story.manager.hasQueuedSequences);
        story.Deliver(affordable, SCENE);
        // Any further gold checks affordability again, and the scene already in the queue must not
        // be joined by a second one.
        story.town.Earn("gold", 1);

        Assert.Equal([SCENE], story.PlayAll());
    }

    [Fact]
    public void AnUnknownSceneIsReportedAndTheRestOfTheStageStarts()
    {
        // The unknown id comes first, so an exception that escaped would keep the valid scene
        // after it from being set up.
        var story = new StoryTown().Deliver(ForgeBought, "nowhere", SCENE).Open();
        story.town.Buy("forge");

        var reported = Assert.IsType<PlotPointDataNotFoundException>(Assert.Single(story.town.log.exceptions));
        Assert.Equal("IPlotPointSequenceData with ID nowhere could not be found", reported.Message);
        Assert.Equal([SCENE], story.PlayAll());
    }

    [Fact]
    public void LeavingTheStageForgetsItsScenesAndLeavingTheContentDoesNot()
    {
        var story = new StoryTown().Deliver(ForgeBought, SCENE).Open();
        var record = story.collection.savedData!;
        story.town.Buy("forge");
        story.PlayAll();
        story.manager.QueueSequence(new PlotPointSequenceData("another"));

        story.town.Send<ClearContentPlayerEvent>(_ => { });
        Assert.False(story.manager.hasQueuedSequences);
        Assert.Null(story.collection.savedData);
        // Delivering the stories again attaches the record once more, with the completed scene
        // still in it.
        story.stories.SendDataAddedEvent();
        Assert.Equal([SCENE], story.collection.savedData!.completedSequenceIds);

        record = story.collection.savedData;
        // Ending the stage is different from clearing the content: the record is emptied, detached
        // and deleted from the serializer too.
        story.town.content.EndAscension(0);
        Assert.Empty(record.completedSequenceIds);
        Assert.Null(story.collection.savedData);
        Assert.False(story.town.Resolve<ISerializer>().Deserialize(record.savedId, ref record));
    }

    [Fact]
    public void TheQueueKeepsDuplicatesAndAStartTakesOne()
    {
        var story = new StoryTown().Open();
        var scene = new PlotPointSequenceData(SCENE);
        story.manager.QueueSequence(scene);
        story.manager.QueueSequence(scene);
        // Two entries wait, and each start removes one, so the same scene is still next after the
        // first start and nothing is after the second.
        story.town.Send<PlotPointSequenceStartedEvent>(started => started.sequenceData = scene);
        Assert.Same(scene, story.manager.GetNextSequence());
        story.town.Send<PlotPointSequenceStartedEvent>(started => started.sequenceData = scene);
        Assert.Null(story.manager.GetNextSequence());
    }

    /// <summary>
    /// Sends the purchase event directly instead of buying, so the condition sees a purchase
    /// whatever state the town took over from an earlier one.
    /// </summary>
    private static void Buy(StoryTown story) => story.town.Send<BuyGeneratorPlayerEvent>(buy => buy.Initialize(story.town.Generator("forge")));
}
