/*
 * Builds town figures through SkeletonManagerGenerator on a bare node in the running game. After a
 * setup call, Shown lets some frames pass and returns the one figure below the node.
 */
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.World;

namespace Brannock.Tests.Ui;

public sealed class FigureTests : IDisposable
{
    private readonly GameHouse _house = new GameHouse().Start();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_character_is_built_once_and_a_stranger_gives_way_to_the_family()
    {
        _house.ExpectError("CorvaneUpgradeableCurrencyData is null");
        var place = _house.Game.Loop.Scenes.Current!.Root.AddChild(new Node("Neighbour") { Rect = new LayoutRect() });
        var view = place.Add<SkeletonManagerGenerator>();
        Figure Shown()
        {
            // Single fails on two children, so this also proves that a replaced figure has left
            // the node.
            _house.Run(0.1f);
            return Assert.Single(place.Children).Need<Figure>();
        }

        view.SetupManagerSkeleton("gale");
        var gale = Shown();
        Assert.Equal(("gale", "standard", "neutral"), (gale.Character, gale.Skin, gale.Clip));
        // The same key again must keep the same instance, not build an equal one.
        view.SetupManagerSkeleton("gale");
        Assert.Same(gale, Shown());

        view.SetupManagerSkeleton("mayor_of_nowhere");
        Assert.Equal(SkeletonManagerGenerator.FALLBACK_CHARACTER_KEY, Shown().Character);
        Assert.Single(_house.Errors);
    }
}
