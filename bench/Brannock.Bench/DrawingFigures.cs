/*
 * Prints one table row for each of two home-made scenes and for each page of the engine's gallery.
 * Every row gets its own loop in a headless host, which runs twice: first with the painter
 * recording, then without. Run does the timing for both, and the bytes come from the recording run
 * alone.
 */
using System.Diagnostics;
using Autofac;
using Brannock.Engine;

namespace Brannock.Bench;

internal sealed class DrawingFigures(int frames)
{
    public void Print()
    {
        var scenes = new DrawingScenes(new Sprites());
        Console.WriteLine("| Page | drawn | draw calls | ms a frame, batched | frames a second, headless | bytes a frame |");
        Console.WriteLine("| --- | --- | --- | --- | --- | --- |");
        Measure("300 boxes with labels", scenes.Boxes);
        Measure("full town", scenes.Town);
        foreach (var page in EnginePages.All) MeasureGallery(page.Name);
    }

    private void MeasureGallery(string page)
    {
        // The container is told not to own the resources, so this using disposes them, after the
        // measurement has returned.
        using var resources = new FileResources();
        var services = new ContainerBuilder();
        services.RegisterModule(new EngineModule());
        services.RegisterInstance<IResources>(resources).ExternallyOwned();
        Measure($"gallery, {page}", Gallery.MakeScene(EnginePages.All, page), services.Build());
    }

    private void Measure(string name, Action<Scene> build) => Measure(name, new SceneDefinition(name, build), null);

    private void Measure(string name, SceneDefinition scene, IContainer? services)
    {
        using var host = new HeadlessHost(new Loop(services));
        host.Loop.Scenes.Register(scene);
        host.Loop.Scenes.Load(scene.Name);
        host.Painter.Records = true;
        var (batched, bytes) = Run(host);
        // These counts belong to the recording run, so they are read before recording is switched
        // off and the host runs again.
        var (drawn, calls) = (host.Painter.Count, host.Painter.DrawCalls);
        host.Painter.Records = false;
        var (headless, _) = Run(host);
        // The headless figure is turned from milliseconds a frame into frames a second: 0.5 ms
        // gives 2000.
        Console.WriteLine(FormattableString.Invariant($"| {name} | {drawn} | {calls} | {batched:0.00} | {1000 / headless:0} | {bytes} |"));
    }

    private (double Milliseconds, long Bytes) Run(HeadlessHost host)
    {
        // A quarter as many frames run unmeasured first, 500 before 2000, so that first-time work
        // stays out of the averages.
        for (var i = 0; i < frames / 4; i++) host.Frame();
        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < frames; i++) host.Frame();
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames, (GC.GetAllocatedBytesForCurrentThread() - bytes) / frames);
    }
}
