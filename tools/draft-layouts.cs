// Drafts layouts from the drawn screens: dotnet run tools/draft-layouts.cs -- Layouts.json assets/layouts
// Files that exist are kept; delete one to have it drafted again.
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

// Both arguments are required: the JSON file to read, then the folder that receives "parts" and
// "screens".
var (source, target) = (args[0], args[1]);
var screens = JsonDocument.Parse(File.ReadAllText(source)).RootElement.GetProperty("screens").EnumerateArray().ToList();

// What stands on several screens or in several copies becomes a part of its own.
(string Part, Regex Name)[] parts =
[
    ("GeneratorPanel", new("^(PuddleCourse|DuckFerry|KettleCart|MoonBakery|LighthouseDisco|ThunderTheatre)$")),
    ("GeneratorForSale", new("^(SockDryer|BalloonPost)$")),
    ("SpecialOffer", new(@"^Offer\d$")),
    ("GoalItem", new(@"^GoalItem\d$")),
    ("GeneratorRow", new(@"^Row\d$")),
    ("AlmanacNode", new(@"^Node\d+$")),
    ("StoreItem", new(@"^(TimedPack|GoldPack|GrandPack|Pearls\d)$")),
    ("CostumeItem", new(@"^Costume\d$")),
    ("SettingsRow", new("^(Notification|Mail|GameService)Button$")),
    ("SettingsSwitch", new("^(Music|Effects)Button$")),
];
// Top-level elements with these names are kept only on a screen of class Game, and Town not even
// there.
string[] hud = ["Town", "TopStrip", "HomeIdleCurrency", "HomeSoftCurrency", "HomeHardCurrency", "SettingsButton", "BottomStrip"];

// All screens are converted before any part is merged, and written last. Convert collects the
// copies of each part in uses, and Merge turns those same elements, still inside the drafts, into
// references. A screen written earlier would hold the full copies.
var drafts = new List<(string Name, string Class, XElement Root)>();
var uses = parts.ToDictionary(p => p.Part, _ => new List<XElement>());
foreach (var screen in screens)
{
    var (name, type) = (Text(screen, "name")!, Text(screen, "class")!);
    var root = new XElement("Screen");
    foreach (var element in screen.GetProperty("elements").EnumerateArray())
        if (Text(element, "name") != "Town" && (type == "Game" || !hud.Contains(Text(element, "name")))) root.Add(Convert(element, (1080, 1920)));
    drafts.Add((name, type, root));
}
foreach (var (part, copies) in uses)
{
    // a goal that is done looks different from one that is not
    foreach (var alike in copies.GroupBy(c => part == "GoalItem" && c.Name == "Use" ? "GoalDone" : part))
    {
        // GroupBy has read all copies before it yields the first group, so Merge can rename them
        // to "Use" without moving a goal into the other group.
        var merged = Merge([.. alike], isRoot: true);
        foreach (var copy in alike) copy.ReplaceAttributes(copy.Attributes().Where(a => a.Name != "src").Prepend(new XAttribute("src", "parts/" + alike.Key)));
        Write($"parts/{alike.Key}", null, merged);
    }
}
foreach (var (name, type, root) in drafts) Write($"screens/{name}", type == "Game" ? null : $"The look of {type}.", root);

