namespace Brannock.Engine;

/// <summary>The batches that a frame draws into textures before it draws the window. As sheets the textures count from -1 down.</summary>
public sealed class OffscreenPasses
{
    private readonly List<RenderTexture> _textures = [];
    private readonly List<Batches> _batches = [];

    public int Count => _textures.Count;
    public (RenderTexture Texture, Batches Batches) this[int index] => (_textures[index], _batches[index]);

    public void Clear() => _textures.Clear();

    public int SheetOf(RenderTexture texture) => ~IndexOf(texture);

    public Batches BatchesOf(RenderTexture texture) => _batches[IndexOf(texture)];

    private int IndexOf(RenderTexture texture)
    {
        var index = _textures.IndexOf(texture);
        if (index >= 0) return index;
        if (Count == _batches.Count) _batches.Add(new());
        _batches[Count].Clear();
        _textures.Add(texture);
        return Count - 1;
    }
}
