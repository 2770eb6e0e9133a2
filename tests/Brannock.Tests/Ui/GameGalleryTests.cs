using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;

namespace Brannock.Tests.Ui;

[Collection("game")]
public sealed class GameGalleryTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("brannock-gallery-");
    private readonly List<string> _faults = [];
    private readonly GameProgram _game;
    private readonly HeadlessHost _host;

    public GameGalleryTests()
    {
        Log.Sink = (level, text) =>
        {
            if (level >= LogLevel.Warning) _faults.Add(text);
        };
        _game = new(new() { DataFolder = _folder.FullName, IsHeadless = true });
        _host = new(_game.Loop);
    }

    public static TheoryData<string> Pages => [.. GamePages.All.Select(static p => p.Name)];

    public void Dispose()
    {
        _host.Dispose();
        _folder.Delete(recursive: true);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_opens_without_a_word(string page)
    {
        Open(page);
        _host.Run(2);
        Assert.Empty(_faults);
    }

    [Fact]
    public void A_minute_in_the_gallery_is_heard()
    {
        var heard = new List<string>();
        Open("Coins");
        _host.Loop.Use<Sounds>().Posted += heard.Add;
        Do("Coins", "CoinsButton", "PearlsButton");
        Do("Dialogs", "QuestionButton", "CancelButton", "WaitButton");
        _host.Run(6);
        Do("Carousel", "AboveButton", "ScrollUpButton");
        _host.Run(40);
        Assert.Equal(
            [
                "Play_Start_Explosion_idle_currency", "Play_Finish_Explosion_idle_currency", "Play_Start_Explosion_hard_currency", "Play_Finish_Explosion_hard_currency",
                "Play_Show_GenericScreen", "Play_Hide_GenericScreen", "Play_Show_ProcessingScreen", "Play_Hide_ProcessingScreen", "Play_ui_arrow",
            ], heard);
    }

    private void Open(string page)
    {
        _host.Loop.Scenes.Register(Gallery.MakeScene(GamePages.All, page, GamePages.Bind));
        _host.Loop.Scenes.Load(Gallery.SceneName);
        _host.Run(1);
    }

    private void Do(string page, params string[] taps)
    {
        _host.Find($"{page}Page").Need<Button>().Click();
        _host.Run(1);
        foreach (var name in taps)
        {
            _host.Tap(name);
            _host.Run(2);
        }
    }
}