// Turns one drawn element and its descendants into layout XML. The helpers below share e, name,
// size and children, and remove from children what a snippet already expresses; what is left is
// converted as nested elements.
XElement Convert(JsonElement e, (float W, float H) parent)
{
    var (name, sprite) = (Text(e, "name")!, Text(e, "sprite"));
    var size = e.GetProperty("size").EnumerateArray().Select(v => v.GetSingle()).ToArray();
    var children = e.TryGetProperty("children", out var list) ? list.EnumerateArray().ToList() : [];
    // The first matching case wins, so a sprite with a snippet comes before the rules on names. A
    // "bar_back" without a Fill or Text child falls through and can still end as a plain Picture.
    var made = Text(e, "kind") == "label" ? Label() : (sprite?.Split('/')[^1] ?? "") switch
    {
        "button_close" => Use("CloseButton"),
        var s when Regex.Match(s, "^button_(green|purple|blue|yellow|red|grey)$") is { Success: true } m => Button(m.Groups[1].Value),
        "bar_back" when Child("Fill") is not null || Child("Text") is not null => Bar(),
        var s when Regex.Match(s, "^badge_(red|green|blue)$") is { Success: true } m => WithText(Use("Badge", ("color", m.Groups[1].Value))),
        "base_popup" when name == "Frame" => Popup(),
        var s when Regex.Match(s, "^title_(.+)$") is { Success: true } m && name == "TitleBackground" => Ribbon(m.Groups[1].Value),
        "base_counter" when name.StartsWith("Home", StringComparison.Ordinal) => WithText(Use("Counter",
            ("icon", Text(Child("Icon")!.Value, "sprite")!), ("more", Child("More") is null ? null : "true"), ("room", Child("More") is null ? null : "66")), "Icon", "More"),
        "toggle_on" => Use("Toggle", ("on", "true")),
        "toggle_off" => Use("Toggle", ("on", "false")),
        "dropdown_background" or "dropdown_background_selected" => Take(Use("DropDown", ("text", Text(children[0], "text"))), all: true),
        var s when s.StartsWith("card_frame_", StringComparison.Ordinal) => Card(s),
        _ when name.EndsWith("Tab", StringComparison.Ordinal) => Tab(),
        "spark_star" => new XElement("Group"),
        _ when name == "Shade" => Use("Shade", ("color", Text(e, "color") is "#45396DBC" ? null : Text(e, "color"))),
        _ => new XElement(name.EndsWith("Button", StringComparison.Ordinal) || sprite?.Contains("UI/Buttons/") == true ? "Button" : sprite is null && Text(e, "color") is null ? "Group" : "Picture"),
    };
    var usedSnippet = made.Name == "Use";
    made.SetAttributeValue("name", name);
    // Null values add no attribute. A Use is skipped here because its own arguments were set when
    // it was made.
    if (!usedSnippet && made.Name != "Label" && made.Name != "Group") Set(("sprite", sprite), ("color", Text(e, "color")));
    if (name != "Shade") Place();
    if (Text(e, "angle") is { } angle) made.SetAttributeValue("angle", "-" + angle);
    if (e.TryGetProperty("mirrored", out _)) made.SetAttributeValue("flipX", "true");
    // Runs after the switch, when absorbed children are gone from the list. This element's size
    // becomes the parent size that Place compares with.
    foreach (var child in children) made.Add(Convert(child, (size[0], size[1])));
    // The list holds the very element that goes into the draft, not a clone: Add attaches an
    // element without a parent as it is. Merge relies on this to change the screens. Without a
    // match the default tuple has a null Part.
    if (parts.FirstOrDefault(p => p.Name.IsMatch(name)).Part is { } part) uses[part].Add(made);
    return made;

    void Set(params (string Name, string? Value)[] attributes)
    {
        foreach (var (key, value) in attributes) made.SetAttributeValue(key, value);
    }

    void Place()
    {
        var (anchor, pos) = (Text(e, "anchor"), e.GetProperty("pos").EnumerateArray().Select(v => v.GetSingle()).ToArray());
        // Only an element that covers its parent exactly keeps "fill", and then needs no size. One
        // marked "fill" but 1000 wide in a parent of 1080 loses its anchor, as "center" does, and
        // gets its size written.
        var fills = anchor == "fill" && pos is [0, 0] && size[0] == parent.W && size[1] == parent.H;
        Set(("anchor", fills ? "fill" : anchor is "center" or "fill" ? null : anchor), ("pos", pos is [0, 0] ? null : Numbers(pos)), ("size", fills || made.Attribute("scale") is not null ? null : Numbers(size)));
    }

    XElement Use(string snippet, params (string Name, string? Value)[] attributes) =>
        new("Use", [new XAttribute("src", "ui/" + snippet), .. attributes.Where(a => a.Value is not null).Select(a => new XAttribute(a.Name, a.Value!))]);

    // Looks for this element's name plus the suffix, such as HomeSoftCurrencyIcon. JsonElement is
    // a struct, so the cast to a nullable is what makes a missing child null.
    JsonElement? Child(string suffix) => children.Where(c => Text(c, "name") == name + suffix).Cast<JsonElement?>().FirstOrDefault();

    XElement Take(XElement use, bool all = false, params string[] suffixes)
    {
        children.RemoveAll(c => all || suffixes.Any(s => Text(c, "name") == name + s));
        return use;
    }

    XElement WithText(XElement use, params string[] others)
    {
        // The label moves into the snippet if it is the only child, or if others names further
        // children to absorb with it. A button with a text and an icon therefore keeps both as
        // nested elements.
        if (Child("Text") is { } label && (children.Count == 1 || others.Length > 0))
        {
            use.SetAttributeValue("text", Text(label, "text"));
            use.SetAttributeValue("textSize", Text(label, "textSize"));
            Take(use, suffixes: [.. others, "Text"]);
        }
        return use;
    }

    XElement Label()
    {
        var largest = e.GetProperty("textSize").GetSingle();
        var text = Text(e, "text")!;
        // The range for "auto" runs from 60% of the drawn size up to that size: 40 gives "24,40".
        // The null content is ignored by XElement, so "wrap" appears only for a text with a line
        // break.
        return new("Label", new XAttribute("name", name), new XAttribute("text", text), new XAttribute("font", Text(e, "style")!),
            new XAttribute("auto", Numbers([MathF.Round(largest * 0.6f), MathF.Round(largest)])),
            text.Contains('\n') ? new XAttribute("wrap", "true") : null, Text(e, "align") is "center" ? null : new XAttribute("align", Text(e, "align")!));
    }

    // Red and grey pass their color to the general snippet, the others have one of their own:
    // green becomes "ui/GreenButton". Merge undoes this naming where copies differ in color.
    XElement Button(string color) => WithText(color is "red" or "grey" ? Use("Button", ("color", color)) : Use(char.ToUpperInvariant(color[0]) + color[1..] + "Button"));

    XElement Bar()
    {
        var fill = Child("Fill");
        // The value is the width of the fill divided by that of the bar: 90 of 360 gives 0.25.
        // Without a Fill it is 0.
        var share = fill is { } f ? f.GetProperty("size")[0].GetSingle() / size[0] : 0;
        return WithText(Use("Bar", ("color", fill is { } c ? Text(c, "sprite")!.Split("bar_")[^1] : null), ("value", Numbers([MathF.Round(share, 2)]))), "Fill");
    }

    XElement Popup()
    {
        // A popup must have a TitleBackground whose first child is the title. Ribbon and close
        // button become attributes; the remaining children stay as the popup's content.
        var ribbon = children.First(c => Text(c, "name") == "TitleBackground");
        var title = ribbon.GetProperty("children")[0];
        var close = children.Exists(c => Text(c, "name") == "CloseButton");
        children.RemoveAll(c => Text(c, "name") is "TitleBackground" or "CloseButton");
        return Use("Popup", ("title", Text(title, "text")), ("titleName", Text(title, "name") is "TitleText" ? null : Text(title, "name")), ("close", close ? "true" : null));
    }

    XElement Ribbon(string color) =>
        Take(Use("Ribbon", ("color", color is "default" ? null : color), ("title", Text(children[0], "text")), ("textSize", Text(children[0], "textSize"))), all: true);

    XElement Tab()
    {
        var badge = children.Where(c => Text(c, "name") == "Badge").Cast<JsonElement?>().FirstOrDefault();
        var label = children.Where(c => Text(c, "name") == "Label").Cast<JsonElement?>().FirstOrDefault();
        // A tab counts as selected when it has a Label child. The icon is the name without its
        // last three letters, so ShopTab gives "Shop".
        var use = Use("Tab", ("icon", name[..^3]), ("text", label is { } l ? Text(l, "text") : null), ("selected", label is null ? null : "true"), ("normal", label is null ? null : "false"),
            ("badge", badge is { } b ? Text(b.GetProperty("children")[0], "text") : null), ("badgeColor", badge is { } c ? Text(c, "sprite")!.Split("badge_")[^1] : null));
        return Take(use, all: true);
    }

    XElement Card(string frame)
    {
        JsonElement? Find(string n) => children.Where(c => Text(c, "name") == n).Cast<JsonElement?>().FirstOrDefault();
        string? Inner(string n, string inner) => Find(n) is { } found ? found.GetProperty("children").EnumerateArray().Where(c => Text(c, "name") == inner).Select(c => Text(c, "text")).FirstOrDefault() : null;
        var use = Use("Card", ("frame", frame), ("avatar", Find("Avatar") is { } a ? Text(a, "sprite") : null), ("text", Inner("NameBack", "NameText")),
            ("copies", Inner("Copies", "CopiesText")), ("level", Inner("Level", "LevelText")), ("mark", Find("Mark") is { } m ? Text(m, "sprite")!.Split('/')[^1] : null));
        // The fill has to be the first child of Copies; its share of that width is the progress
        // shown.
        if (Find("Copies") is { } copies && copies.GetProperty("children")[0] is var fill && Text(fill, "name") == "CopiesFill")
        {
            use.SetAttributeValue("share", Numbers([MathF.Round(fill.GetProperty("size")[0].GetSingle() / copies.GetProperty("size")[0].GetSingle(), 2)]));
            if (Text(fill, "sprite")!.EndsWith("green", StringComparison.Ordinal)) use.SetAttributeValue("barColor", "green");
        }
        // Cards are scaled from a width of 312, so one 156 wide gets 0.5. The scale also makes
        // Place leave out the size.
        if (size[0] != 312) use.SetAttributeValue("scale", Numbers([MathF.Round(size[0] / 312, 2)]));
        return Take(use, all: true);
    }
}

