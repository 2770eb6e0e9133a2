/*
 * Plays the inbox of a whole game against its local server: letters are laid into the server's
 * records, opened and collected by button, and the purses are compared before and after. The
 * letters have to be set between opening the house and waiting for the town, which the Start
 * helper does. Collect needs an open letter and returns after its screen has closed. The tests on
 * lost answers, a refusing disk and restarts check that a gift is neither lost nor paid twice.
 */
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.Server;
using Brannock.Server.Records;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Accounts;

public sealed class LetterTests : IDisposable
{
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID, BUTTONS = TivraExtensions.SOFT_CURRENCY_ID;
    private const string COLLECT = "POST /messages/collect", PICTURE = "GET /letters/*";

    private readonly GameHouse _house = new() { Stage = "stage_003", IsQuiet = true };

    private IMessageGiftManager Inbox => _house.Get<IMessageGiftManager>();
    /// <summary>
    /// Read anew at each use, so loops and assertions see the inbox as it is at that moment.
    /// </summary>
    private string?[] Ids => [.. Inbox.AllMessages.Select(static m => m.Id)];

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_welcome_letter_pays_once_also_after_a_double_click_and_a_restart()
    {
        var pearls = _house.Start().Amount(PEARLS);
        _house.Press("InboxButton");
        _house.RunUntil(() => Inbox.AllMessagesFormatted[0].ImageDownloaded is not null);

        var button = _house.Host.Find("Inside/CollectButton").Need<Button>();
        // Both clicks go to the same button object with no frame asked for in between, so the
        // screen gets no chance to close before the second.
        button.Click();
        button.Click();
        _house.RunUntil(() => !_house.Sees<MessageGiftScreen>());
        _house.Run(3);
        Assert.False(_house.Shows("InboxButton"));
        _house.Quit();

        // The welcome letter is worth 5 Pearls; 10 more would mean that the second click or the
        // restart paid again.
        Assert.Equal(pearls + 5, _house.Start().Amount(PEARLS));
        Assert.Empty(Ids);
    }

    /// <summary>
    /// The answer is lost either on the collecting itself or on the sync. Without a second try the
    /// kill follows at once, and the next start has to bring the gift.
    /// </summary>
    [Theory]
    [InlineData(COLLECT, true), InlineData(COLLECT, false), InlineData("PUT /sync*", true)]
    public void A_gift_whose_answer_is_lost_comes_once_by_a_second_try_or_at_the_next_start(string request, bool triesAgain)
    {
        _house.ExpectError("lost");
        var pearls = _house.Start().Amount(PEARLS);
        _house.Press("InboxButton");
        _house.Run(1);
        _house.Server.Faults.Plan(request, new Fault { Text = """{"success":false,"data":{"message":"lost"}}""" });
        _house.Press("Inside/CollectButton");
        _house.RunUntil(_house.Sees<GenericScreen>);
        // Nothing may be paid while the error is on the screen, or the later try would pay on top
        // of it.
        Assert.Equal(pearls, _house.Amount(PEARLS));

        if (triesAgain)
        {
            _house.Run(1);
            _house.Press("ConfirmButton");
            Collect();
        }
        _house.Kill();
        Assert.Equal(pearls + 5, _house.Start().Amount(PEARLS));
        _house.Quit();
        // The second start follows an orderly quit and shows that the gift isn't paid once more
        // from what was saved.
        Assert.Equal(pearls + 5, _house.Start().Amount(PEARLS));
    }

    [Fact]
    public void A_gift_that_the_disk_refuses_to_note_is_still_there_after_a_kill()
    {
        var pearls = _house.Start().Amount(PEARLS);
        _house.Press("InboxButton");
        // Planned after the letter is open and before it is collected, so that the refused write
        // is the one that notes the gift.
        _house.Cause(DiskTrouble.Records);
        _house.Press("Inside/CollectButton");
        _house.Run(1);
        _house.KillAndMendDisk();

        _house.Start();
        // The gift was not noted, so the letter has to be back; collecting it then gives 5 in
        // total, not 10.
        Assert.Equal(["welcome"], Ids);
        _house.Press("InboxButton");
        Collect();
        Assert.Equal(pearls + 5, _house.Amount(PEARLS));
    }

