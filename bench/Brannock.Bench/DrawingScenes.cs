/*
 * Builds two heavy scenes for the drawing figures: a grid of labelled boxes, and a town with
 * houses, people, panels and a dialog. Stand places sprites in the world, at spots that Cell works
 * out, while Box and Write build the interface under the root that Interface adds. Sprites are
 * picked by the form of their names and by their width, so the scenes change with the sprites on
 * hand.
 */
using System.Numerics;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>Pages that are as full as the game's fullest ones.</summary>
internal sealed class DrawingScenes(Sprites sprites)
{
    public void Boxes(Scene scene)
    {
        var root = Interface(scene);
        for (var i = 0; i < 300; i++)
        {
            // Fifteen columns and twenty rows, centred on zero: box 17 is in column 2 of row 1, at
            // (-350, -765). The ends are at 490 and 855 either way, which stays within the 1080 x
            // 1920 root.
            var box = Box(root, "Sprites/UI/Kit/text_field", new(i % 15 * 70 - 490, i / 15 * 90 - 855), new(66, 84));
            Write(box, $"Box {i}", 20);
        }
    }

    public void Town(Scene scene)
    {
        var world = new Node("Town");
        scene.Add(world);
        // Width alone parts ground from things. Both groups need at least one sprite, as their
        // counts serve as divisors below.
        var pieces = sprites.Names.Where(n => n.StartsWith("town/", StringComparison.Ordinal)).ToLookup(n => sprites.Find(n)!.Width > 600);
        var (ground, things) = (pieces[true].ToList(), pieces[false].ToList());
        // The extra 1000 keeps the ground's depths apart from those of the things: Cell's Y runs
        // from 14 down to -26.5, so ground lies between 973.5 and 1014.
        for (var i = 0; i < 100; i++) Stand(world, ground[i % ground.Count], Cell(i % 10, i / 10), 1000);
        for (var i = 0; i < 100; i++) Stand(world, things[i % things.Count], Cell(i % 10, i / 10) + new Vector2(1, 0.5f));
        var houses = sprites.Names.Where(n => n.StartsWith("generator_", StringComparison.Ordinal)).ToList();
        // The first two parts of a name tell one person from another, so char_a_hat and char_a_leg
        // would fall into the same group.
        var people = sprites.Names.Where(n => n.StartsWith("char_", StringComparison.Ordinal)).GroupBy(n => string.Join('_', n.Split('_')[..2])).ToList();
        foreach (var (i, name) in houses.Where(n => n.EndsWith("_6", StringComparison.Ordinal)).Take(12).Index())
        {
            var house = Stand(world, name, Cell(i % 4 * 2 + 1, i / 4 * 2 + 2));
            // The added underscore leaves out the house itself and any name that merely goes on
            // with another digit.
            foreach (var part in houses.Where(n => n.StartsWith(name + "_", StringComparison.Ordinal))) Stand(house, part, new(0.5f, 1));
            var person = Stand(world, "town/puddle_1", house.Position + new Vector2(1.6f, -0.9f));
            foreach (var (k, part) in people[i % people.Count].Take(14).Index()) Stand(person, part, new(0, k * 0.1f));
        }
        var root = Interface(scene);
        for (var i = 0; i < 12; i++)
        {
            var panel = Box(root, "Sprites/UI/Kit/bar_back", new(i % 3 * 340 - 340, i / 3 * 360 - 600), new(220, 40));
            Box(panel, "Sprites/UI/Kit/bar_blue", default, new(150, 40));
            Write(panel, $"{i}/25", 30);
            Write(Box(panel, "Sprites/UI/Kit/text_field", new(0, -70), new(220, 80)), "+1 8.4K", 40);
            Box(panel, "Sprites/UI/WorldUI/ring", new(-160, -40), new(120, 120));
            // The ring fills differ from panel to panel, from 0.1 up to 0.87.
            var ring = Box(panel, "Sprites/UI/WorldUI/ring_fill", new(-160, -40), new(110, 110)).Need<Picture>();
            (ring.Kind, ring.Direction, ring.Amount) = (PictureKind.Filled, FillDirection.Clockwise, 0.1f + i * 0.07f);
        }
        var dialog = Box(root, "Sprites/UI/Kit/speech", default, new(900, 700));
        for (var i = 0; i < 10; i++) Write(Box(dialog, "Sprites/UI/Titles/title_green", new(0, i * 60 - 270), new(800, 50)), $"A line of the dialog, number {i}", 30);
    }

    /// <summary>
    /// Turns a grid place into a diamond layout: one step in x goes right and down, one in y left
    /// and down. Cell(0, 0) is (0, 14), Cell(9, 0) is (30.375, -6.25) and Cell(9, 9) is (0, -26.5).
    /// </summary>
    private static Vector2 Cell(int x, int y) => new((x - y) * 3.375f, 14 - (x + y) * 2.25f);

    private static Node Interface(Scene scene)
    {
        var root = new Node("Interface") { Rect = new() { SizeDelta = new(1080, 1920) } };
        root.Add<Canvas>();
        return scene.Add(root);
    }

    private Node Stand(Node parent, string sprite, Vector2 position, float depth = 0)
    {
        // Depth follows the height on the map only while the parent has no grandparent. Further
        // down it is 0, and the depth argument has no effect.
        var node = new Node(sprite) { Position = position, Depth = parent.Parent?.Parent is null ? depth + position.Y : 0 };
        node.Add<Picture>().Sprite = sprites.Find(sprite);
        return parent.AddChild(node);
    }

    private Node Box(Node parent, string sprite, Vector2 position, Vector2 size)
    {
        var node = new Node(sprite) { Rect = new LayoutRect().At(new(0.5f), position, size) };
        node.Add<Picture>().Sprite = sprites.Find(sprite);
        return parent.AddChild(node);
    }

    private static void Write(Node parent, string text, float size)
    {
        // The text gets a node of its own that fills the parent, so a box can carry a picture and
        // a label.
        var node = new Node(text) { Rect = new LayoutRect().Fill() };
        var label = node.Add<Label>();
        (label.Text, label.Style, label.Size) = (text, "title", size);
        parent.AddChild(node);
    }
}
