/*
 * Previews each screen layout in a headless game for half a second, then checks that the preview's
 * scene is the current one and that no unexpected error was logged. Each case gets a temporary
 * data folder of its own, which Dispose deletes.
 */
using Brannock.Composition;
using Brannock.Engine;

namespace Brannock.Tests;

public sealed class LayoutPreviewTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-preview-").FullName;

    /// <summary>
    /// Sorted, because a directory listing promises no order of its own.
    /// </summary>
    public static TheoryData<string> Screens => [.. Directory.GetFiles(Path.Combine(ContentFiles.Roots[0], "layouts", "screens"), "*.xml")
        .Select(static file => $"screens/{Path.GetFileNameWithoutExtension(file)}").Order()];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory, MemberData(nameof(Screens))]
    public void A_screen_is_shown_without_the_game_and_without_an_error(string layout)
    {
        var log = new LogWatch();
        var game = new GameProgram(new() { DataFolder = _folder, IsLook = true, IsHeadless = true });
        using var host = new HeadlessHost(game.Loop);
        GameGallery.Preview(game, layout);
        host.Run(0.5f);
        Assert.Equal(LayoutPreview.SceneName, game.Loop.Scenes.CurrentName);
        log.AssertNoOtherError();
    }
}
