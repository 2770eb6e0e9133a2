/*
 * Takes the game's own LoadingScreen through changes of scene, failures, progress and pictures.
 * Some tests let it load a scene by itself, others call Show and SetProgress directly. Besides
 * what is visible they watch IsLocked, because the screen also blocks the pointers and has to
 * release them again.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class LoadingScreenTests : IDisposable
{
    private readonly GameHouse _house = new();
    private readonly LoadingScreen _screen;

    public LoadingScreenTests()
    {
        _house.Start();
        _screen = _house.Get<LoadingScreen>();
    }

    private bool IsLocked => _house.Host.Loop.Use<Pointers>().IsLocked;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void Between_stages_nothing_can_be_tapped_until_the_next_scene_is_there()
    {
        _screen.ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, SceneNames.TIVRA_INIT);
        // The lock holds from the call on, before a single frame has run.
        Assert.True(_house.Shows("InGameLabelImage") && IsLocked);
        // The old scene is still there after 0.2 seconds, so taps could reach it if the pointers
        // were free.
        _house.Run(0.2f);
        Assert.Equal(SceneNames.GAME, _house.Scene);
        _house.RunTo(SceneNames.TIVRA_INIT);
        _house.RunTo(SceneNames.GAME);
        _house.Run(0.1f);
        // The pointers come free as soon as the new scene is there, while the screen is still
        // visible. It disappears within the next second.
        Assert.True(_screen.Node.ActiveSelf && !IsLocked);
        // The brackets belong to the markup around the number, so the whole number is compared and
        // not a part of it.
        Assert.Contains(">100<", _house.TextOf("ProgressText"), StringComparison.Ordinal);
        _house.Run(1);
        Assert.False(_screen.Node.ActiveSelf);
    }

    [Fact]
    public void A_start_that_fails_after_a_change_of_stage_leaves_its_retry_free()
    {
        _house.ExpectError("We are mopping");
        // The notice makes the start fail with a popup. Its button could not be tapped if the lock
        // from the change of stage were still on.
        _house.Server.Notice = new("Closed", "We are mopping.");
        _screen.ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, SceneNames.LOADING);
        _house.RunToPopup();
        Assert.False(IsLocked);
        Assert.True(_house.Shows("InGameLoadingContent"));
    }

    [Fact]
    public void A_new_showing_ends_the_hiding_before_it()
    {
        _screen.Show(new(new(LoadingScreenStates.Initial)));
        _house.Run(1);
        var hidden = 0;
        _house.Game.Loop.Scenes.Register(new("Empty", static _ => { }));
        _screen.ProcessAsyncOperationAndHideScreen(SceneLoad.Start("Empty"), () => hidden++);
        // Stops in the middle of the hiding, so the next Show meets a screen that is on its way
        // out.
        _house.Run(0.3f);
        _screen.Show(new(new(LoadingScreenStates.BetweenStages)));
        _house.Run(2);
        Assert.True(_screen.Node.ActiveSelf && IsLocked);
        // The callback of the broken-off hiding never comes, and the screen is fully opaque again
        // instead of staying half faded.
        Assert.Equal((0, 1f), (hidden, _screen.Node.Need<CanvasGroup>().Alpha));

        // Switching the node off from outside must release the pointers too, or nothing could be
        // tapped any more.
        _screen.Node.SetActive(false);
        Assert.False(IsLocked);
    }

    [Fact]
    public void The_percentage_is_cut_not_rounded()
    {
        _screen.Show(new(new(LoadingScreenStates.Initial)), hasProgress: true);
        // 0.999 is 99.9 percent. Rounded it would read 100 before the loading is done; cut it
        // reads 99.
        _screen.SetProgress(0.999f, "", animated: false);
        Assert.Contains(">99<", _house.TextOf("ProgressText"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_bar_never_falls()
    {
        _screen.Show(new(new(LoadingScreenStates.Initial)), hasProgress: true);
        // The second value is lower than the first, and the text must stay at 60.
        foreach (var progress in (float[])[0.6f, 0.2f])
        {
            _screen.SetProgress(progress, "", animated: true);
            _house.Run(0.5f);
        }
        Assert.Contains(">60<", _house.TextOf("ProgressText"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_way_from_the_town_into_the_regatta_has_the_regattas_picture()
    {
        // Set before Show, which picks the picture by the content that is about to be loaded.
        _house.Get<ContentIdentity>().ContentToLoad = "event_001.lantern_regatta";
        _screen.Show(new(new(LoadingScreenStates.Event)));
        Assert.EndsWith("/regatta", _house.Host.Find("EventBackground").Need<Picture>().Sprite!.Name, StringComparison.Ordinal);
    }

    [Fact]
    public void An_event_without_a_picture_of_its_own_shows_the_title()
    {
        _screen.Show(new(new(LoadingScreenStates.Event)));
        Assert.True(_house.Shows("Logo"));
        Assert.False(_house.Shows("EventBackground") || _house.Shows("VersionAndNumber"));
    }
}
