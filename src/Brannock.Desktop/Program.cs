using Autofac;
using Brannock.Content;
using Brannock.Desktop;
using Brannock.Engine;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 1;
}
if (options.ChecksContent)
{
    var errors = ContentCheck.Run();
    foreach (var error in errors) Console.Error.WriteLine(error);
    Console.WriteLine(errors.Count == 0 ? "The content is sound" : $"{errors.Count} errors in the content");
    return errors.Count == 0 ? 0 : 1;
}

using var resources = new FileResources();
var services = new ContainerBuilder();
services.RegisterModule(new EngineModule());
services.RegisterInstance<IResources>(resources).ExternallyOwned();

try
{
    using var host = new WindowHost(new Loop(services.Build()), options.Size.Width, options.Size.Height);
    var loop = host.Loop;
    if (options.Meter) MeterText.Show(loop, host.Meter);
#if DEBUG
    resources.WatchLayouts(loop);
#endif

    DriveScript? script = null;
    if (options.Preview is { } preview)
    {
        loop.Scenes.Register(LayoutPreview.MakeScene(preview.Layout));
        loop.Scenes.Load(LayoutPreview.SceneName);
        script = new(["wait 0.2", $"picture {preview.File}"], host.SavePicture);
    }
    else
    {
        loop.Scenes.Register(Gallery.MakeScene(EnginePages.All, options.Page));
        loop.Scenes.Load(Gallery.SceneName);
        if (options.Script is { } file) script = new(File.ReadAllLines(file), host.SavePicture);
    }
    if (script is not null)
    {
        host.Step = 1 / 60f;
        loop.Routines.Run(script.Play(loop));
    }
    host.Run();
    if (script?.Fault is { } fault)
    {
        Console.Error.WriteLine(fault);
        return 1;
    }
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}
