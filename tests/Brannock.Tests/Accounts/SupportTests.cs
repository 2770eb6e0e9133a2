/*
 * Checks how players reach support and when the game asks them for a review. Each test builds its
 * own GameHouse, since the registrations, remote settings and stage differ from one to the next.
 * Help and mail are judged by the addresses the house has opened, the review by the answers of
 * AppReviewManager or by whether its screen appears.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Tests.Story;
using Tivra;

namespace Brannock.Tests.Accounts;

public sealed class SupportTests
{
    [Fact]
    public void Page_and_mail_take_the_players_facts_along_where_they_have_an_address()
    {
        // The page's address already ends in a question mark. The query expected below starts with
        // just one, so the facts must be added without a second.
        var pages = new WebPages(HelpPage: "https://brannock.example/help?", SupportMail: "snails@brannock.example");
        using var house = new GameHouse { IsQuiet = true, Replace = builder => builder.RegisterInstance(pages) }.Start();
        var facts = house.Get<SupportFacts>();

        foreach (var button in (string[])["SettingsButton", "HelpButton", "HelpPageButton", "SupportMailButton"]) house.Press(button);

        Assert.StartsWith($"?deviceId={facts.DeviceId}&playerId={facts.PlayerId}&contentBucket=dev:default&",
            house.Opened[0].Query, StringComparison.Ordinal);
        Assert.Contains("Brannock%20Game&body=Describe%20your", house.Opened[1].AbsoluteUri, StringComparison.Ordinal);
        // A plus sign has to be escaped, because many readers of a query take a bare one for a
        // space; the space itself becomes %20.
        Assert.Equal("a%2Bb%20c", SupportFacts.ConvertStringToURL("a+b c"));
    }

    [Fact]
    public void The_help_page_shows_the_fields_and_takes_only_its_own_push_messages()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Get<HelpshiftBrannock>().OpenFAQ();
        house.Get<LocalPushMessaging>().HandIn(new Dictionary<string, string> { ["text"] = "other" });
        // Of the two messages only this one names the origin the help service looks for, so a
        // single event_push may be logged.
        house.Get<LocalPushMessaging>().HandIn(new Dictionary<string, string> { ["origin"] = "helpshift" });
        house.Run(1);

        Assert.Contains($"Player: {house.Get<SupportFacts>().PlayerId}",
            house.Host.Find("Page").GetAllInChildren<Label>()[^1].Text, StringComparison.Ordinal);
        // This house has no addresses registered, so both buttons must stay hidden.
        Assert.False(house.Shows("HelpPageButton") || house.Shows("SupportMailButton"));
        Assert.Single(house.Logged, static line => line.Text.Contains("event_push", StringComparison.Ordinal));
    }

    [Fact]
    public void A_currency_inside_a_blocked_one_is_not_asked_and_the_store_page_needs_an_address()
    {
        using var house = new GameHouse { IsQuiet = true };
        house.Open();
        // The mixed case and the space after the comma are part of the test: the entry "inr" must
        // also block "INR".
        house.Server.RemoteSettings["inapp_review_blocked_currencies"] = "BRL, inr";
        house.WaitForTown();
        var review = house.Get<AppReviewManager>();
        // The shop has named its currency
        Assert.Equal("xts", house.Preferences.GetUserISOCurrencyCode(""));

        // A currency is blocked if it occurs anywhere inside an entry, so "in" is refused because
        // of "inr". The empty currency would occur in every entry too, yet it must still be asked.
        foreach (var (currency, isAsked) in (ReadOnlySpan<(string, bool)>)[("", true), ("EUR", true), ("INR", false), ("in", false)])
        {
            house.Preferences.SetUserISOCurrencyCode(currency);
            Assert.Equal(isAsked, review.ShouldAskForReview());
        }
        Assert.False(review.AskReviewOnStorePage());
    }

    [Theory]
    [InlineData(20, null, false), InlineData(21, null, true), InlineData(21, "busy", false)]
    public void The_stores_own_flow_needs_a_new_enough_system_and_no_error(int sdk, string? error, bool expected)
    {
        using var house = new GameHouse { Replace = builder => builder.RegisterInstance<IReviewFlow>(new Flow(sdk, error)) };
        if (error is not null) house.ExpectError("launchFlowOperation");
        house.Open();
        // Starts as null, so a callback that is never called fails the cases that expect false as
        // well.
        bool? answer = null;
        house.Game.Services.Resolve<AppReviewManager>().AskReviewInApp(result => answer = result);
        Assert.Equal(expected, answer);
    }

    [Fact]
    public void The_third_goal_of_the_fifth_chapter_asks_for_a_review_once()
    {
        using var house = new GameHouse { Stage = "stage_005" }.Start();
        house.RestartWithLessons("lesson_rate");
        house.Stage = null;
        house.BuyBusiness();
        var stage = house.Get<IContent>().currentStage!;
        for (var slot = 0; slot < 3; slot++)
        {
            house.Run(1);
            // Checked before each claim, so the first two goals must not bring up the screen; only
            // the third claim, at the end of the last round, may.
            Assert.False(house.Sees<RateTheAppScreen>());
            stage.stageSavedData.ClaimGoal(slot);
        }

        house.RunUntil(house.Sees<RateTheAppScreen>, limit: 10);
        house.Quit();
        // The goals are still claimed after the restart, so the game has to remember that it has
        // already asked.
        house.Start().Run(5);
        Assert.False(house.Sees<RateTheAppScreen>());
    }

    /// <summary>
    /// The request always succeeds, so an error can come only from the launch. Both answer at once,
    /// which is why the test can read the result without running frames.
    /// </summary>
    private sealed record Flow(int SdkInt, string? LaunchError) : IReviewFlow
    {
        public void RequestReviewFlow(Action<string?> onFinished) => onFinished(null);
        public void LaunchReviewFlow(Action<string?> onFinished) => onFinished(LaunchError);
    }
}
