/*
 * Walks through the pages of the gallery and checks that they open without faults, that together
 * they show the screens of the database, that keys work their buttons and that taps make the
 * expected sounds. The tests make their own GalleryHouse and dispose it at the end, so they share
 * no state.
 */
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.Ui;

public sealed class GameGalleryTests
{
    public static TheoryData<string> Pages => [.. GamePages.All.Select(static p => p.Name)];

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_opens_without_a_word(string page)
    {
        using var house = new GalleryHouse(page, hasFixedNumbers: false);
        house.Host.Run(1);
        Assert.Empty(house.Faults);
    }

    /// <summary>The figures of memory are taken on a tour through these pages.</summary>
    [Fact]
    public void Each_screen_is_shown_by_a_page()
    {
        using var house = new GalleryHouse("Coins");
        var unseen = ((UIScreenDatabase)house.Get<IUIScreenDatabase>()).Entries.Select(static e => e.ScreenType).ToHashSet();
        // The set starts with the names of all screens in the database and loses the topmost one
        // at each drawn frame. What is left after the tour was never on top while the game scene
        // was drawn.
        house.Host.Loop.On(Phase.Draw, () =>
        {
            if (house.Host.Loop.Scenes.CurrentName != SceneNames.GAME) return;
            if (house.Get<ScreenManager>().GetLastScreen() is { } top) unseen.Remove(top.GetType().Name);
        });

        foreach (var page in GamePages.All.Where(static p => p.Show is not null)) house.Open(page.Name);

        Assert.True(unseen.Count == 0, $"No page shows {string.Join(", ", unseen)}");
    }

    [Theory]
    [InlineData(Keys.Space), InlineData(Keys.Enter)]
    public void A_key_presses_the_one_button_of_a_screen(Keys key)
    {
        using var house = new GalleryHouse("Coins", hasFixedNumbers: false);
        string[] pages =
        [
            "New neighbour", "Raised family member", "Raised for later", "Almanac page bought", "Board", "Board climb",
            "Goal", "Sunbeams", "Offer bought", "Rainy-day boot", "Letters",
        ];
        foreach (var page in pages)
        {
            house.Open(page);
            var screens = house.Get<ScreenManager>();
            house.Host.RunUntil(() => screens.AnyScreenShown);
            // The screen is kept from before the key press, so another one that opens after it
            // cannot be mistaken for it.
            var shown = screens.GetLastScreen()!;
            house.Host.RunUntil(() =>
            {
                // The key is pressed again at each check until the screen has gone, so a press
                // that comes too early does not decide the result.
                house.Host.Press(key);
                return !screens.IsShown(shown);
            }, limit: 20);
        }
    }

    [Fact]
    public void A_minute_in_the_gallery_is_heard()
    {
        var heard = new List<string>();
        using var house = new GalleryHouse("Coins");
        var host = house.Host;
        host.Loop.Use<Sounds>().Posted += heard.Add;
        Do("Coins", "CoinsButton", "PearlsButton");
        Do("Dialogs", "QuestionButton", "CancelButton", "WaitButton");
        // No tap closes the waiting screen. These seconds let its closing sound arrive before the
        // next page is opened, which drops the sounds of that moment.
        host.Run(6);
        Do("Carousel", "AboveButton", "ScrollUpButton");
        // The expected list is exact, so an unexpected sound in these forty seconds fails the test
        // too.
        host.Run(40);
        // The walker goes its rounds behind every page
        heard.RemoveAll(static sound => sound == "Play_walker_step");
        Assert.Equal(
            [
                "Play_Start_Explosion_idle_currency", "Play_Finish_Explosion_idle_currency", "Play_Start_Explosion_hard_currency", "Play_Finish_Explosion_hard_currency",
                "Play_Show_GenericScreen", "Play_Hide_GenericScreen", "Play_Show_ProcessingScreen", "Play_Hide_ProcessingScreen", "Play_ui_arrow",
            ], heard);

        void Do(string page, params string[] taps)
        {
            // Sounds of the opening itself are cut away again: with 4 sounds heard before,
            // whatever stands from index 4 on after Open is removed, and only then do the taps
            // begin.
            var before = heard.Count;
            house.Open(page);
            heard.RemoveRange(before, heard.Count - before);
            foreach (var name in taps)
            {
                host.Tap(name);
                host.Run(2);
            }
        }
    }
}
