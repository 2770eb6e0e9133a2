/*
 * Opens an old save on content that was changed in twenty places and checks that both towns still
 * pay what was earned. The save is taken over and the clock set to its time, then Change edits the
 * main game and the regatta as JSON trees before the house starts. The test then claims goals in
 * the town, sails, claims there, and lets the regatta run out to collect its prizes. GainedBy
 * measures each payment as a difference of amounts, so the save's own balances don't matter.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Tests.App;
using Brannock.Tests.Content;
using Brannock.Tests.LiveEvents;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>
/// RegattaSave.json holds the data folder, without its cache, that a build left at the regatta which only counted claimed goals and
/// reached prizes. In both towns a goal is claimed and the next one reached; three prizes are. It is never made anew: players have such saves.
/// </summary>
public sealed class NewVersionTests : IDisposable
{
    /// <summary>
    /// Short names for the three amounts that GainedBy compares.
    /// </summary>
    private const string BUTTONS = TivraExtensions.SOFT_CURRENCY_ID, PEARLS = TivraExtensions.HARD_CURRENCY_ID, SPLASH = "character_card_splash";

    /// <summary>What a new version takes out (-), renames (~) and puts a copy of in front (+).</summary>
    private static readonly string[] s_changes =
    [
        "-goal_003_open_snail_derby", "+goal_003_own_025_snail_derby", "+goal_003_automate_3", "~goal_003_trade", "-place_003_balloon_post",
        "+place_004_snail_derby", "~place_005_duck_ferry", "-costume_card_splash_diver", "~character_card_gale", "+generator_card_moon_bakery", "-offer_picnic",
        "~offer_pearls", "+offer_family", "-event_001.lantern_regatta_lanterns_01", "+event_001.lantern_regatta_lanterns_02",
        "~event_001.lantern_regatta_lanterns_08", "-regatta_place_03", "-event_001.lantern_regatta_quay_goal_own_025_kettle_cart",
        "+event_001.lantern_regatta_quay_goal_automate_1", "~event_001.lantern_regatta_bay_kettle_cart",
    ];

    private readonly ServedContent _served = new();
    private readonly GameHouse _house;

    public NewVersionTests() => _house = new() { IsQuiet = true, ServedFolder = _served.Folder };

    /// <summary>
    /// The house goes first, since it serves from the folder that the second call gives up.
    /// </summary>
    public void Dispose()
    {
        _house.Dispose();
        _served.Dispose();
    }

    [Fact]
    public void After_twenty_changes_both_towns_open_and_all_pay_what_was_earned_and_still_exists()
    {
        var files = _house.TakeOver("RegattaSave.json");
        // The clock is set to the moment of the save, in Unix milliseconds. Otherwise the
        // regatta's remaining time would not fit the hours passed below.
        _house.Time.SetUtcNow(DateTimeOffset.FromUnixTimeMilliseconds((long)JToken.Parse(files["_gamesave/_gamesave/latestSave.json"])));
        // The edits are nested so that both trees are open at once: an id may be used in either,
        // and Change searches them together.
        _served.Edit(ContentIdentity.MAIN_GAME_CONTENT_ID, main => _served.Edit(Sailor.REGATTA, regatta => Change(main, regatta)));

        _house.Start();
        Assert.Equal("stage_003", _house.Get<IContent>().currentStageId);
        // Two reached goals pay 60 buttons each, and no cards or pearls come with them.
        Assert.Equal((60 + 60, 0, 0), GainedBy(ClaimReachedGoals));

        _house.Sail();
        var boats = _house.Amount(Sailor.PAPER_BOATS);
        ClaimReachedGoals();
        // The amount was read after arriving, so only the goals claimed here make up the 20.
        Assert.Equal(boats + 20, _house.Amount(Sailor.PAPER_BOATS));
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        // Back in the town, the regatta's last hours go by, and its prizes wait in the balloon.
        _house.PassHours(Sailor.HOURS_LEFT);
        // The businesses have won the added copy of the second prize meanwhile
        Assert.Equal((50 + (boats + 20) / 4, 4 + 4, 10), GainedBy(() =>
        {
            _house.OpenBalloon();
            _house.Press("GenericButton");
        }));
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    private void ClaimReachedGoals()
    {
        var stage = _house.Get<IContent>().currentStage!;
        // The goals are copied to an array first, because claiming one may change the active goals
        // during the loop.
        foreach (var goal in stage.activeGoals.OfType<IGoal>().Where(static goal => goal.canClaim).ToArray()) stage.ClaimGoal(goal);
    }

    private (double Buttons, double Splash, double Pearls) GainedBy(Action collect)
    {
        var (buttons, splash, pearls) = (_house.Amount(BUTTONS), _house.Amount(SPLASH), _house.Amount(PEARLS));
        collect();
        // Lets payments that arrive a little later be counted before the second reading.
        _house.Run(2);
        return (_house.Amount(BUTTONS) - buttons, _house.Amount(SPLASH) - splash, _house.Amount(PEARLS) - pearls);
    }

    private static void Change(params JObject[] contents)
    {
        foreach (var change in s_changes)
        {
            var (id, isFound) = (change[1..], false);
            // Find returns a finished array, so the trees can be changed while its values are
            // visited.
            foreach (var use in Find(id))
            {
                isFound = true;
                // For an added copy the place decides: in a list of ids the new id goes in front,
                // and at a definition the whole object is copied. Other references stay as they
                // are.
                if (change[0] == '-') Remove(use);
                else if (change[0] == '~') use.Value = $"{id}_renamed";
                else if (use.Parent is JArray) use.AddBeforeSelf($"{id}_new");
                else if (use.Parent is JProperty { Name: "_id" or "_milestoneId" } name)
                {
                    // An object with `"_id":"offer_family"` gets a twin before it that differs
                    // only in `"_id":"offer_family_new"`.
                    var copy = (JObject)name.Parent!.DeepClone();
                    copy[name.Name] = $"{id}_new";
                    name.Parent.AddBeforeSelf(copy);
                }
            }
            // A change whose id no longer occurs would test nothing, so the list has to follow the
            // game's data.
            Assert.True(isFound, $"{id} is gone from the game's data");
        }

        // The art stays
        JValue[] Find(string id) => [.. contents.SelectMany(static content => content.Descendants()).OfType<JValue>()
            .Where(value => value.Value is string text && text == id && value.Parent is not JProperty { Name: "_resource" or "_buttonResource" })];

        // Also what can't do without it
        void Remove(JValue use)
        {
            // The nearest token that sits directly in an array is removed: the id itself in a list
            // of ids, or the object around it. Null means that no array holds it, as with one
            // already taken out.
            var (element, id) = (use.AncestorsAndSelf().FirstOrDefault(static token => token.Parent is JArray), (string)use!);
            if (element is null) return;
            element.Remove();
            // If the removed object has an id of its own, its uses go too, and so on. When it was
            // the definition of the id in question, the caller's loop already visits the other
            // uses. Removed objects are no longer found, so the recursion ends.
            if (element is JObject owner && (string?)owner["_id"] is { } other && other != id)
                foreach (var next in Find(other)) Remove(next);
        }
    }
}