    [Fact]
    public void A_letter_that_opens_by_itself_while_another_ones_gifts_fly_leaves_the_input_on()
    {
        var marked = Letter("news");
        marked.AutomaticDisplay = true;
        _house.Open();
        // The first letter holds a basket (type 2) and 5 Pearls (type 1), so there are gifts in
        // flight when the marked letter wants to open.
        _house.Server.Records.Letters = [Letter("gifts", (2, "gacha_gold", 1), (1, PEARLS, 5)), marked];
        // The town takes taps while the loading screen fades
        _house.RunUntil(() => _house.Shows("InboxButton") && !_house.Game.Loop.Use<Pointers>().IsLocked);
        _house.Press("InboxButton");

        _house.Host.Tap("Inside/CollectButton");
        _house.Run(4);

        // A lock taken for the flying gifts and not given back would leave the player with a
        // basket that can't be tapped.
        Assert.False(_house.Game.Loop.Use<Pointers>().IsLocked);
        Assert.True(_house.Sees<UIGachaScreen>());
    }

    [Fact]
    public void Baskets_and_a_reward_give_as_much_as_they_show_and_the_next_letter_follows()
    {
        Start(Letter("gifts", (2, "gacha_gold", 3), (2, "buttons_020", 1)), Letter("news"));
        var currencies = _house.Get<ICurrencyManager>().GetAllCurrencies();
        // The amounts are noted before collecting and raised by what the screens show. Comparing
        // every currency at the end also catches a gift that is paid into the wrong purse.
        var expected = currencies.ToDictionary(static c => c.staticDataId, c => _house.Amount(c.staticDataId));
        // The reward buttons_020 has no basket screen to read from, so its 20 Buttons are added by
        // hand.
        expected[BUTTONS] += 20;
        _house.Press("InboxButton");
        Assert.Equal("x3", _house.Host.Find("GiftContent").GetInChildren<GachaView>()!.Node.Need<Label>("AmountText").Text);

        Collect();
        for (var opened = 0; opened < 3; opened++)
        {
            _house.RunUntil(_house.Sees<UIGachaScreen>, limit: 5);
            var basket = _house.Get<ScreenManager>().GetScreen<UIGachaScreen>();
            var shown = basket.Controller;
            foreach (var amount in shown.CurrenciesGiven) expected[amount.currencyId] += amount.currencyAmount;
            basket.Hide();
            // The same screen may go straight on to the next basket. A changed Controller tells
            // that apart from the old basket still closing, which would otherwise be counted
            // twice.
            _house.RunUntil(() => !basket.IsShown || basket.Controller != shown);
        }
        _house.RunUntil(_house.Sees<MessageGiftScreen>, limit: 5);

        Assert.All(expected, pair => Assert.Equal(pair.Value, _house.Amount(pair.Key)));
        Assert.Equal("news", _house.TextOf("MessageText"));
        Assert.False(_house.Game.Loop.Use<Pointers>().IsLocked);
    }

    [Theory]
    [InlineData("stage_001", false), InlineData("stage_003", true)]
    public void Every_shipped_letter_gives_something_and_leads_to_the_next(string stage, bool isAtRegatta)
    {
        _house.Stage = stage;
        _house.Open();
        // Set before the town is there, so that the new player already counts as eight days old
        // when the letters are looked at.
        _house.Server.Records.AgeOfNewPlayers = TimeSpan.FromDays(8);
        _house.WaitForTown();
        if (isAtRegatta) _house.Sail();
        var currencies = _house.Get<ICurrencyManager>().GetAllCurrencies();
        Assert.NotEmpty(Ids);
        _house.Press("InboxButton");
        while (Ids.Length > 0)
        {
            // The sum runs over all currencies because the test doesn't know what a shipped letter
            // contains.
            var before = currencies.Sum(c => _house.Amount(c.staticDataId));
            Collect();
            Assert.True(currencies.Sum(c => _house.Amount(c.staticDataId)) > before);
            _house.Run(2);
            // A basket covers the next letter, so it is closed before the inbox is checked.
            if (_house.Sees<UIGachaScreen>()) _house.Get<ScreenManager>().GetScreen<UIGachaScreen>().Hide();
            _house.Run(2);
            // The next letter has to open without a press, and after the last one the screen has
            // to stay closed.
            Assert.Equal(Ids.Length > 0, _house.Sees<MessageGiftScreen>());
        }
    }

    [Fact]
    public void Going_back_from_a_gift_shows_the_letter_before_it()
    {
        Start(Letter("first"), Letter("second"), Letter("gift", (1, PEARLS, 1)));
        // Two steps right lead from the first letter to the gift, one step left back to the
        // second.
        foreach (var button in (string[])["InboxButton", "RightArrowButton", "RightArrowButton", "LeftArrowButton"]) _house.Press(button);
        _house.Run(3);
        Assert.Equal("second", _house.TextOf("MessageText"));
    }

