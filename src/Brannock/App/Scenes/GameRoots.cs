namespace Brannock.App;

/// <summary>Where the things of the town hang, from back to front.</summary>
public sealed class GameRoots
{
    /// <summary>Streets, businesses and neighbours, in world units.</summary>
    public Node World { get; } = new(nameof(World));

    /// <summary>Counters, tabs and all that is always there.</summary>
    public Node Hud { get; } = MakePlane(nameof(Hud), SortingLayer.Default);

    /// <summary>Screens and dialogs; each has an order of its own.</summary>
    public Node Screens { get; } = MakePlane(nameof(Screens), layer: null);

    /// <summary>What flies over all of them.</summary>
    public Node Effects { get; } = MakePlane(nameof(Effects), SortingLayer.Popup);

    private static Node MakePlane(string name, SortingLayer? layer)
    {
        var plane = new Node(name) { Rect = new LayoutRect().Fill() };
        if (layer is { } own) plane.Add(new Canvas { Layer = own });
        return plane;
    }
}

/// <summary>
/// What a feature puts into the town. Its module registers it:
/// <c>builder.RegisterType&lt;Town&gt;().As&lt;IGameScenePart&gt;()</c>.
/// </summary>
public interface IGameScenePart
{
    void Build(GameRoots roots);
}
