using System.Reflection;
using Autofac;

namespace Tivra.Tools;

/// <summary>A program of the framework. Each page is a scene made from the layout "(page)Page"; the first one opens at the start.</summary>
public sealed class Tool(string name, Assembly assembly, params string[] pages)
{
    /// <summary>Composes the tool for any host.</summary>
    public Loop CreateLoop(ToolOptions options, TimeProvider time)
    {
        var resources = new ToolResources(assembly, typeof(Tool).Assembly, typeof(PlotPointController).Assembly);
        var builder = new ContainerBuilder();
        builder.RegisterModule(new EngineModule());
        builder.RegisterInstance<IResources>(resources);
        builder.RegisterInstance(options);
        builder.RegisterInstance(time);
        builder.RegisterInstance(new StoryFolder(options.Stories));
        var loop = new Loop(builder.Build());
        foreach (var page in pages) loop.Scenes.Register(new(page, scene => scene.Add(resources.CreateLayout($"{page}Page"))));
        loop.Scenes.Load(options.Page ?? pages[0]);
        return loop;
    }

    /// <summary>Shows the window until it is closed, and answers the exit code.</summary>
    public int Run(string[] arguments)
    {
        var options = ToolOptions.Read(name, arguments);
        if (options is null || !pages.Contains(options.Page ?? pages[0]))
            return Fail($"{ToolOptions.Help}\n\nPages: {string.Join(", ", pages)}");
        try
        {
            var script = options.Script is null ? null : new DriveScript(File.ReadAllLines(options.Script));
            // Before the pages are made: what goes wrong there is a fault too
            if (script is not null) Log.Sink = script.Watch(Log.Sink);
            using var folderLock = FolderLock.Take(options.Data);
            Show(CreateLoop(options, TimeProvider.System), script);
            return script?.Fault is { } fault ? Fail(fault) : 0;
        }
        catch (Exception e) when (e is NoDisplayException or IOException)
        {
            return Fail(e.Message);
        }
    }

    private void Show(Loop loop, DriveScript? script)
    {
        EndSignals.Follow(loop);
        using var host = new WindowHost(loop, ToolScreen.Width, ToolScreen.Height, unseen: script is not null);
        host.Title = $"Tivra {name}";
        if (script is not null)
        {
            host.Step = 1 / 60f;
            host.DrawsEvery = 30;
            loop.Routines.Run(script.Play(loop, host.SavePicture));
        }
        host.Run();
    }

    private static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 1;
    }
}
