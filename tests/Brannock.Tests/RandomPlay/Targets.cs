using System.Numerics;
using Brannock.Engine;

namespace Brannock.Tests.RandomPlay;

/// <summary>Something that takes a press, and a point of the window at which nothing covers it.</summary>
internal sealed record Target(string Name, Vector2 Point);

internal static class Targets
{
    private const int NAMED_LEVELS = 3;

    /// <summary>All that a tap reaches now.</summary>
    public static List<Target> FindTargets(this HeadlessHost host)
    {
        var (pointers, size) = (host.Loop.Use<Pointers>(), host.Cameras.Screen);
        var found = new Dictionary<Node, Target>();
        var middles = host.Loop.Drawables.Sorted.Where(static item => item.Graphic.Hit).Select(item => host.ScreenPoint(item.Graphic.Node));
        // A backdrop's middle is covered by its dialog
        foreach (var point in middles.Append(size * new Vector2(0.02f, 0.6f)).Distinct().ToArray())
        {
            var isInWindow = point.X >= 0 && point.Y >= 0 && point.X < size.X && point.Y < size.Y;
            if (isInWindow && TakerOf(pointers.HitTest(point)?.Node) is { } taker) found.TryAdd(taker, new(NameOf(taker), point));
        }
        return [.. found.Values];
    }

    private static Node? TakerOf(Node? node)
    {
        while (node is not null && node.Get<IPointerClick>() is null && node.Get<IPointerDown>() is null) node = node.Parent;
        return node;
    }

    private static string NameOf(Node node, int levels = NAMED_LEVELS) =>
        levels > 1 && node.Parent is { } parent ? $"{NameOf(parent, levels - 1)}/{node.Name}" : node.Name;
}
