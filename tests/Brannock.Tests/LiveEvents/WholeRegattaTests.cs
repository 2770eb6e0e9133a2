/*
 * Plays two editions of the regatta in one house: sail out, finish three laps, go home, let the
 * event end and collect the prize. FinishGoals hands over the means and claims each goal. IsAtRest
 * is both question and player: RunUntil asks it again and again, and each time it answers what is
 * on the screen. Pearls, stage and save files are checked after each edition, and the second
 * starts from what the first has left.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.Analytics;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.LiveEvents;

public sealed class WholeRegattaTests : IDisposable
{
    private readonly GameHouse _house = new() { Stage = "stage_003" };

    /// <summary>
    /// Looked up at each use, because the stage changes with every lap and journey.
    /// </summary>
    private IStage Stage => _house.Get<IContent>().currentStage!;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void Two_regattas_are_played_past_both_clouds_and_leave_the_town_where_it_was()
    {
        _house.Start().Run(1);
        foreach (var edition in (int[])[LocalEditions.STARTER_EVENT_ID, Sailor.EDITION])
        {
            _house.EndCelebrations();
            Assert.Equal(edition, _house.Balloon()!.EventId);
            _house.Sail();
            foreach (var (index, name) in ((string[])["quay", "bay", "island"]).Index())
            {
                _house.RunUntil(IsAtRest);
                Assert.Equal($"{Sailor.REGATTA}_{name}", Stage.staticDataId);
                Assert.Equal($"Lap {index + 1}", _house.TextOf("GoalPanel//SessionText"));
                Assert.All(Stage.generatorEntities, static business => Assert.False(business!.IsBought()));
                FinishGoals();
                // The island is the last lap, so there is nothing to ascend to.
                if (name == "island") break;
                _house.Host.Tap("AscendButton");
                // Rest alone would not do, as the old lap may still look at rest right after the
                // tap. After the quay, index 0, the stage index has to reach 1.
                _house.RunUntil(() => IsAtRest() && _house.Get<IContent>().currentStageIndex > index);
            }
            Assert.Equal("Every goal done! Lanterns still count.", _house.TextOf("NoGoalsRemainingText"));
            Assert.Equal("Prizes: 8 of 8", _house.TextOf("MilestoneText"));
            _house.GoHome();
            // Taken at home but before the prize, so that Pearls earned during the laps stay out
            // of the sum.
            var pearls = _house.Amount(TivraExtensions.HARD_CURRENCY_ID);
            // The starter edition uses up 8 hours. Edition 83 had 14 left, so 14 - 8 = 6 more
            // bring it to its end.
            _house.PassHours(edition == Sailor.EDITION ? Sailor.HOURS_LEFT - 8 : 8);
            _house.EndCelebrations();
            _house.OpenBalloon();
            _house.EndStories();
            _house.Run(1);
            _house.Press("GenericButton");
            _house.RunUntil(IsAtRest);
            _house.Run(2);

            // Both editions pay 35 Pearls at the end and edition 83 another 100, which makes 135.
            Assert.Equal(pearls + 35 + (edition == Sailor.EDITION ? 100 : 0), _house.Amount(TivraExtensions.HARD_CURRENCY_ID));
            Assert.Equal("stage_003", Stage.staticDataId);
            Assert.Empty(_house.EditionFiles(edition));
        }
        // A lap is no chapter
        Assert.DoesNotContain(
            JournalLine.Read(_house.Get<AnalyticsJournal>(), "Firebase"), static line => line.Names.Contains("highest_stage_completed"));
    }

    private void FinishGoals()
    {
        _house.Earn(Sailor.LANTERNS, 1e14);
        foreach (var business in Stage.generatorEntities.OfType<IGeneratorEntity>())
        {
            business.Buy();
            business.IncrementGeneratorUnit(55);
            _house.Earn(business.GetUpgradeableCurrencyId()!, 1);
            business.Automate();
        }
        var panel = _house.Get<UIGoalPanel>();
        // Claims at most one goal a pass, and only at rest, since a claim can bring up screens
        // that must be answered before the next. Items without a goal are passed over.
        _house.RunUntil(() =>
        {
            if (!IsAtRest()) return false;
            panel.GoalItems.FirstOrDefault(static item => item.Goal?.canClaim == true)?.ClaimButton.Click();
            return panel.CompletedGoals >= panel.TotalGoals;
        });
        // Lets whatever the last claim sets off appear, or the wait for rest could end too early.
        _house.Run(1);
        _house.RunUntil(IsAtRest);
    }

    /// <summary>Answers whatever is on the screen as a player would. True when there is only the town.</summary>
    private bool IsAtRest()
    {
        // Nothing is tapped while scenes change or the loading screen is up.
        if (_house.Scene != SceneNames.GAME || _house.Get<LoadingScreen>().Node.ActiveSelf) return false;
        var (story, screen) = (_house.Get<PPMain>().Controller, _house.Get<ScreenManager>().GetLastScreen());
        // A case that answers something returns false, so rest takes at least one more pass. A
        // screen without a case stays open and keeps the result false: a new kind of screen needs
        // a case here.
        switch (screen)
        {
            case BossFightConfirmationScreen invitation: invitation.DoItButton.Click(); break;
            case SeasonOpeningScreen title: title.ContinueButton.Click(); break;
            case InformationScreen page: page.ContinueButton.Click(); break;
            case UIGachaScreen: _house.Host.Tap(_house.Shows("TotalPanel") ? "TotalPanel/CollectButton" : "TapArea"); break;
            case AscensionBonusScreen when _house.Shows("ConfirmButton"): _house.Host.Tap("ConfirmButton"); break;
            case null when _house.Get<BossFightManager>().MinigameController is { IsPlaying: true }: _house.Host.Tap("Cloud"); break;
            case null when story.isPlaying && _house.Shows("ContinueButton"): _house.Host.Tap("ContinueButton"); break;
            // SkipCelebration stands first so that it is called even while a screen is open.
            default: return _house.Game.Loop.SkipCelebration() && screen is null && !story.isPlaying;
        }
        return false;
    }
}
