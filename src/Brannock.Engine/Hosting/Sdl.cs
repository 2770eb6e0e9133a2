/*
 * Declares the SDL2 functions that the engine calls directly, under SDL's own names. The first use
 * of the class runs the static constructor, which makes Load find the library. Results come back
 * raw, so callers check them: some functions return 0 for success, others 0 for failure.
 */
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Brannock.Engine;

/// <summary>Calls to the library under the game library's window, which can do more than that passes on.</summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";

    /// <summary>
    /// An assembly can have only one such resolver and a second registration throws, so further
    /// native libraries would have to be resolved here too. For other names 0 leaves the search to
    /// the runtime.
    /// </summary>
    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, _, _) => name == Library ? Load() : 0);

    /// <summary>The one that came with the game library.</summary>
    private static nint Load()
    {
        string[] names = OperatingSystem.IsWindows() ? ["SDL2.dll"] : OperatingSystem.IsMacOS() ? ["libSDL2.dylib", "libSDL2-2.0.0.dylib"] : ["libSDL2-2.0.so.0"];
        // Searched for as if the game library's assembly asked, since window handles and started
        // parts are valid only within the same loaded copy.
        foreach (var name in names)
            if (NativeLibrary.TryLoad(name, typeof(Game).Assembly, null, out var library)) return library;
        return 0;
    }

    /// <summary>
    /// Returns 0 on success. SDL counts the starts, so each needs its own SDL_QuitSubSystem.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial int SDL_InitSubSystem(uint parts);

    [LibraryImport(Library)]
    internal static partial void SDL_QuitSubSystem(uint parts);

    /// <summary>
    /// A pointer to text that SDL owns; declared as a string, the marshaller would try to free it.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint SDL_GL_GetProcAddress(string name);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint SDL_CreateWindow(string title, int x, int y, int width, int height, uint flags);

    [LibraryImport(Library)]
    internal static partial void SDL_DestroyWindow(nint window);

    [LibraryImport(Library)]
    internal static partial uint SDL_GetWindowFlags(nint window);

    [LibraryImport(Library)]
    internal static partial uint SDL_GetWindowID(nint window);

    [LibraryImport(Library)]
    internal static partial void SDL_HideWindow(nint window);

    [LibraryImport(Library)]
    internal static partial void SDL_RestoreWindow(nint window);

    [LibraryImport(Library)]
    internal static partial void SDL_RaiseWindow(nint window);

    [LibraryImport(Library)]
    internal static partial void SDL_FlashWindow(nint window, int how);

    [LibraryImport(Library)]
    internal static partial int SDL_GetWindowDisplayIndex(nint window);

    [LibraryImport(Library)]
    internal static partial int SDL_GetDisplayUsableBounds(int display, Rectangle* room);

    [LibraryImport(Library)]
    internal static partial void SDL_GL_GetDrawableSize(nint window, out int width, out int height);

    [LibraryImport(Library)]
    internal static partial int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library)]
    internal static partial void SDL_SetWindowIcon(nint window, nint picture);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial void SDL_ShowSimpleMessageBox(uint flags, string title, string text, nint window);

    [LibraryImport(Library)]
    internal static partial nint SDL_GetWindowSurface(nint window);

    [LibraryImport(Library)]
    internal static partial void SDL_UpdateWindowSurface(nint window);

    /// <summary>
    /// Copies nothing: the pixels must stay pinned until SDL_FreeSurface. The pitch is the bytes of
    /// a row.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial nint SDL_CreateRGBSurfaceFrom(byte* pixels, int width, int height, int depth, int pitch, uint red, uint green, uint blue, uint alpha);

    [LibraryImport(Library)]
    internal static partial void SDL_UpperBlit(nint from, nint area, nint onto, nint place);

    [LibraryImport(Library)]
    internal static partial void SDL_FreeSurface(nint surface);

    /// <summary>
    /// Blocks until there is a notice; here 0 means failure.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial int SDL_WaitEvent(Notice* notice);

    [LibraryImport(Library)]
    internal static partial void SDL_PushEvent(Notice* notice);

    /// <summary>
    /// SDL may call hear from another thread, and keeps the pointer, so data must outlive the
    /// watch.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<void*, Notice*, int> hear, void* data);

    [LibraryImport(Library)]
    internal static partial void SDL_EnableScreenSaver();

    /// <summary>
    /// The caller must write SDL's version into info beforehand. Unlike most calls here with a
    /// result code, 0 means failure.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial int SDL_GetWindowWMInfo(nint window, nint* info);

    /// <summary>
    /// The caller owns the returned text and gives it back with SDL_free.
    /// </summary>
    [LibraryImport(Library)]
    internal static partial nint SDL_GetClipboardText();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial void SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    internal static partial void SDL_free(nint memory);
}
