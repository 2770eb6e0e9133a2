using Brannock.Saves;
using Tivra;

namespace Brannock.Tests.World;

public sealed class QuietFrameTests
{
    private const int FRAMES = 600;
    /// <summary>Frames in which something happens unseen: a clip's event, a figure's first new pose, the search for a trade.</summary>
    private const int MOST_UNSEEN = 16;

    /// <summary>Figures move and rain falls meanwhile. The save changes twice a second, since it holds the time.</summary>
    [Theory]
    [InlineData("Town 12")]
    [InlineData("Offers")]
    [InlineData("RegattaBalloon")]
    public void Frames_without_a_save_or_anything_new_to_show_rarely_allocate(string page)
    {
        using var house = new GalleryHouse(page);
        var (host, saves) = (house.Host, 0);
        house.Get<IEventManager>().Subscribe<PreSerializationEvent>(_ => saves++);
        house.Get<IEventManager>().Subscribe<SavedDataSerializedEvent>(_ => saves++);
        host.Painter.Records = true;
        host.Run(10);
        var quiet = new List<long>();

        for (var frame = 0; frame < FRAMES; frame++)
        {
            var (shown, savesBefore) = (Shown().ToHashSet(), saves);
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Frame();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (saves == savesBefore && shown.IsSupersetOf(Shown())) quiet.Add(bytes);
        }

        Assert.InRange(quiet.Count, FRAMES * 3 / 4, FRAMES);
        Assert.InRange(quiet.Count(static bytes => bytes > 0), 0, MOST_UNSEEN);

        IEnumerable<string> Shown() => host.Painter.Frame.Select(static drawn => drawn.What);
    }
}
