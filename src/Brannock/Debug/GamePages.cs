using Autofac;
using Brannock.App;
using Brannock.Composition;

namespace Brannock.Debug;

/// <summary>All pages of the gallery: the engine's, the interface's, then those of the features.</summary>
public static class GamePages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        .. EnginePages.All.Select(static sheet => GamePage.Of(sheet)),
        Page<CoinsPage>("Coins"), Page<DialogsPage>("Dialogs"), Page<WidgetsPage>("Widgets"),
        .. EffectPages.All.Select(static sheet => GamePage.Of(sheet)),
        GamePage.Of(new("Story", StoryPage.Build)),
        .. Features.Pages(),
        new("Debug", Show: static services => services.Resolve<DebugPanel>().Show()),
    ];

    /// <summary>Below the HUD and its screens.</summary>
    private static GamePage Page<T>(string name) where T : Component, new() => GamePage.Of(new(name, (root, resources) =>
    {
        root.AddChild(resources.CreateLayout($"gallery/{name}"));
        root.Add<T>();
    }), hasHud: true);
}
