using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>Remembers where the mouse went down and up, also when both are over before the next frame asks for its state.</summary>
internal static unsafe class QuickClicks
{
    private const uint FromFinger = uint.MaxValue;
    private const byte LeftButton = 1;
    /// <summary>Pixels that a hand may tremble between two clicks on the same thing.</summary>
    private const int Tremble = 8;

    private static readonly List<Change> s_changes = [];

    public static void Watch() => Sdl.SDL_AddEventWatch(&OnEvent, null);

    /// <summary>Takes the oldest change of that kind. What came before it tells nothing new and is forgotten.</summary>
    public static bool TryTake(bool down, out Change change)
    {
        lock (s_changes)
        {
            var place = s_changes.FindIndex(c => c.Down == down);
            change = place < 0 ? default : s_changes[place];
            s_changes.RemoveRange(0, place < 0 ? s_changes.Count : place + 1);
            return place >= 0;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(void* data, Notice* e)
    {
        if (e->Type is Notice.MouseDown or Notice.MouseUp && e->Button == LeftButton && e->Device != FromFinger)
            lock (s_changes) Add(new(e->Type == Notice.MouseDown, e->X, e->Y, 1));
        return 0;
    }

    /// <summary>Clicks on one place that no frame has seen yet become one.</summary>
    private static void Add(Change change)
    {
        if (change.Down && s_changes is [.., { Down: true } last, _]
            && Math.Max(Math.Abs(last.X - change.X), Math.Abs(last.Y - change.Y)) <= Tremble)
        {
            s_changes.RemoveRange(s_changes.Count - 2, 2);
            change = last with { Presses = last.Presses + 1 };
        }
        s_changes.Add(change);
    }

    /// <summary>The place is in pixels of the window, y down.</summary>
    public readonly record struct Change(bool Down, int X, int Y, int Presses);
}