    [Fact]
    public void Only_letters_of_this_content_show_and_the_first_marked_one_opens_by_itself()
    {
        _house.ExpectError("isn't ICurrency");
        // Two of these must be dropped: one names a currency where type 2 expects a basket or
        // reward, the other gives paper boats, which belong to the regatta and not to this town.
        LetterRecord[] letters =
            [Letter("plain"), Letter("wrong", (2, PEARLS, 1)), Letter("boats", (1, Sailor.PAPER_BOATS, 9)), Letter("news")];
        // The range copies the array but not the records, so the marks reach the letters
        // themselves. The dropped ones are marked too: the one that opens has to be the first
        // marked letter that is left.
        foreach (var letter in letters[1..]) letter.AutomaticDisplay = true;

        Start(letters);
        _house.Run(1);

        Assert.Equal(["plain", "news"], Ids.AsEnumerable());
        Assert.Equal("news", _house.TextOf("MessageText"));
    }

    [Fact]
    public void Letters_come_with_the_players_age_and_only_the_newest_weekly_one_waits()
    {
        _house.Start();
        // The days add up: the checks fall on day 1, day 7 and day 30. By the last one the welcome
        // letter is gone and week_4 has taken the place of week_1.
        foreach (var (days, ids) in (ReadOnlySpan<(int, string)>)
                 [(1, "welcome second_day"), (6, "welcome second_day third_day week_1"), (23, "second_day third_day week_4")])
        {
            _house.Time.Advance(TimeSpan.FromDays(days));
            Inbox.UpdateAllUnreadMessages();
            _house.Run(0.5f);
            Assert.Equal(ids, string.Join(' ', Ids));
        }
    }

    /// <summary>
    /// A web page goes out to the system, while a link to a local program must open nothing.
    /// </summary>
    [Theory]
    [InlineData("https://brannock.example/news", 1), InlineData("file:///bin/sh", 0)]
    public void A_link_opens_only_a_page_or_a_mail(string link, int opened)
    {
        var letter = Letter("news");
        letter.ExternalLink = link;
        Start(letter);

        _house.Press("InboxButton");
        _house.Press("LinkButton");

        Assert.Equal(opened, _house.Opened.Count);
    }

    [Fact]
    public void A_picture_that_is_missing_broken_or_huge_shows_the_fallback()
    {
        _house.ExpectError("Failed to download image data");
        _house.Start();
        var whole = File.ReadAllBytes(ContentFiles.Need("server/letters/welcome.png"));
        // Bytes 16 to 19 of a PNG hold its width, highest byte first, so this header claims 0x4000
        // = 16384 pixels. The length of the file stays the same.
        byte[] wide = [.. whole[..16], 0, 0, 0x40, 0, .. whole[20..]];
        // Two refusals, a text, a picture cut off after 300 bytes, one with a huge width, and a
        // whole one with 9 MiB of zeros behind it, which is wrong by its size alone.
        Fault[] faults =
        [
            new() { Status = 404 }, new() { Status = 500 }, new() { Text = "no picture" }, new() { Body = whole[..300] },
            new() { Body = wide }, new() { Body = [.. whole, .. new byte[9 << 20]] },
        ];

        Assert.All(faults, fault =>
        {
            _house.Server.Faults.Plan(PICTURE, fault);
            Assert.EndsWith("icon_inbox", ShownPicture(), StringComparison.Ordinal);
        });
        Assert.Single(_house.Errors);
        // With no fault planned the next opening shows the real picture, so a failed download must
        // not be remembered.
        Assert.EndsWith("welcome.png", ShownPicture(), StringComparison.Ordinal);
    }

    /// <summary>
    /// The id is also the message, so a test can tell from MessageText which letter is open.
    /// </summary>
    private static LetterRecord Letter(string id, params (int Type, string Id, int Amount)[] gifts) => new()
    {
        Id = id, Msg = id, Gifts = [.. gifts.Select(static g => new GiftRecord { Type = g.Type, GiftableId = g.Id, Amount = g.Amount })],
    };

    private void Start(params LetterRecord[] letters)
    {
        _house.Open();
        _house.Server.Records.Letters = [.. letters];
        _house.WaitForTown();
    }

    private void Collect()
    {
        _house.Host.Tap("Inside/CollectButton");
        _house.RunUntil(() => !_house.Sees<MessageGiftScreen>());
        _house.Run(1);
    }

    /// <summary>
    /// Closes the inbox again, so that the next call opens it afresh and asks for the picture once
    /// more.
    /// </summary>
    private string ShownPicture()
    {
        _house.Press("InboxButton");
        _house.RunUntil(() => _house.Shows("ImageDownloaded"));
        var name = _house.Host.Find("ImageDownloaded").Need<Picture>().Sprite!.Name;
        _house.Press("CloseButton");
        return name;
    }
}
