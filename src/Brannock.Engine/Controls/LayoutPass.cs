/*
 * Runs the arranging components after the updates, deepest first, so that a parent sees its
 * children's final sizes. Components enter and leave the list as they are enabled and disabled.
 * Sort turns that list into _round, which Run goes through as a whole and Rebuild only for one
 * subtree. Both repeat while something reports a move.
 */
namespace Brannock.Engine;

/// <summary>Places or sizes things after all updates of a frame; what lies deeper in the tree comes first.</summary>
public abstract class Arranged : Component
{
    /// <summary>True when something moved, so that others have to look again.</summary>
    protected internal abstract bool Arrange();

    protected internal override void OnEnable() => Loop.Use<LayoutPass>().Add(this);

    protected internal override void OnDisable() => Loop.Use<LayoutPass>().Remove(this);
}

internal sealed class LayoutPass : ILoopPart
{
    /// <summary>
    /// Ends the repetition when two items keep moving each other.
    /// </summary>
    private const int MostRounds = 4;

    private readonly List<(Arranged Item, int Level)> _items = [];
    private readonly List<Arranged> _round = [];
    private int _version = -1;
    private Loop _loop = null!;

    public void Join(Loop loop)
    {
        _loop = loop;
        loop.On(Phase.Layout, Run);
        loop.Scenes.Loaded += _ => Run();
    }

    public void Add(Arranged item)
    {
        _items.Add((item, 0));
        // Marks the order as stale, so that the next Sort takes in the change even if the
        // drawables' version is the same.
        _version = -1;
    }

    public void Remove(Arranged item)
    {
        _items.RemoveAll(i => i.Item == item);
        _version = -1;
    }

    /// <summary>Arranges the tree below a node at once.</summary>
    public void Rebuild(Node root)
    {
        Sort();
        for (var (round, moved) = (0, true); moved && round < MostRounds; round++)
        {
            moved = false;
            foreach (var item in _round)
                if (item.Node == root || item.Node.IsBelow(root)) moved |= item.Arrange();
        }
    }

    private void Run()
    {
        Sort();
        for (var (round, moved) = (0, true); moved && round < MostRounds; round++)
        {
            moved = false;
            // Goes by index because an Arrange that leads to Rebuild may refill _round, and a
            // foreach would then throw.
            for (var i = 0; i < _round.Count; i++) moved |= _round[i].Arrange();
        }
    }

    private void Sort()
    {
        if (_version == _loop.Drawables.Version) return;
        _version = _loop.Drawables.Version;
        for (var i = 0; i < _items.Count; i++) _items[i] = (_items[i].Item, Level(_items[i].Item.Node));
        // Larger levels first: an item at level 5 is arranged before one at level 2. Items of
        // equal level have no promised order.
        _items.Sort(static (a, b) => b.Level - a.Level);
        _round.Clear();
        foreach (var (item, _) in _items) _round.Add(item);
    }

    private static int Level(Node node)
    {
        var level = 0;
        for (var at = node.Parent; at is not null; at = at.Parent) level++;
        return level;
    }
}
