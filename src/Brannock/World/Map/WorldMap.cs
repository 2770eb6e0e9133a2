namespace Brannock.World;

public interface IWorldMap
{
    IsoGrid Grid { get; }
    TilemapData[] Tilemaps { get; }
    /// <summary>The colour in which businesses are seen; by night it is not white.</summary>
    Color Light { get; }
}

/// <summary>An authored map with more places than any stage needs.</summary>
public sealed class WorldMap : Component, IWorldMap
{
    private IsoGrid m_grid = null!;
    private Tilemap m_terrainTilemap = null!;
    private Tilemap m_mainTilemap = null!;

    [Inject] private IResources m_resources = null!;

    /// <summary>Its file in maps/.</summary>
    public string Map { get; set; } = "";
    public string SpriteSet { get; set; } = "town";
    public Color Light { get; set; } = Color.White;
    public IsoGrid Grid => m_grid;
    public TilemapData[] Tilemaps { get; private set; } = [];

    protected override void Awake()
    {
        new MapTiles(TownMap.Load(Map), SpriteSet, m_resources).Fill(m_terrainTilemap, m_mainTilemap);
        Tilemaps = [new(TilemapType.TERRAIN, m_grid, m_terrainTilemap), new(TilemapType.MAIN, m_grid, m_mainTilemap)];
    }
}
