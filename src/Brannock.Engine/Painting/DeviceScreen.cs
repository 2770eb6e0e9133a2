/*
 * Owns the textures behind the sheet numbers and draws the painter's batches with them. Show first
 * paints each pass into its own render target, then the main batches into whatever target was set
 * before. For each of these, Gather joins all corners in one array, Reserve makes the buffers
 * large enough, and Draw shows one batch after another from them. Sheets from Create have numbers
 * from 1 up, while the target of pass i is kept under ~i, so a negative number marks a render
 * target.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Brannock.Engine;

/// <summary>Brings finished batches to the graphics device.</summary>
internal sealed class DeviceScreen : ITextures, IDisposable
{
    private static readonly SamplerState s_smooth = new()
    {
        Filter = TextureFilter.Linear, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp, MaxMipLevel = Sheets.Levels,
    };

    /// <summary>
    /// Cutting and mending change only the stencil, not the colours.
    /// </summary>
    private static readonly BlendState s_unseen = new() { ColorWriteChannels = ColorWriteChannels.None };

    private readonly GraphicsDevice _device;
    private readonly SpriteEffect _paint;
    private readonly AlphaTestEffect _shape;
    private readonly Dictionary<int, Texture2D> _sheets = [];
    private int _created;
    private readonly Dictionary<(Stencil, int), DepthStencilState> _stencils = [];
    /// <summary>
    /// Kept between calls; its length also decides how large the buffers on the device become.
    /// </summary>
    private VertexPositionColorTexture[] _corners = [];
    private DynamicVertexBuffer? _vertices;
    private IndexBuffer? _indices;

    public DeviceScreen(GraphicsDevice device)
    {
        _device = device;
        _paint = new SpriteEffect(device);
        // Only pixels with an alpha above 127 get through, so the clear parts of a picture don't
        // mark the stencil.
        _shape = new AlphaTestEffect(device) { VertexColorEnabled = true, AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
    }

    public bool TakePixels => true;
    public int LongestSide { get; } = SdlWindow.LongestTexture;

    public int Create(int width, int height)
    {
        _sheets.Add(++_created, new Texture2D(_device, width, height, mipmap: true, SurfaceFormat.Color));
        return _created;
    }

    public void Remove(int sheet)
    {
        if (_sheets.Remove(sheet, out var texture)) texture.Dispose();
    }

    public void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels, int start) =>
        _sheets[sheet].SetData(level, new Microsoft.Xna.Framework.Rectangle(x, y, width, height), pixels, start, width * height);

    public void Show(Painter painter, Color background)
    {
        // Read before a render target is set, since that changes the viewport.
        var window = new Vector2(_device.Viewport.Width, _device.Viewport.Height);
        // Frees targets that this frame no longer needs: with 1 pass after 3, those under -2 and
        // -3 go. They have no gaps, so the first missing one ends the search.
        for (var i = painter.Passes.Count; _sheets.ContainsKey(~i); i++) Remove(~i);
        for (var i = 0; i < painter.Passes.Count; i++)
        {
            var (texture, batches) = painter.Passes[i];
            var before = _device.GetRenderTargets();
            _device.SetRenderTarget(TargetFor(~i, texture));
            Show(batches, Color.Transparent, window);
            _device.SetRenderTargets(before);
        }
        Show(painter.Batches, background, window);
    }

    private RenderTarget2D TargetFor(int sheet, RenderTexture texture)
    {
        var (width, height) = (texture.Width, texture.Height);
        // A target is reused while its size stays the same. Otherwise the old one is removed
        // first, as Add fails on a key that exists.
        if (_sheets.GetValueOrDefault(sheet) is RenderTarget2D kept && (kept.Width, kept.Height) == (width, height)) return kept;
        Remove(sheet);
        var target = new RenderTarget2D(_device, width, height, mipMap: false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
        _sheets.Add(sheet, target);
        return target;
    }

    /// <summary>Batches are in pixels of the window, whatever the size of the picture that takes them.</summary>
    private void Show(Batches batches, Color background, Vector2 window)
    {
        // Comes before the check for an empty list, so that the background shows even without
        // batches. Stencil 0 means outside of all shapes.
        _device.Clear(ClearOptions.Target | ClearOptions.Stencil, background, 1, 0);
        var total = Gather(batches);
        if (total == 0) return;
        Reserve(total);
        // Discard gives up the old content, so the device need not wait for draws that still use
        // it.
        _vertices!.SetData(_corners, 0, total, SetDataOptions.Discard);
        _device.SetVertexBuffer(_vertices);
        _device.Indices = _indices;
        _device.RasterizerState = RasterizerState.CullNone;
        var viewport = _device.Viewport;
        // SpriteEffect projects by the viewport, so window pixels are scaled to it first: a target
        // of 480 for a window of 1920 gives 0.25. The shape effect below projects from window
        // pixels directly and needs no scale.
        _paint.TransformMatrix = Microsoft.Xna.Framework.Matrix.CreateScale(viewport.Width / window.X, viewport.Height / window.Y, 1);
        _shape.Projection = Microsoft.Xna.Framework.Matrix.CreateOrthographicOffCenter(0, window.X, window.Y, 0, 0, -1);
        // Batches lie in the array in list order, so start is the sum of the counts before.
        for (var (i, start) = (0, 0); i < batches.Count; start += batches[i].Count, i++) Draw(batches[i], start);
    }

    private void Draw(Batch batch, int start)
    {
        _device.BlendState = batch.Stencil == Stencil.Paint ? BlendState.AlphaBlend : s_unseen;
        _device.DepthStencilState = StateOf(batch.Stencil, batch.Level);
        if (batch.Stencil == Stencil.Paint) _paint.CurrentTechnique.Passes[0].Apply();
        else
        {
            _shape.Texture = _sheets[batch.Sheet];
            _shape.CurrentTechnique.Passes[0].Apply();
        }
        _device.SamplerStates[0] = batch.Sheet < 0 ? SamplerState.PointClamp : s_smooth;
        _device.Textures[0] = _sheets[batch.Sheet];
        // The indices begin at 0 for each batch and start is added to them, so one index buffer
        // serves all. Four corners make two triangles, hence Count / 2.
        _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, start, 0, batch.Count / 2);
    }

    private int Gather(Batches batches)
    {
        var total = 0;
        for (var i = 0; i < batches.Count; i++)
        {
            var corners = batches[i].Corners;
            // Doubling keeps later frames from growing the array again and again.
            if (total + corners.Length > _corners.Length) Array.Resize(ref _corners, Math.Max(4096, 2 * (total + corners.Length)));
            corners.CopyTo(_corners.AsSpan(total));
            total += corners.Length;
        }
        return total;
    }

    private void Reserve(int corners)
    {
        if (_vertices is not null && _vertices.VertexCount >= corners) return;
        _vertices?.Dispose();
        _indices?.Dispose();
        // Sized by the array and not by the corners asked for, so the buffers are renewed about as
        // rarely as it grows.
        var quads = _corners.Length / 4;
        _vertices = new DynamicVertexBuffer(_device, VertexPositionColorTexture.VertexDeclaration, quads * 4, BufferUsage.WriteOnly);
        _indices = new IndexBuffer(_device, IndexElementSize.ThirtyTwoBits, quads * 6, BufferUsage.WriteOnly);
        var indices = new int[quads * 6];
        // Two triangles for each quad, sharing a diagonal: 0, 1, 2, 0, 2, 3, then 4, 5, 6, 4, 6,
        // 7.
        for (var i = 0; i < quads; i++)
            for (var k = 0; k < 6; k++) indices[6 * i + k] = 4 * i + k switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 };
        _indices.SetData(indices);
    }

    private DepthStencilState StateOf(Stencil stencil, int level)
    {
        // A state can't be changed once the device has used it, so there is one for each pair.
        if (_stencils.TryGetValue((stencil, level), out var state)) return state;
        // Only pixels whose stencil equals the level pass. A cut at level 0 raises them to 1,
        // painting at level 1 then reaches just those, and a mend at level 1 lowers them to 0
        // again.
        state = new()
        {
            DepthBufferEnable = false, StencilEnable = stencil != Stencil.Paint || level > 0, ReferenceStencil = level,
            StencilFunction = CompareFunction.Equal,
            StencilPass = stencil switch { Stencil.Cut => StencilOperation.Increment, Stencil.Mend => StencilOperation.Decrement, _ => StencilOperation.Keep },
        };
        return _stencils[(stencil, level)] = state;
    }

    /// <summary>
    /// The device was passed in and is left alone.
    /// </summary>
    public void Dispose()
    {
        foreach (var sheet in _sheets.Values) sheet.Dispose();
        _vertices?.Dispose();
        _indices?.Dispose();
        _paint.Dispose();
        _shape.Dispose();
        foreach (var state in _stencils.Values) state.Dispose();
    }
}
