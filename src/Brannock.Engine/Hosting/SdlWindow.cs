using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using StbImageSharp;

namespace Brannock.Engine;

/// <summary>What the game library does not offer for its window: an icon from a file, whether it is minimised, the clipboard.</summary>
internal static unsafe class SdlWindow
{
    private const uint Minimised = 0x40;
    private static readonly nint s_library = Load();
    private static readonly delegate* unmanaged<nint, uint> s_flags =
        (delegate* unmanaged<nint, uint>)Export("SDL_GetWindowFlags");

    /// <summary>Without a display the library draws into memory.</summary>
    public static bool HasDisplay
    {
        get
        {
            var driver = (delegate* unmanaged<nint>)Export("SDL_GetCurrentVideoDriver");
            return driver == null || Marshal.PtrToStringUTF8(driver()) is not ("offscreen" or "dummy" or "evdev" or null);
        }
    }

    /// <summary>Pixels on one side. Only the thread that draws can ask, once there is a window.</summary>
    public static int LongestTexture
    {
        get
        {
            const int maxTextureSize = 0x0D33;
            var longest = 4096;
            var find = (delegate* unmanaged<byte*, nint>)Export("SDL_GL_GetProcAddress");
            if (find == null) return longest;
            fixed (byte* name = "glGetIntegerv"u8)
                if (find(name) is not 0 and var ask) ((delegate* unmanaged<int, int*, void>)ask)(maxTextureSize, &longest);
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

    public static bool IsMinimised(nint window) => s_flags != null && (s_flags(window) & Minimised) != 0;

    public static void Hide(nint window)
    {
        if (Export("SDL_HideWindow") is not 0 and var hide) ((delegate* unmanaged<nint, void>)hide)(window);
    }

    /// <summary>What the screen has free for the inside of the window: without the task bar and the window's own frame.</summary>
    public static Rectangle? FindRoom(nint window)
    {
        var screenOf = (delegate* unmanaged<nint, int>)Export("SDL_GetWindowDisplayIndex");
        var free = (delegate* unmanaged<int, int*, int>)Export("SDL_GetDisplayUsableBounds");
        var frame = (delegate* unmanaged<nint, int*, int*, int*, int*, int>)Export("SDL_GetWindowBordersSize");
        if (screenOf == null || free == null || frame == null) return null;
        var room = stackalloc int[4];
        if (free(Math.Max(0, screenOf(window)), room) != 0) return null;
        int top, left, bottom, right;
        // Where the desktop frames a window only once it is shown, it also moves the inside down by the title bar
        if (frame(window, &top, &left, &bottom, &right) != 0 || top == 0) (top, left, bottom, right) = (0, 0, Math.Max(40, room[3] / 25), 0);
        return new(room[0] + left, room[1] + top, room[2] - left - right, room[3] - top - bottom);
    }

    /// <summary>Marks the window in the task bar until it has the focus, or takes the mark back.</summary>
    public static void AskForAttention(nint window, bool isAsking)
    {
        const int cancel = 0, untilFocused = 2;
        var flash = (delegate* unmanaged<nint, int, int>)Export("SDL_FlashWindow");
        if (flash != null) flash(window, isAsking ? untilFocused : cancel);
    }

    public static void Restore(nint window)
    {
        foreach (var name in (string[])["SDL_RestoreWindow", "SDL_RaiseWindow"])
            if (Export(name) is not 0 and var call) ((delegate* unmanaged<nint, void>)call)(window);
    }

    /// <summary>
    /// A dialog of the system's own, which needs no window. The first button answers to Enter, the last to Escape. Returns the place
    /// of the one that was pressed; -1 when the dialog was closed, or could not be shown.
    /// </summary>
    public static int ShowMessage(string title, string text, params string[] buttons)
    {
        const uint error = 0x10, leftToRight = 0x80, enter = 1, escape = 2;
        var show = (delegate* unmanaged<MessageBox*, int*, int>)Export("SDL_ShowMessageBox");
        if (show == null) return -1;
        var texts = Array.ConvertAll([title, text, .. buttons], Marshal.StringToCoTaskMemUTF8);
        var choices = stackalloc MessageButton[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
            choices[i] = new() { Flags = (i == 0 ? enter : 0) | (i == buttons.Length - 1 ? escape : 0), Id = i, Text = texts[i + 2] };
        var box = new MessageBox { Flags = error | leftToRight, Title = texts[0], Text = texts[1], Count = buttons.Length, Buttons = choices };
        int pressed;
        if (show(&box, &pressed) != 0) pressed = -1;
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        return pressed;
    }

    public static void SetIcon(nint window, ImageResult picture)
    {
        var create = (delegate* unmanaged<void*, int, int, int, int, uint, uint, uint, uint, nint>)Export("SDL_CreateRGBSurfaceFrom");
        var set = (delegate* unmanaged<nint, nint, void>)Export("SDL_SetWindowIcon");
        var free = (delegate* unmanaged<nint, void>)Export("SDL_FreeSurface");
        if (create == null || set == null || free == null) return;
        fixed (byte* pixels = picture.Data)
        {
            var surface = create(pixels, picture.Width, picture.Height, 32, picture.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            set(window, surface);
            free(surface);
        }
    }

    [UnmanagedCallersOnly]
    private static int Ignore(nint display, nint fault) => 0;

    internal static nint Export(string name) => s_library != 0 && NativeLibrary.TryGetExport(s_library, name, out var address) ? address : 0;

    private static nint Load()
    {
        string[] names = OperatingSystem.IsWindows() ? ["SDL2.dll"] : OperatingSystem.IsMacOS() ? ["libSDL2.dylib", "libSDL2-2.0.0.dylib"] : ["libSDL2-2.0.so.0"];
        foreach (var name in names)
            if (NativeLibrary.TryLoad(name, typeof(Microsoft.Xna.Framework.Game).Assembly, null, out var library)) return library;
        return 0;
    }

    private struct MessageBox
    {
        public uint Flags;
        public nint Window;
        public nint Title, Text;
        public int Count;
        public MessageButton* Buttons;
        public nint Colours;
    }

    private struct MessageButton
    {
        public uint Flags;
        public int Id;
        public nint Text;
    }
}
