/*
 * Paints a message and its buttons into a byte array and shows it through SDL's window surface.
 * Show starts SDL's video part and builds the object, whose constructor lays out and paints the
 * complete picture once. Wait then copies that picture to the window before each wait for a
 * notice, and Answer turns a notice into a button's index, or null to keep waiting. Without a
 * window or surface, Show falls back to SDL's own message box.
 */
using static Brannock.Engine.Sdl;

namespace Brannock.Engine;

/// <summary>
/// A small window that tells something and waits for a button. It needs no OpenGL, no fonts of the system and no game, so it can
/// say why there is none.
/// </summary>
internal sealed unsafe class MessageWindow
{
    private const uint Video = 0x20, Error = 0x10;
    private const float TextSize = 18, TextWidth = 480, Margin = 24, ButtonHeight = 44, LeastButton = 120, Line = 2, Corner = 10;
    private static readonly Color s_paper = new(0xFF, 0xF9, 0xEC), s_first = new(0x5B, 0xBB, 0x3A), s_other = new(0xA1, 0x6B, 0xD8);

    private readonly int _width, _height;
    /// <summary>
    /// Four bytes a pixel, rows from the top down: red, green, blue and one that stays 0, as Mix
    /// writes three.
    /// </summary>
    private readonly byte[] _pixels;
    private readonly RectF[] _buttons;

    private MessageWindow(string text, string[] captions)
    {
        Microsoft.Xna.Framework.Rectangle screen;
        // The sizes above hold up to a usable height of 1000 pixels and grow beyond it: 1440 gives
        // 1.44.
        var scale = SDL_GetDisplayUsableBounds(0, &screen) == 0 ? MathF.Max(1, screen.Height / 1000f) : 1;
        Typeface.Borrow(text);
        var body = new TextLayout(new(text, TextSize * scale, Width: TextWidth * scale, Markup: false));
        var names = Array.ConvertAll(captions, caption => new TextLayout(new(caption, TextSize * scale, Bold: true)));
        var (margin, height) = (Margin * scale, ButtonHeight * scale);
        var widths = Array.ConvertAll(names, name => MathF.Max(name.Size.X + 2 * margin, LeastButton * scale));
        // Buttons stand half a margin apart. At scale 1, two of the least width need 120 + 120 +
        // 12 = 252, or 300 with the outer margins.
        _width = (int)MathF.Ceiling(MathF.Max(body.Size.X, widths.Sum() + (widths.Length - 1) * margin / 2) + 2 * margin);
        _height = (int)MathF.Ceiling(body.Size.Y + height + 3 * margin);
        _pixels = new byte[_width * _height * 4];
        _buttons = new RectF[captions.Length];

        // One pixel larger on each side, so that the rounded corners fall outside and every pixel
        // gets the full paper colour.
        Fill(new(-1, -1, _width + 2, _height + 2), 1, s_paper);
        Write(body, new(margin, margin), TextStyle.Ink);
        var (right, line) = (_width - margin, Line * scale);
        // From right to left, so the first button is the rightmost: at scale 1 and width 528, two
        // least buttons start at 384 and 252.
        for (var i = 0; i < captions.Length; right -= widths[i++] + margin / 2)
        {
            var button = _buttons[i] = new(right - widths[i], _height - margin - height, widths[i], height);
            Fill(button, Corner * scale, TextStyle.Ink);
            Fill(new(button.X + line, button.Y + line, button.Width - 2 * line, button.Height - 2 * line), Corner * scale - line, i == 0 ? s_first : s_other);
            Write(names[i], button.Center - names[i].Size / 2, Color.White);
        }
    }

    /// <summary>
    /// The first button answers to Enter, the last to Escape. Returns the place of the one that was pressed; -1 when the window was
    /// closed, or can't be shown.
    /// </summary>
    public static int Show(string title, string text, params string[] buttons)
    {
        if (SDL_InitSubSystem(Video) != 0) return -1;
        try
        {
            if (!SdlWindow.HasDisplay) return -1;
            // Null means that no window or surface was to be had; -1 is an answer, and brings no
            // second box.
            if (new MessageWindow(text, buttons).Wait(title) is { } answer) return answer;
            // Some desktops offer windows only to OpenGL. Their own box has a single button
            SDL_ShowSimpleMessageBox(Error, title, text, 0);
            return -1;
        }
        finally
        {
            SDL_QuitSubSystem(Video);
        }
    }