// One element out of several copies: what differs in content becomes a place that the user of the part fills.
XElement Merge(List<XElement> copies, bool isRoot, List<XElement>? owners = null, bool optional = false)
{
    // On the outermost call the copies are their own owners. Nested calls pass the same list on,
    // so that values found deep inside still reach the copy that will refer to the part.
    owners ??= copies;
    var (first, name) = (copies[0], copies[0].Attribute("name")!.Value);
    if (copies.Select(c => c.Attribute("src")?.Value).Distinct().Count() > 1)
        foreach (var copy in copies)
            if (Regex.Match(copy.Attribute("src")!.Value, "^ui/(.+)Button$") is { Success: true } color)
            {
                // Buttons that differ only by a color in their snippet's name are brought to one
                // snippet, so that the color can become a place like other content.
                copy.SetAttributeValue("src", "ui/Button");
                copy.SetAttributeValue("color", color.Groups[1].Value.ToLowerInvariant());
            }
    var merged = new XElement(first.Name);
    // Places are named after the element: in Price a differing text becomes {price:...} and a
    // color {priceColor:...}. The root adds no prefix and uses the key alone.
    var place = char.ToLowerInvariant(name[0]) + name[1..];
    var filled = false;
    if (isRoot) place = "";
    foreach (var key in copies.SelectMany(c => c.Attributes()).Select(a => a.Name.LocalName).Distinct().ToList())
    {
        // Name and position belong to whoever uses the part, so they stay on the copies and out of
        // the merged element.
        if (isRoot && key is ("name" or "anchor" or "pos")) continue;
        var values = copies.Select(c => c.Attribute(key)?.Value).ToList();
        var content = key is "text" or "sprite" or "value" or "color" or "avatar" or "icon" or "on";
        // what some copies lack has no value by default
        var always = !values.Contains(null) && !(optional && key is "text" or "sprite");
        // The most frequent value wins; nulls count as zero, so a missing value can't outvote a
        // present one.
        var common = values.GroupBy(v => v).MaxBy(g => g.Count(v => v is not null))!.Key;
        // the roomiest copy gives the place
        if (key is "anchor" or "pos" or "size") common = copies.MaxBy(Width)!.Attribute(key)?.Value;
        // Styling is written as it is, even where copies differ, and so is content that is the
        // same in all. The text of an optional element still becomes a place, because that place
        // also decides whether the element is shown.
        if (!content || (values.Distinct().Count() == 1 && !(optional && key == "text")))
        {
            merged.SetAttributeValue(key, common);
            continue;
        }
        var own = key is "text" or "sprite" && !filled ? place : place + (place == "" ? key : char.ToUpperInvariant(key[0]) + key[1..]);
        if (own == "") own = key;
        filled |= key is "text" or "sprite";
        // With texts A, A and B the part gets {own:A} and only the third copy passes B. If one
        // copy has no value there is no default, and each copy that has one passes it.
        merged.SetAttributeValue(key, always ? $"{{{own}:{common}}}" : $"{{{own}}}");
        for (var i = 0; i < copies.Count; i++)
            if (values[i] is { } value && (value != common || !always)) Give(copies[i], own, value);
    }
    if (optional)
    {
        // Copies that have the element but passed no text or sprite under this place pass "true"
        // instead. Copies without it pass nothing, and the place stays unfilled.
        merged.SetAttributeValue("if", $"{{{place}}}");
        foreach (var copy in copies.Where(c => Owner(c).Attribute(place) is null)) Give(copy, place, "true");
    }
    // Names come from the copy with the most children first, so its order leads; children found
    // only in other copies follow.
    foreach (var child in copies.OrderByDescending(c => c.Elements().Count()).SelectMany(c => c.Elements()).Select(c => c.Attribute("name")!.Value).Distinct().ToList())
    {
        // A child is optional when some of the copies at this level lack it. Children are matched
        // by name, which Convert sets on each element.
        var found = copies.Select(c => c.Elements().FirstOrDefault(e => e.Attribute("name")!.Value == child)).OfType<XElement>().ToList();
        merged.Add(Merge(found, isRoot: false, owners, optional: found.Count < copies.Count));
    }
    if (!isRoot) return merged;
    // Has to wait until the whole tree is merged: removing the nodes cuts the children off from
    // the ancestors that Owner climbs. Each copy then shrinks to its name, its position and the
    // values it passes.
    foreach (var copy in copies)
    {
        copy.RemoveNodes();
        var given = copy.Annotations<XAttribute>().Select(a => new XAttribute(a)).ToList();
        copy.Name = "Use";
        copy.ReplaceAttributes(copy.Attributes().Where(a => a.Name.LocalName is "name" or "anchor" or "pos").Concat(given));
    }
    return merged;

    static float Width(XElement copy) => float.Parse(copy.Attribute("size")?.Value.Split(',')[0] ?? "0", CultureInfo.InvariantCulture);

    // Compares by reference, climbing from a nested element to the root copy that contains it.
    XElement Owner(XElement copy) => copy.AncestorsAndSelf().First(owners.Contains);

    void Give(XElement copy, string key, string value)
    {
        // Values wait as annotations, apart from the copy's own attributes, which may have the
        // same names, such as "text", and are still being read. The first value for a key stays,
        // which also keeps attribute names unique.
        if (Owner(copy).Annotations<XAttribute>().All(a => a.Name != key)) Owner(copy).AddAnnotation(new XAttribute(key, value));
    }
}

