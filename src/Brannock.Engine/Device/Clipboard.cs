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

/// <summary>The system's; it needs the window.</summary>
public sealed unsafe class SystemClipboard : IClipboard
{
    private static readonly delegate* unmanaged<byte*> s_get = (delegate* unmanaged<byte*>)SdlWindow.Export("SDL_GetClipboardText");
    private static readonly delegate* unmanaged<byte*, int> s_set = (delegate* unmanaged<byte*, int>)SdlWindow.Export("SDL_SetClipboardText");
    private static readonly delegate* unmanaged<void*, void> s_free = (delegate* unmanaged<void*, void>)SdlWindow.Export("SDL_free");

    public string Text
    {
        get
        {
            if (s_get == null || s_free == null) return "";
            var text = s_get();
            var copy = Marshal.PtrToStringUTF8((nint)text) ?? "";
            s_free(text);
            return copy;
        }
        set
        {
            if (s_set == null) return;
            fixed (byte* text = System.Text.Encoding.UTF8.GetBytes(value + '\0')) s_set(text);
        }
    }
}
