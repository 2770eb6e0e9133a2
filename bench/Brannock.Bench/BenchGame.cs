using System.Collections;
using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>The whole game, started as a page of the gallery on a save that is thrown away. A logged error fails the run.</summary>
internal sealed class BenchGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("town-bench").FullName;
    private readonly GameProgram _game;

    public BenchGame(GamePage page, bool isHeadless = true)
    {
        Log.Sink = (level, text) =>
        {
            if (level != LogLevel.Error) return;
            Console.Error.WriteLine(text);
            Environment.ExitCode = 1;
        };
        _game = new(new() { DataFolder = _folder, IsHeadless = isHeadless }, GameGallery.Bind(page));
        GameGallery.Start(_game);
    }

    public Loop Loop => _game.Loop;
    public ILifetimeScope Services => Loop.Scenes.Current!.Scope!;
    public bool IsThere => Get<GameGallery>().IsShown;

    public T Get<T>() where T : notnull => Loop.Services.Resolve<T>();

    /// <summary>Runs the steps in a real window once the town stands, then closes it.</summary>
    public void PlayInWindow(Func<WindowHost, IEnumerable> steps, int width = 540, int height = 960)
    {
        try
        {
            using var host = new WindowHost(Loop, width, height, unseen: true) { Step = 1 / 60f };
            Loop.Routines.Run(Play(host));
            host.Run();
        }
        catch (NoDisplayException e)
        {
            Console.WriteLine($"No figures of a window: {e.Message}");
        }

        IEnumerator Play(WindowHost host)
        {
            try
            {
                yield return Wait.Until(() => IsThere);
                foreach (var step in steps(host)) yield return step;
            }
            finally
            {
                host.State.RequestQuit();
            }
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
