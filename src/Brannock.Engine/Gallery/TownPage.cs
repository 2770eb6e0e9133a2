namespace Brannock.Engine;

/// <summary>The authored town in a list that scrolls: ground as tiles, things and businesses by their height on the screen.</summary>
internal static class TownPage
{
    private const int Places = 6;
    /// <summary>World units at the lower edge of the map that the harbour would cover.</summary>
    private const float BelowMap = 2.5f;
    private static readonly string[] s_businesses = ["puddle_course", "duck_ferry", "kettle_cart", "sock_dryer", "umbrella_clinic", "postcard_press"];

    public static void Build(Node root, IResources resources)
    {
        var page = root.AddChild(resources.CreateLayout("gallery/Town"));
        var world = page.Find("Town")!;
        var map = TownMap.Load("town").Cut(Places);
        var top = map.Places[^1].Middle.Y;
        page.Find("Content")!.Rect!.Size = new(Cameras.DesignWidth, (top - BelowMap) * Cameras.WorldUnit);
        world.Position = new(0, -top * Cameras.WorldUnit);
        // the deepest lies behind all that stands on it
        var ground = world.AddChild(new Node("Ground") { Depth = float.MaxValue }).Add<Tilemap>();
        foreach (var spot in map.Ground)
            ground.Set(spot.Cell, new Tile { Sprite = Find(resources, spot) }, new(spot.Mirrored ? -1 : 1, 1));
        foreach (var spot in map.Things) Stand(world, spot, new Picture { Sprite = Find(resources, spot) });
        for (var i = 0; i < map.Places.Count; i++)
        {
            var sprite = resources.FindSprite($"generator_{s_businesses[i % s_businesses.Length]}_3");
            if (sprite is not null) Stand(world, map.Places[i], new MovingPicture { Sprite = sprite, Producing = true });
        }
    }

    private static void Stand(Node world, Spot spot, Picture picture)
    {
        if (picture.Sprite is null) return;
        picture.FlipX = spot.Mirrored;
        world.AddChild(new Node(spot.Name) { Position = spot.Middle, Depth = spot.Middle.Y }).Add(picture);
    }

    private static Sprite? Find(IResources resources, Spot spot)
    {
        var variants = 0;
        while (resources.FindSprite($"town/{spot.Name}_{variants}") is not null) variants++;
        return resources.FindSprite(variants == 0 ? $"town/{spot.Name}" : $"town/{spot.Name}_{spot.Variant(variants)}");
    }
}
