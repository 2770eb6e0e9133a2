using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

[Collection("game")]
public sealed class LoadingScreenTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-overlay-").FullName;
    private readonly TestGame _game;
    private readonly LoadingScreen _screen;

    public LoadingScreenTests()
    {
        _game = new TestGame(_folder).RunTo(GameProgram.GAME_SCENE);
        _game.Host.Run(2);
        _screen = _game.Program.Services.Resolve<LoadingScreen>();
    }

    private bool IsLocked => _game.Host.Loop.Use<Pointers>().IsLocked;

    public void Dispose()
    {
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Between_stages_nothing_can_be_tapped_until_the_next_scene_is_there()
    {
        _screen.ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, GameProgram.TIVRA_INIT_SCENE);
        Assert.True(_game.Shows("InGameLabelImage") && IsLocked);
        _game.Host.Run(0.2f);
        Assert.Equal(GameProgram.GAME_SCENE, _game.Scene);
        _game.RunTo(GameProgram.TIVRA_INIT_SCENE).RunTo(GameProgram.GAME_SCENE).Host.Run(0.1f);
        Assert.True(_screen.Node.ActiveSelf && !IsLocked);
        _game.Host.Run(1);
        Assert.False(_screen.Node.ActiveSelf);
    }

    [Fact]
    public void A_start_that_fails_after_a_change_of_stage_leaves_its_retry_free()
    {
        _game.Server.Notice = new("Closed", "We are mopping.");
        _screen.ShowScreenAndLoadScene(LoadingScreenStates.BetweenStages, GameProgram.LOADING_SCENE);
        _game.RunToPopup();
        Assert.False(IsLocked);
        Assert.True(_game.Shows("Logo"));
    }

    [Fact]
    public void A_new_showing_ends_the_hiding_before_it()
    {
        _screen.Show(new(new(LoadingScreenStates.Initial)));
        _game.Host.Run(1);
        var hidden = 0;
        _screen.ProcessAsyncOperationAndHideScreen(SceneLoad.Start(GameProgram.GAME_SCENE), () => hidden++);
        _game.Host.Run(0.3f);
        _screen.Show(new(new(LoadingScreenStates.BetweenStages)));
        _game.Host.Run(2);
        Assert.True(_screen.Node.ActiveSelf && IsLocked);
        Assert.Equal((0, 1f), (hidden, _screen.Node.Need<CanvasGroup>().Alpha));

        _screen.Node.SetActive(false);
        Assert.False(IsLocked);
    }

    [Fact]
    public void The_percentage_is_cut_not_rounded()
    {
        _screen.Show(new(new(LoadingScreenStates.Initial)), hasProgress: true);
        _screen.SetProgress(0.999f, "", animated: false);
        Assert.Contains(">99<", _game.TextOf("ProgressText"), StringComparison.Ordinal);
    }

    [Fact]
    public void An_event_without_a_picture_of_its_own_shows_the_title()
    {
        _screen.Show(new(new(LoadingScreenStates.Event)));
        Assert.True(_game.Shows("Logo"));
        Assert.False(_game.Shows("EventBackground") || _game.Shows("VersionAndNumber"));
    }
}
