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
    private readonly Task<LocalServer> m_server;

    /// <param name="replace">Registers last, and so replaces services; for tests.</param>
    public GameProgram(GameOptions options, Action<ContainerBuilder>? replace = null)
    {
        var texts = Task.Run(ContentFiles.ReadForStart);
        ComponentTypes.Register(typeof(GameProgram).Assembly);
        ComponentTypes.Register(typeof(Tivra.PlotPoint.PlotPointController).Assembly);
        (EngineLog.message, EngineLog.error) = (Log.Info, static text => Log.Error(text));
        Loop = new Loop();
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

            Loop.Faulted += OnFault;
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

    public void Start() => Loop.Scenes.Load(SceneNames.SPLASH);

    /// <summary>
    /// Before a content starts, nothing may be missing: what could tell of it and offer another try may be just that. So the program
    /// ends, and whoever runs it does both. From then on <see cref="BrannockMain"/> answers.
    /// </summary>
    private void OnFault(Exception cause)
    {
        if (Loop.Scenes.CurrentName is SceneNames.SPLASH or SceneNames.LOADING) Loop.Use<ProgramState>().Fail(cause);
    }

    private void OnSceneFailed(string scene, Exception cause)
    {
        if (scene is SceneNames.SPLASH or SceneNames.LOADING or SceneNames.TIVRA_INIT) Loop.Use<ProgramState>().Fail(cause);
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
