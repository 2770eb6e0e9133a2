/*
 * Turns the attributes of one layout element into a BlueprintNode. Read takes the plain values
 * itself and has ReadRect work out the rectangle, unless the tag is Thing, which gets null for it.
 * Values with a type go through Get, which falls back to a default when the attribute is absent
 * and otherwise parses with LayoutValues. Text that can't be parsed becomes an error of the
 * element that names the attribute.
 */
namespace Brannock.Engine;

/// <summary>
/// Reads where an element stands. "anchor" is a corner, edge or middle of the parent (then pos leads to the same point of
/// the element), "fill", or two points as four shares. A Thing belongs to the world and has a position only.
/// </summary>
internal sealed class LayoutPlace(LayoutElement element, LayoutValues values)
{
    public static readonly HashSet<string> Names =
        ["name", "tag", "active", "anchor", "pos", "size", "pivot", "margin", "angle", "scale", "depth"];

    private static readonly Dictionary<string, Vector2> s_anchors = new()
    {
        ["topleft"] = new(0, 1), ["top"] = new(0.5f, 1), ["topright"] = new(1, 1),
        ["left"] = new(0, 0.5f), ["center"] = new(0.5f, 0.5f), ["right"] = new(1, 0.5f),
        ["bottomleft"] = new(0, 0), ["bottom"] = new(0.5f, 0), ["bottomright"] = new(1, 0),
    };

    public BlueprintNode Read(int parent, bool isRoot)
    {
        var inWorld = element.Tag == "Thing";
        return new(
            element.Name ?? element.Tag, Text("tag") ?? "", parent, Get("active", true),
            inWorld ? null : ReadRect(fills: isRoot && Text("size") is null), Get("pos", Vector2.Zero),
            Get("scale", Vector2.One), Get("angle", 0f), Get("depth", 0f));
    }

    /// <summary>
    /// A root without a size fills its parent; anything else without an anchor is centred.
    /// </summary>
    private LayoutRect ReadRect(bool fills)
    {
        var rect = new LayoutRect();
        var anchor = Text("anchor") ?? (fills ? "fill" : "center");
        if (s_anchors.TryGetValue(anchor, out var point)) rect.At(point, Vector2.Zero, Size());
        else if (anchor == "fill")
        {
            rect.Fill();
            var margin = Get("margin", default(Edges));
            // Left 10 and right 30 make the width 40 smaller and shift x by (10 - 30) / 2 = -10,
            // so that unequal margins move the middle too.
            rect.SizeDelta = Get("size", Vector2.Zero) - new Vector2(margin.Left + margin.Right, margin.Top + margin.Bottom);
            rect.Position = new Vector2(margin.Left - margin.Right, margin.Bottom - margin.Top) / 2;
        }
        else
        {
            // The shares are min x, min y, max x, max y, and a lone "0.5" stands for all four. A
            // misspelt anchor name also ends up here and is reported as no place.
            var shares = Numbers(anchor);
            (rect.AnchorMin, rect.AnchorMax) = (new(shares[0], shares[1]), new(shares[2], shares[3]));
            rect.SizeDelta = Get("size", Vector2.Zero);
        }
        // The pivot is read after the anchor because the anchor's own pivot is its default; pos is
        // added, so the shift from the margins stays.
        rect.Pivot = Get("pivot", rect.Pivot);
        rect.Position += Get("pos", Vector2.Zero);
        return rect;
    }

    /// <summary>A picture without a size has its sprite's.</summary>
    private Vector2 Size() =>
        Text("size") is null && Get<Sprite?>("sprite", null) is { } sprite ? sprite.Size : Get("size", new Vector2(100));

    private string? Text(string name) => element.Attributes.GetValueOrDefault(name);

    private T Get<T>(string name, T otherwise)
    {
        if (Text(name) is not { } text) return otherwise;
        try
        {
            return (T)values.Read(text, typeof(T))!;
        }
        catch (FormatException e)
        {
            throw element.Error($"{name}: {e.Message}", e);
        }
    }

    private float[] Numbers(string text)
    {
        try
        {
            return LayoutValues.Numbers(text, 4);
        }
        catch (FormatException e)
        {
            throw element.Error($"anchor: \"{text}\" is no place", e);
        }
    }
}
