/*
 * Offers the clipboard as one string, kept in memory or handed to SDL.
 */
using System.Runtime.InteropServices;
using static Brannock.Engine.Sdl;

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
public sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get
        {
            var text = SDL_GetClipboardText();
            // The copy must exist before SDL_free releases the native text; a null pointer reads
            // as empty.
            var copy = Marshal.PtrToStringUTF8(text) ?? "";
            SDL_free(text);
            return copy;
        }
        set => SDL_SetClipboardText(value);
    }
}
