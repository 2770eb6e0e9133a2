/*
 * Runs loading steps against real files without a network: an in-process server hands out what
 * Publish and Write put in a temporary folder, and the container's HttpClient goes straight to
 * that server. Run creates a step, injects it from the container and turns the headless loop until
 * the step reports it is done. The device folder and the singletons outlive a step, so a second
 * Run meets what the first one left behind. Dispose ends the loop and deletes the folder.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Server;

namespace Brannock.Tests.Content;

/// <summary>The services of content on a device of their own, in front of a server of their own.</summary>
internal sealed class ContentHouse : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-content-").FullName;
    private readonly LogWatch _log = new();
    private readonly HeadlessHost _host;

    public ContentHouse(string language = "English")
    {
        Server = new LocalServer(new LocalServerOptions { StateFolder = Path.Combine(_folder, "state"), ContentFolder = ServerFolder });
        Settings = AuthoredSettings.Read<LoadingSettings>().MountArgs();
        Settings.SetString("content_bucket", "dev");
        Settings.Refresh();

        var builder = new ContainerBuilder();
        builder.RegisterModule(new EngineModule());
        builder.RegisterModule(new ContentModule(isHeadless: true));
        builder.RegisterInstance(new Device(Path.Combine(_folder, "device")));
        builder.RegisterInstance(new HttpClient(new LocalServerHandler(Server, isInline: true)));
        builder.RegisterInstance<IResources>(new FileResources());
        // Any language other than "English" gives the German culture.
        builder.RegisterInstance(new SystemLanguage(System.Globalization.CultureInfo.GetCultureInfo(language == "English" ? "en" : "de")));
        builder.RegisterType<ContentIdentity>().SingleInstance();
        builder.RegisterType<I18NBrannock>().AsSelf().As<I18N>().SingleInstance();
        // The preferences belong to the Device, so the container must not dispose them a second
        // time.
        builder.Register(static c => c.Resolve<Device>().Preferences).As<IPreferences>().ExternallyOwned();
        // The factory runs at the first resolve, not here. _host is assigned after Build, so
        // resolving ServerTime before that would meet null.
        builder.Register(c => new ServerTime(_host!.Loop, c.Resolve<IPreferences>(), TimeProvider.System)).SingleInstance();
        builder.RegisterType<CorvanePlayerEventsService>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterInstance<ISettingsReader>(new NoSettings());
        builder.RegisterInstance<IABGroupManager>(Group);
        Services = builder.Build();
        _host = new HeadlessHost(new Loop(Services));
    }

    public LocalServer Server { get; }
    public LoadingArguments Settings { get; }
    public IContainer Services { get; }
    public TestGroup Group { get; } = new();
    public IReadOnlyList<(LogLevel Level, string Text)> Logged => _log.Lines;
    public ICacheManager Cache => Services.Resolve<ICacheManager>();
    public Dictionary<string, string> ContentPath => Services.Resolve<ICorvanePlayerEventsService>().ContentPath;
    public string ServerFolder => Path.Combine(_folder, "server");

    /// <summary>Verb and file of each request since the last call.</summary>
    public string[] TakeRequests()
    {
        // The array is built before _seen moves, so the count added is exactly what was returned:
        // after four requests the next call starts at the fifth.
        var all = Server.Requests.Skip(_seen).Select(r => $"{r.Method} {r.Path.Split('/')[^1]}").ToArray();
        _seen += all.Length;
        return all;
    }

    private int _seen;

    /// <summary>
    /// Replaces the whole archive at that path, so entries not named again are gone. The bytes come
    /// back for tests that need to serve a part of them.
    /// </summary>
    public byte[] Publish(string path, params (string Name, string Text)[] files)
    {
        var archive = Zip.Of(files);
        Write(path, archive);
        return archive;
    }

    public void Write(string path, byte[] bytes)
    {
        // "dev" has to agree with the content_bucket set in the constructor.
        var file = Path.Combine(ServerFolder, "dev", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Runs one step to its end, as the loading screen does.</summary>
    public T Run<T>() where T : LoadingOperation, new()
    {
        var step = new T();
        // The step comes from new() and not from the container, so its services must be injected
        // before Load starts.
        Injector.Inject(step, Services);
        _host.Loop.Routines.Run(step.Load(Settings));
        _host.RunUntil(() => step.IsDone);
        return step;
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) _host.Frame();
    }

    public void Dispose()
    {
        // The loop ends first, so that nothing running on it still uses the folder being deleted.
        _host.Loop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    internal sealed class TestGroup : IABGroupManager
    {
        public string Name { get; set; } = "default";
        public string GetABGroup() => Name;
        public string GetABGroupToDisplay(bool showDefault) => Name;
        /// <summary>
        /// "default" gives no suffix and "b" gives "_b". Name is read at each call, so a test can
        /// change group between two steps.
        /// </summary>
        public string GetABGroupFileSuffix() => Name == "default" ? "" : "_" + Name;
    }

    /// <summary>
    /// Hands back the caller's default for any key and never calls a converter, so settings on the
    /// machine cannot change a result.
    /// </summary>
    private sealed class NoSettings : ISettingsReader
    {
        public bool Has(string key) => false;
        public void SetDefaultReaderConverter(Func<string, Type, object?> converter) { }
        public void SetDefaultReaderConverter<T>(Func<string, T> converter) { }
        public T Get<T>(string key, T defaultValue, Func<string, T>? converter) => defaultValue;
        public T Get<T>(string key, T defaultValue) => defaultValue;
    }
}
