using Autofac;
using Brannock.App;
using Brannock.Debug;

namespace Brannock.Composition;

/// <summary>All pages of the gallery: the engine's, the interface's, then those of the features.</summary>
public static class GamePages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        .. EnginePages.All.Select(static sheet => GamePage.Of(sheet)),
        Page<CoinsPage>("Coins"), Page<DialogsPage>("Dialogs"), Page<WidgetsPage>("Widgets"),
        Dialog("Question"), Dialog("Picture"), Dialog("Wait"), Dialog("Reward"), Dialog("Price"), Dialog("Sums"),
        .. EffectPages.All.Select(static sheet => GamePage.Of(sheet)),
        GamePage.Of(new("Story", StoryPage.Build)),
        .. Features.Pages(),
        new("Debug", Show: static services => services.Resolve<DebugPanel>().Show()),
    ];

    /// <summary>The page of the stock dialogs, with the one behind that button open.</summary>
    private static GamePage Dialog(string button) => Page<DialogsPage>("Dialogs") with
    {
        Name = $"{button} dialog",
        Show = services => services.Resolve<Loop>().Scenes.FindActive($"{button}Button")!.Need<Button>().Click(),
    };

    /// <summary>Below the HUD and its screens.</summary>
    private static GamePage Page<T>(string name) where T : Component, new() => GamePage.Of(new(name, (root, resources) =>
    {
        root.AddChild(resources.CreateLayout($"gallery/{name}"));
        root.Add<T>();
    }), hasHud: true);
}
