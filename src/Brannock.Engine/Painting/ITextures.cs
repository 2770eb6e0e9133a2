namespace Brannock.Engine;

/// <summary>Keeps the sheets where they are drawn from.</summary>
public interface ITextures
{
    /// <summary>Without it nobody needs to decode pictures or rasterise letters.</summary>
    bool TakePixels { get; }

    /// <summary>Pixels that a sheet may have on one side.</summary>
    int LongestSide { get; }

    /// <summary>Answers the number of the new sheet.</summary>
    int Create(int width, int height);

    void Remove(int sheet);

    /// <summary>Level 0 is full size, each next one half of it.</summary>
    /// <param name="start">Where in the array the pixels begin.</param>
    void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels, int start);
}

/// <summary>For painters that only count.</summary>
public sealed class NoTextures : ITextures
{
    private int _count;

    public bool TakePixels => false;
    public int LongestSide => int.MaxValue;

    public int Create(int width, int height) => _count++;

    public void Remove(int sheet) { }

    public void Write(int sheet, int level, int x, int y, int width, int height, uint[] pixels, int start) { }
}
