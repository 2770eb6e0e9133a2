using System.Runtime.InteropServices;

namespace Brannock.Engine;

public interface IClipboard
{
    string Text { get; set; }
}

public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}

/// <summary>The system's, through the library that also opens the window; it needs the window.</summary>
public sealed partial class SystemClipboard : IClipboard
{
    private static readonly string[] s_files = ["SDL2.dll", "libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib"];

    static SystemClipboard() => NativeLibrary.SetDllImportResolver(typeof(SystemClipboard).Assembly, static (name, assembly, path) =>
    {
        if (name != "SDL2") return 0;
        foreach (var file in s_files)
            if (NativeLibrary.TryLoad(file, assembly, path, out var library)) return library;
        return 0;
    });

    public string Text
    {
        get
        {
            var text = GetText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                Free(text);
            }
        }
        set => _ = SetText(value);
    }

    [LibraryImport("SDL2", EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetText();

    [LibraryImport("SDL2", EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetText(string text);

    [LibraryImport("SDL2", EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);
}
