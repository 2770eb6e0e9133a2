namespace Brannock.World;

public static class TilemapUtility
{
    /// <summary>The diamond of one cell, in world units.</summary>
    public static readonly Vector2 TileSize = IsoGrid.UsualCellSize, HalfTileSize = TileSize / 2;

    /// <summary>Where the bottom corner of a footprint of so many cells lies in its picture, as shares of width and height.</summary>
    public static Vector2 GetPivot(int tileSizeX, int tileSizeY, float textureWidth)
    {
        if (tileSizeX == tileSizeY) return new(0.5f, 0);
        var shortSide = (int)(Picture.PixelsPerUnit * HalfTileSize.X) * Math.Min(tileSizeX, tileSizeY) / textureWidth;
        return new(tileSizeX > tileSizeY ? shortSide : 1 - shortSide, 0);
    }
}
