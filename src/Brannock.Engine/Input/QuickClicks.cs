using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>Counts the presses of the mouse, also those that are over before the next frame asks for its state.</summary>
internal static unsafe class QuickClicks
{
    private const uint ButtonDown = 0x401, FromFinger = uint.MaxValue;
    private const byte LeftButton = 1;

    private static int s_presses;

    public static void Watch()
    {
        var add = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void*, MouseButton*, int>, void*, void>)SdlWindow.Export("SDL_AddEventWatch");
        if (add != null) add(&OnEvent, null);
    }

    /// <summary>How often the left button went down since the last call.</summary>
    public static int Take() => Interlocked.Exchange(ref s_presses, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(void* data, MouseButton* e)
    {
        if (e->Type == ButtonDown && e->Button == LeftButton && e->Device != FromFinger) Interlocked.Increment(ref s_presses);
        return 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct MouseButton
    {
        public uint Type, Time, Window, Device;
        public byte Button;
    }
}
