namespace Brannock.World;

/// <summary>Lays an authored map out: its ground as flat tiles, its things and places as objects.</summary>
/// <param name="set">The sprites by day, "town", or by night.</param>
internal sealed class MapTiles(TownMap map, string set, IResources resources)
{
    public void Fill(Tilemap terrain, Tilemap main)
    {
        foreach (var spot in map.Ground) Set(terrain, spot, new IsoTile(spot.Name, spot.Footprint) { Sprite = Find(spot) });
        foreach (var spot in map.Things)
        {
            var sprite = Find(spot);
            Set(main, spot, new IsoTile(spot.Name, spot.Footprint) { Prefab = () => Stand(sprite) });
        }
        // Only the night's set has a pool of light for the places
        var light = resources.FindSprite($"{set}/pool");
        foreach (var spot in map.Places)
            Set(main, spot with { Mirrored = false }, new IsoTile(spot.Name, spot.Footprint) { Prefab = () => MakePlace(light) });
    }

    private static void Set(Tilemap tilemap, Spot spot, IsoTile tile) =>
        IsoTilemapUtility.SetIsoTileAt(tilemap, spot.Cell, tile, new(spot.Mirrored ? -1 : 1, 1));

    private static Node Stand(Sprite? sprite)
    {
        var node = new Node();
        if (sprite is not null) node.Add(new Picture { Sprite = sprite });
        return node;
    }

    private static Node MakePlace(Sprite? light)
    {
        var node = Stand(light);
        node.Add<GeneratorSlot>();
        return node;
    }

    private Sprite? Find(Spot spot)
    {
        var variants = 0;
        while (resources.FindSprite($"{set}/{spot.Name}_{variants}") is not null) variants++;
        return resources.FindSprite(variants == 0 ? $"{set}/{spot.Name}" : $"{set}/{spot.Name}_{spot.Variant(variants)}");
    }
}
