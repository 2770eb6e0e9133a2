using System.Collections;
using Autofac;
using Brannock.App;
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

    /// <param name="replace">Registers last, and so replaces services; for tests.</param>
    public GameProgram(GameOptions options, Action<ContainerBuilder>? replace = null)
    {
        var texts = Task.Run(ContentFiles.ReadForStart);
        ComponentTypes.Register(typeof(GameProgram).Assembly);
        ComponentTypes.Register(typeof(Tivra.PlotPoint.PlotPointController).Assembly);
        (EngineLog.message, EngineLog.error) = (Log.Info, static text => Log.Error(text));
        Loop = new Loop();
        var folder = options.IsLook ? null : FolderLock.Take(Device.FindFolder(options.DataFolder));
        try
        {
            Device = new Device(options.DataFolder, options.Clipboard, options.OpenAddress);
        }
        catch (HeldFileException)
        {
            folder?.Dispose();
            throw;
        }
        // Reads its files while the rest is put together
        m_server = Task.Run(() => new LocalServer(new LocalServerOptions
        {
            StateFolder = Path.Combine(Device.Folder, "local_server"),
            ContentFolder = options.ServedFolder ?? FindServedFolder(),
            Time = options.Time,
            Warn = Log.Warning,
        }));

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
        try
        {
            _ = Server;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new HeldFileException(Path.Combine(AppContext.BaseDirectory, "server"), e);
        }
    }

    public Loop Loop { get; }
    public Device Device { get; }
    public LocalServer Server => m_server.GetAwaiter().GetResult();
    public IContainer Services => Loop.Application!;

    public void Start() => Loop.Scenes.Load(SceneNames.SPLASH);

    /// <summary>Nobody can offer another try yet, so it comes by itself. A town that fails is its start's affair.</summary>
    private void OnSceneFailed(string scene, Exception cause)
    {
        if (scene is SceneNames.SPLASH or SceneNames.LOADING or SceneNames.TIVRA_INIT) Loop.Routines.Run(OpenAgain(scene));
    }

    private IEnumerator OpenAgain(string scene)
    {
        yield return Wait.RealSeconds(PAUSE);
        Loop.Scenes.Load(scene);
    }

    private static string FindServedFolder() =>
        ContentFiles.Roots.Select(r => Path.Combine(r, "server")).FirstOrDefault(Directory.Exists)
            ?? Path.Combine(ContentFiles.Roots[0], "server");
}