    private int? Wait(string title)
    {
        const int centred = 0x2FFF0000;
        var window = SDL_CreateWindow(title, centred, centred, _width, _height, 0);
        if (window == 0) return null;
        SDL_RaiseWindow(window);
        var id = SDL_GetWindowID(window);
        // What other windows are told meanwhile, they hear afterwards
        var others = new List<Notice>();
        int? answer = null;
        while (answer is null && TryDraw(window))
        {
            Notice notice;
            if (SDL_WaitEvent(&notice) == 0) answer = -1;
            else if (notice.Type == Notice.Quit) answer = -1;
            // A key belongs to no window while none has the focus
            else if (notice.Window == id || notice.Window == 0) answer = Answer(notice);
            else others.Add(notice);
        }
        SDL_DestroyWindow(window);
        // Only after the loop: pushed back inside it, they would be read again at once, without
        // end.
        foreach (var notice in others) SDL_PushEvent(&notice);
        return answer;
    }

    private int? Answer(in Notice notice)
    {
        const int enter = 13, escape = 27, space = 32, otherEnter = 0x40000058;
        switch (notice.Type)
        {
            case Notice.WindowChange when notice.Change == Notice.Closed:
                return -1;
            case Notice.KeyDown when notice.Key is enter or otherEnter or space:
                return 0;
            case Notice.KeyDown when notice.Key == escape:
                return _buttons.Length - 1;
            case Notice.MouseUp:
                var place = new Vector2(notice.X, notice.Y);
                // The release alone decides, of whichever mouse button. Beside the buttons
                // FindIndex gives -1, which becomes null, and the wait goes on.
                return Array.FindIndex(_buttons, button => button.Contains(place)) is >= 0 and var pressed ? pressed : null;
            default:
                return null;
        }
    }

    private bool TryDraw(nint window)
    {
        if (SDL_GetWindowSurface(window) is not (not 0 and var surface)) return false;
        fixed (byte* pixels = _pixels)
        {
            // This surface uses the array's own memory, so it must be freed before the pin ends.
            // The alpha mask of 0 makes SDL ignore the fourth byte, which would otherwise mean
            // transparent.
            var picture = SDL_CreateRGBSurfaceFrom(pixels, _width, _height, 32, _width * 4, 0xFF, 0xFF00, 0xFF0000, 0);
            SDL_UpperBlit(picture, 0, surface, 0);
            SDL_FreeSurface(picture);
        }
        SDL_UpdateWindowSurface(window);
        return true;
    }

    /// <summary>From the upper left corner, y down.</summary>
    private void Write(TextLayout text, Vector2 corner, Color color)
    {
        foreach (var glyph in text.Glyphs)
        {
            // glyph.Y counts upwards from the layout's lower edge, hence the subtraction. The
            // fraction of x that whole pixels lose goes into the key as a step.
            var (x, y) = (corner.X + glyph.X, (int)MathF.Round(corner.Y + text.Size.Y - glyph.Y));
            var key = new GlyphKey(glyph.Index, glyph.Bold, glyph.Size, (int)((x - MathF.Floor(x)) * GlyphKey.Steps), 0);
            var (left, top, width, height) = Glyphs.Measure(key);
            if (width <= 0 || height <= 0) continue;
            var cover = Glyphs.Draw(key, width, height);
            for (var i = 0; i < cover.Length; i++) Mix((int)x + left + i % width, y + top + i / width, color, cover[i] / 255f);
        }
    }

    private void Fill(RectF place, float radius, Color color)
    {
        // With y down, Top, the larger y, is the lower edge.
        for (var y = (int)place.Y; y < place.Top; y++)
            for (var x = (int)place.X; x < place.Right; x++)
            {
                // How far the pixel lies outside the rectangle that the corners' centres make
                var away = Vector2.Max(Vector2.Abs(new Vector2(x + 0.5f, y + 0.5f) - place.Center) - place.Size / 2 + new Vector2(radius), Vector2.Zero);
                // The edge is softened over one pixel: with radius 10, a distance of 9.5 gives 1,
                // 10 gives 0.5 and 10.5 gives 0.
                Mix(x, y, color, Math.Clamp(radius - away.Length() + 0.5f, 0, 1));
            }
    }

    private void Mix(int x, int y, Color color, float share)
    {
        // Drops what sticks out of the picture, as the paper's rectangle does.
        if (x < 0 || y < 0 || x >= _width || y >= _height) return;
        var pixel = _pixels.AsSpan((y * _width + x) * 4, 3);
        (pixel[0], pixel[1], pixel[2]) = (Mixed(pixel[0], color.R), Mixed(pixel[1], color.G), Mixed(pixel[2], color.B));

        byte Mixed(byte below, byte above) => (byte)MathF.Round(below + (above - below) * share);
    }
}