void Write(string path, string? comment, XElement root)
{
    string[] order = ["src", "if", "name", "anchor", "pos", "size"];
    // The listed attributes come first; the rest follow in the order they had, as OrderBy is
    // stable.
    foreach (var element in root.DescendantsAndSelf())
        element.ReplaceAttributes(element.Attributes().OrderBy(a => Array.IndexOf(order, a.Name.LocalName) is >= 0 and var i ? i : order.Length).ToList());
    var file = Path.Combine(target, path + ".xml");
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    if (File.Exists(file)) return;
    var settings = new XmlWriterSettings { Indent = true, OmitXmlDeclaration = true, NewLineChars = "\n" };
    // The braces of this using matter: the writer must be closed before the next statement reads
    // the file again.
    using (var writer = XmlWriter.Create(file, settings)) new XDocument(comment is null ? null : new XComment($" {comment} "), root).Save(writer);
    File.WriteAllText(file, File.ReadAllText(file).Replace(" />", "/>", StringComparison.Ordinal).TrimEnd() + "\n");
}

// Null only when the key is missing; a JSON null gives an empty string. Numbers come back as they
// are spelled in the JSON.
static string? Text(JsonElement e, string key) => e.TryGetProperty(key, out var value) ? value.ToString() : null;

// The invariant culture keeps the decimal point a point, since the comma separates the values.
static string Numbers(float[] values) => string.Join(',', values.Select(v => v.ToString(CultureInfo.InvariantCulture)));
