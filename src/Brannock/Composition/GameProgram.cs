using System.Collections;
using Autofac;
using Brannock.App;
using Brannock.Files;
using Brannock.Server;
using Tivra;

namespace Brannock.Composition;

/// <summary>
/// The whole game, ready for a host: <c>new WindowHost(game.Loop)</c> or <c>new HeadlessHost(game.Loop)</c>, then
/// <see cref="Start"/>. The host's end is the game's end.
/// </summary>
public sealed class GameProgram
{
    private const float PAUSE = 1;

    private readonly Task<LocalServer> m_server;
    private readonly Func<string, bool>? m_askAgain;

    /// <param name="replace">Registers last, and so replaces services; for tests.</param>
    public GameProgram(GameOptions options, Action<ContainerBuilder>? replace = null)
    {
        var texts = Task.Run(ContentFiles.ReadForStart);
        ComponentTypes.Register(typeof(GameProgram).Assembly);
        ComponentTypes.Register(typeof(Tivra.PlotPoint.PlotPointController).Assembly);
        (EngineLog.message, EngineLog.error) = (Log.Info, static text => Log.Error(text));
        Loop = new Loop();
        m_askAgain = options.AskAgain;
        FolderLock? folder = null;
        try
        {
            if (!options.IsLook) folder = FolderLock.Take(Device.FindFolder(options.DataFolder));
            Device = new Device(options.DataFolder, options.Clipboard, options.OpenAddress);
            // Reads its files while the rest is put together
            m_server = Task.Run(() => MakeServer(Path.Combine(Device.Folder, "local_server"), options));

            texts.GetAwaiter().GetResult();
            var builder = new ContainerBuilder();
            builder.RegisterInstance(Loop).ExternallyOwned();
            if (folder is not null) builder.RegisterInstance(folder);
            builder.RegisterInstance(Device);
            builder.Register(_ => Server).ExternallyOwned();
            builder.RegisterInstance(options.Time).ExternallyOwned();
            if (options.ListenPort is { } port) builder.RegisterInstance(new LoopbackListener(Server, port));
            builder.RegisterModule(new ApplicationModule(options));
            replace?.Invoke(builder);
            Loop.Application = builder.Build();

            Loop.Scenes.Failed += OnSceneFailed;
            foreach (var scene in (SceneDefinition[])[SplashScene.Make(), LoadingScene.Make(), TivraInitScene.Make(), GameScene.Make()])
                Loop.Scenes.Register(scene);
            _ = Server;
        }
        catch
        {
            // Another try must find everything free
            Loop.Application?.Dispose();
            Device?.Dispose();
            folder?.Dispose();
            throw;
        }
    }

    public Loop Loop { get; }
    public Device Device { get; }
    public LocalServer Server => m_server.GetAwaiter().GetResult();
    public IContainer Services => Loop.Application!;

    /// <summary>Whoever can be asked may try again while a file is held or the folder can't be used.</summary>
    /// <inheritdoc cref="GameProgram(GameOptions, Action{ContainerBuilder})"/>
    public static GameProgram Open(GameOptions options, Action<ContainerBuilder>? replace = null)
    {
        while (true)
        {
            try
            {
                return new(options, replace);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (options.AskAgain?.Invoke(e.Message) != true) throw;
            }
        }
    }

    public void Start() => Loop.Scenes.Load(SceneNames.SPLASH);

    /// <summary>The game can't offer another try yet. A town that fails is its start's affair.</summary>
    private void OnSceneFailed(string scene, Exception cause)
    {
        if (scene is not (SceneNames.SPLASH or SceneNames.LOADING or SceneNames.TIVRA_INIT)) return;
        if (m_askAgain is null || HeldFileException.FindIn(cause) is not { } held) Loop.Routines.Run(OpenAgain(scene));
        else if (m_askAgain(held.Message)) Loop.Scenes.Load(scene);
        else Loop.Use<ProgramState>().RequestQuit();
    }

    private IEnumerator OpenAgain(string scene)
    {
        yield return Wait.RealSeconds(PAUSE);
        Loop.Scenes.Load(scene);
    }

    private static LocalServer MakeServer(string stateFolder, GameOptions options)
    {
        try
        {
            return new(new()
            {
                StateFolder = stateFolder,
                ContentFolder = options.ServedFolder ?? FindServedFolder(),
                Time = options.Time,
                Warn = Log.Warning,
            });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new HeldFileException(Path.Combine(ProgramFiles.Folder, "server"), e);
        }
    }

    private static string FindServedFolder() =>
        ContentFiles.Roots.Select(r => Path.Combine(r, "server")).FirstOrDefault(Directory.Exists)
            ?? Path.Combine(ContentFiles.Roots[0], "server");
}
