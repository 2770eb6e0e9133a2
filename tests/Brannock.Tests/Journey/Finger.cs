/*
 * Turns taps, drags, keys and waits into frames of the headless game. They all end in Spend, which
 * runs one frame and moves the clock of the house by the same time, so the two stay together. Tap
 * looks for a node over several frames and has Reach scroll it into view; TapAt touches a point
 * without any check.
 */
using System.Numerics;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.World;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.Journey;

/// <summary>All the input of the journey. It taps only what lies on top, and scrolls there as a player does.</summary>
internal sealed class Finger(GameHouse house)
{
    public const float FRAME_SECONDS = 0.25f;
    private const int MOST_SCROLLS = 20, PATIENCE_FRAMES = 8;
    private const float LONGEST_DRAG = 300, HALF_A_KEY = 2;

    public event Action? FramePassed;

    public int Taps { get; private set; }

    private HeadlessHost Host => house.Host;

    /// <summary>One frame, however long.</summary>
    public void Wait(float seconds = FRAME_SECONDS) => Spend(seconds, Host.Frame);

    /// <summary>
    /// The topmost thing at the node's own point must be the node or something below it in the
    /// tree: an icon on a button will do, a dialog over it won't.
    /// </summary>
    public bool CanTap(Node? node) =>
        node is { ActiveInTree: true } && Host.Loop.Use<Pointers>() is { IsLocked: false } pointers && IsInWindow(Host.ScreenPoint(node))
        && pointers.HitTest(Host.ScreenPoint(node))?.Node is { } top && (top == node || top.IsBelow(node));

    /// <summary>Waits a moment for the node of that name. False when it doesn't come, or stays covered.</summary>
    public bool Tap(string name) => Tap(() => Host.Loop.Scenes.FindActive(name));

    public bool Tap(Node? node) => node is not null && Tap(() => node);

    /// <summary>
    /// Searches anew in each frame, as the node may appear only when a screen has opened. Eight
    /// tries with a wait of 0.25 s after each make two seconds, besides the time for scrolling.
    /// </summary>
    public bool Tap(Func<Node?> find)
    {
        for (var frame = 0; frame < PATIENCE_FRAMES; frame++)
        {
            if (find() is { ActiveInTree: true } node && Reach(node))
            {
                TapAt(Host.ScreenPoint(node));
                return true;
            }
            Wait();
        }
        return false;
    }

    public void TapAt(Vector2 point, float frameSeconds = FRAME_SECONDS)
    {
        Taps++;
        Spend(frameSeconds, () => Host.MovePointer(point, down: true));
        Spend(frameSeconds, () => Host.MovePointer(point));
    }

    public void Type(string text) => Spend(FRAME_SECONDS, () => Host.Type(text));

    private bool Reach(Node node)
    {
        for (var scrolls = 0; scrolls < MOST_SCROLLS; scrolls++)
        {
            if (CanTap(node)) return true;
            var before = Host.ScreenPoint(node);
            if (node.Layer().IsWorld()) ScrollTown(node);
            else if (ListAround(node) is { } list && CanTap(list)) Drag(Host.ScreenPoint(list), Host.ScreenPoint(list) - before);
            // A node that has hardly moved is at the end of its list or has nothing to scroll it,
            // so more turns would not help.
            if (!node.ActiveInTree || Vector2.Distance(before, Host.ScreenPoint(node)) < 1) break;
        }
        return CanTap(node);
    }

    private void ScrollTown(Node node)
    {
        // Within 2 of the camera's height no key is pressed; the node then stays where it is and
        // Reach gives up.
        var way = node.WorldPosition.Y - house.Get<TamselCamera>().Height;
        if (Math.Abs(way) > HALF_A_KEY) Spend(FRAME_SECONDS, () => Host.Press(way > 0 ? Keys.Up : Keys.Down));
    }

    /// <summary>The finger rests before it lets go, so that the list doesn't run on.</summary>
    private void Drag(Vector2 from, Vector2 way)
    {
        if (way.Length() < Pointers.DragThreshold) return;
        var direction = Vector2.Normalize(way);
        // The first stretch only makes the touch count as a drag, so it is added to the way and
        // not taken from it.
        var grip = from + direction * Pointers.DragThreshold;
        // A way of 600 is cut to 300 here, and the next turn of Reach measures what is left.
        var end = grip + direction * Math.Min(way.Length(), LONGEST_DRAG);
        foreach (var point in (Vector2[])[from, grip, end, end]) Spend(FRAME_SECONDS, () => Host.MovePointer(point, down: true));
        Spend(FRAME_SECONDS, () => Host.MovePointer(end));
    }

    private static Node? ListAround(Node node) => node.GetInParents<ScrollView>() is { } list ? (list.Outer ?? list).Node : null;

    /// <summary>
    /// Clamp leaves a point within the bounds unchanged, so equal means inside, edges included.
    /// </summary>
    private bool IsInWindow(Vector2 point) => point == Vector2.Clamp(point, Vector2.Zero, Host.Cameras.Screen);

    private void Spend(float seconds, Action frame)
    {
        // The step must be set before the frame that uses it. Listeners are called last and see
        // the game after the frame.
        Host.Step = seconds;
        house.Time.Advance(TimeSpan.FromSeconds(seconds));
        frame();
        FramePassed?.Invoke();
    }
}
