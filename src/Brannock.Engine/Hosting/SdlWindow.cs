using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using StbImageSharp;
using static Brannock.Engine.Sdl;

namespace Brannock.Engine;

/// <summary>What the game library does not offer for its window: an icon from a file, whether it is minimised, the clipboard.</summary>
internal static unsafe class SdlWindow
{
    private const uint Minimised = 0x40;

    /// <summary>Without a display the library draws into memory.</summary>
    public static bool HasDisplay => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) is not ("offscreen" or "dummy" or "evdev" or null);

    /// <summary>Pixels on one side. Only the thread that draws can ask, once there is a window.</summary>
    public static int LongestTexture
    {
        get
        {
            const int maxTextureSize = 0x0D33;
            var longest = 4096;
            if (SDL_GL_GetProcAddress("glGetIntegerv") is not 0 and var ask) ((delegate* unmanaged<int, int*, void>)ask)(maxTextureSize, &longest);
            return longest;
        }
    }

    /// <summary>X would end the program at the first fault, such as a broken driver's, without a word to whoever has clicked an icon.</summary>
    public static void OutliveFaults()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libX11.so.6", out var library)
            && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set))
            ((delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)set)(&Ignore);
    }

    /// <summary>The game library keeps the screen awake, which is for films. An idle game is left open for hours.</summary>
    public static void LetScreenSleep(nint window)
    {
        const int x11 = 2, version = 2;
        SDL_EnableScreenSaver();
        // Where no desktop answers, that forgets to tell the X server. First comes the version and the system, then the display
        var info = stackalloc nint[64];
        *(byte*)info = version;
        if (OperatingSystem.IsLinux() && SDL_GetWindowWMInfo(window, info) != 0 && ((int*)info)[1] == x11
            && NativeLibrary.TryLoad("libXss.so.1", out var library) && NativeLibrary.TryGetExport(library, "XScreenSaverSuspend", out var suspend))
            ((delegate* unmanaged<nint, int, void>)suspend)(info[1], 0);
    }

    public static bool IsMinimised(nint window) => (SDL_GetWindowFlags(window) & Minimised) != 0;

    public static void Hide(nint window) => SDL_HideWindow(window);

    /// <summary>In pixels, as the graphics device sees it.</summary>
    public static Point DrawnSizeOf(nint window)
    {
        SDL_GL_GetDrawableSize(window, out var width, out var height);
        return new(width, height);
    }

    /// <summary>How far the window's inside lies right of its frame's corner and below it.</summary>
    public static Point FrameOf(nint window) =>
        SDL_GetWindowBordersSize(window, out var top, out var left, out _, out _) == 0 ? new(left, top) : default;

    /// <summary>What the screen has free for the inside of the window: without the task bar and the window's own frame.</summary>
    public static Rectangle? FindRoom(nint window)
    {
        Rectangle room;
        if (SDL_GetDisplayUsableBounds(Math.Max(0, SDL_GetWindowDisplayIndex(window)), &room) != 0) return null;
        // Where the desktop frames a window only once it is shown, it also moves the inside down by the title bar
        if (SDL_GetWindowBordersSize(window, out var top, out var left, out var bottom, out var right) != 0 || top == 0)
            (top, left, bottom, right) = (0, 0, Math.Max(40, room.Height / 25), 0);
        return new(room.X + left, room.Y + top, room.Width - left - right, room.Height - top - bottom);
    }

    /// <summary>Marks the window in the task bar until it has the focus, or takes the mark back.</summary>
    public static void AskForAttention(nint window, bool isAsking)
    {
        const int cancel = 0, untilFocused = 2;
        SDL_FlashWindow(window, isAsking ? untilFocused : cancel);
    }

    public static void Restore(nint window)
    {
        SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    public static void SetIcon(nint window, ImageResult picture)
    {
        fixed (byte* pixels = picture.Data)
        {
            var surface = SDL_CreateRGBSurfaceFrom(pixels, picture.Width, picture.Height, 32, picture.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            SDL_SetWindowIcon(window, surface);
            SDL_FreeSurface(surface);
        }
    }

    [UnmanagedCallersOnly]
    private static int Ignore(nint display, nint fault) => 0;
}
