/*
 * Registers the start options, the device's preferences and files, the parts of the loop and the
 * HTTP client, whose requests go through LocalServerHandler first. What the device or the loop
 * hands out is externally owned, so disposing the container leaves it alone.
 */
using Autofac;
using Brannock.App;
using Brannock.Server;

namespace Brannock.Composition;

/// <summary>Registers the device and the network. Both of the server's addresses are answered within the program.</summary>
public sealed class DeviceInstaller(GameOptions options) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(options);
        builder.RegisterInstance(new StartOverrides { Stage = options.Stage, IsQuiet = options.IsQuiet });
        // Not a single instance: the device is asked again at each resolve.
        builder.Register(c => c.Resolve<Device>().Preferences).As<IPreferences>().ExternallyOwned();
        builder.Register(c => new KeptFiles(c.Resolve<Device>().Folder, options.IsHeadless)).SingleInstance();
        builder.Register(c => c.Resolve<Loop>().Use<ProgramState>()).ExternallyOwned();
        builder.Register(c => c.Resolve<Loop>().Use<Pointers>()).ExternallyOwned();
        builder.Register(c => c.Resolve<Loop>().Use<Sounds>()).ExternallyOwned();
        builder.Register(_ => new FileResources()).AsSelf().As<IResources>().SingleInstance();

        builder.Register<HttpMessageHandler>(c =>
        {
            var handler = new LocalServerHandler(c.Resolve<LocalServer>(), options.IsHeadless);
            // A headless run gets no socket handler here, so this registration gives it no way to
            // the network.
            if (!options.IsHeadless) handler.InnerHandler = new SocketsHttpHandler { UseCookies = false };
            return handler;
        }).SingleInstance();
        // The handler is a single instance that the container disposes, so the client must not
        // dispose it too.
        builder.Register(c => new HttpClient(c.Resolve<HttpMessageHandler>(), disposeHandler: false)).SingleInstance();
    }
}
