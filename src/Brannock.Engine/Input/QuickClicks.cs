using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>Remembers presses of the mouse that are over before the next frame asks for its state.</summary>
internal static unsafe class QuickClicks
{
    private const uint ButtonDown = 0x401, FromFinger = uint.MaxValue;
    private const byte LeftButton = 1;

    private static volatile bool s_pressed;

    public static void Watch()
    {
        var add = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void*, MouseButton*, int>, void*, void>)SdlWindow.Export("SDL_AddEventWatch");
        if (add != null) add(&OnEvent, null);
    }

    /// <summary>Whether the left button went down since the last call.</summary>
    public static bool Take()
    {
        var pressed = s_pressed;
        s_pressed = false;
        return pressed;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(void* data, MouseButton* e)
    {
        if (e->Type == ButtonDown && e->Button == LeftButton && e->Device != FromFinger) s_pressed = true;
        return 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct MouseButton
    {
        public uint Type, Time, Window, Device;
        public byte Button;
    }
}
