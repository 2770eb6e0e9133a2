/*
 * Opens the pages of EnginePages one by one without a window, and checks that they log nothing and
 * that a page at rest allocates no memory per frame. The page runs for two seconds first, so that
 * loading and first-time work are over before BytesOf counts.
 */
using Autofac;

namespace Brannock.Engine.Tests;

public sealed class GalleryTests
{
    public static TheoryData<string> Pages => [.. EnginePages.All.Select(static p => p.Name)];

    [Theory]
    [MemberData(nameof(Pages))]
    public void A_page_opens_and_when_nothing_moves_a_frame_allocates_nothing(string page)
    {
        var faults = new List<string>();
        // Takes each message whatever its level, so even a notice makes the test fail.
        Log.Sink = (level, text) => faults.Add(text);
        using var resources = new FileResources();
        var services = new ContainerBuilder();
        services.RegisterModule(new EngineModule());
        // ExternallyOwned leaves the disposal to the using above, which comes after that of the
        // host, as usings end in reverse order.
        services.RegisterInstance<IResources>(resources).ExternallyOwned();
        using var host = new HeadlessHost(new Loop(services.Build()));
        host.Loop.Scenes.Register(Gallery.MakeScene(EnginePages.All, page));
        host.Loop.Scenes.Load(Gallery.SceneName);
        host.Run(2);
        Assert.NotNull(host.Find($"Stage/{page}"));

        // A face that changes looks its sprites up by new names
        var mayAllocate = page == "Figures" ? 100 * 64 : 0;
        // The least of three measurements counts, so a single late allocation does no harm, but
        // one in each frame shows up in all three. "Figures" may use 64 bytes a frame, 6400 in
        // all.
        Assert.InRange(Enumerable.Range(0, 3).Min(_ => BytesOf(host, frames: 100)), 0, mayAllocate);
        Assert.Empty(faults);
    }

    private static long BytesOf(HeadlessHost host, int frames)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++) host.Frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
