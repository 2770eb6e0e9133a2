/*
 * Opens a gallery page that shows a town in a headless game and runs it until the town stands.
 * Unlike a plain page it also notes the frames in which the town reports itself complete, and
 * keeps every logged text above or beside Info in Faults. Tests reach the town, its camera and its
 * panels through services resolved from the loop.
 */
using Autofac;
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.World;

namespace Brannock.Tests.World;

/// <summary>A page of the gallery that shows a town, without a window.</summary>
internal sealed class TownHouse : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-town-").FullName;

    public TownHouse(string page = "Town 5", float width = 1080, float height = 1920)
    {
        Log.Sink = (level, text) =>
        {
            // Warnings count as faults here too, not errors alone.
            if (level != LogLevel.Info) Faults.Add(text);
        };
        var game = new GameProgram(new() { DataFolder = _folder, IsHeadless = true });
        Host = new HeadlessHost(game.Loop, width, height);
        game.Loop.Scenes.Register(Gallery.MakeScene(GamePages.All, page, GamePages.Bind));
        game.Loop.Scenes.Load(Gallery.SceneName);
        // One frame brings the page up, so that its SignalBus can be resolved. The subscription
        // has to come before the longer run, or the signal would be missed.
        Host.Frame();
        Get<SignalBus>().Subscribe<OnCreateWorldCompletedSignal>(() => Completed.Add(Host.Loop.Time.Frame));
        Host.Run(2);
    }

    public HeadlessHost Host { get; }
    public List<string> Faults { get; } = [];
    /// <summary>The frames in which the town was told to be complete.</summary>
    public List<long> Completed { get; } = [];
    public SmallGame Game => Get<SmallGame>();
    public WorldManager Town => Get<WorldManager>();
    public TamselCamera Camera => Get<TamselCamera>();
    /// <summary>
    /// Searches the tree anew on each read, so hold on to the result where it is used often.
    /// </summary>
    public GeneratorPanel[] Panels => [.. Town.Node.GetAllInChildren<GeneratorPanel>()];

    public T Get<T>() where T : notnull => Host.Loop.Services.Resolve<T>();

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
