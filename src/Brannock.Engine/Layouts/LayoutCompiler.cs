/*
 * Turns a tree of layout elements into a flat blueprint. Collect walks the tree depth first, adds
 * an entry for each element, picks its component plans and reads its attributes. References are
 * resolved only afterwards, because a name may lead to an element further down. An entry's place
 * is its index both in _entries and in the blueprint, so what lies below it is one unbroken range
 * that ends before End. _entries is not emptied, so each layout needs a compiler of its own.
 */
using System.Reflection;

namespace Brannock.Engine;

/// <summary>Turns a read layout into a blueprint: element names into component classes, attributes into values, names into references.</summary>
internal sealed class LayoutCompiler(LayoutValues values)
{
    /// <summary>Short attribute names for members that are used all the time.</summary>
    private static readonly Dictionary<string, string> s_short = new() { ["font"] = "Style", ["dir"] = "Direction", ["textSize"] = "Size" };

    /// <summary>
    /// These tags bring no component themselves; any other tag must be the name of a registered
    /// class.
    /// </summary>
    private static readonly HashSet<string> s_plain = ["Group", "Screen", "Thing"];

    private readonly List<Entry> _entries = [];

    public Blueprint Compile(LayoutElement root)
    {
        Collect(root, -1, 0);
        foreach (var entry in _entries)
            entry.Node.Components = [.. entry.Plans.Select((plan, i) => Compile(entry, plan, entry.Values[i]))];
        return new([.. _entries.Select(e => e.Node)]);
    }

    private void Collect(LayoutElement element, int parent, int scope)
    {
        var entry = new Entry(element, new LayoutPlace(element, values).Read(parent, isRoot: parent < 0), scope, _entries.Count);
        _entries.Add(entry);
        // Must come before SetValue, which looks for members among the entry's plans.
        AddComponents(entry);
        foreach (var (name, value) in element.Attributes)
            if (!LayoutPlace.Names.Contains(name)) SetValue(entry, name, value);
        // A class of the game looks after the names below it
        var inner = entry.Plans.Exists(static p => p.Type.Assembly != typeof(Component).Assembly) ? entry.Place + 1 : scope;
        // A game class at place 4 gives the elements below it scope 5; an engine class passes on
        // the scope it stands in.
        foreach (var child in element.Children) Collect(child, entry.Place, inner);
        entry.End = _entries.Count;
    }

    private static void AddComponents(Entry entry)
    {
        var (element, attributes) = (entry.Element, entry.Element.Attributes);
        // The tag's component comes first because IsLeft asks the plans added so far: a tag class
        // with a member "color" gets no Picture for that attribute.
        if (!s_plain.Contains(element.Tag)) entry.Add(Find(element.Tag));
        if (IsLeft("sprite") || IsLeft("color")) entry.Add(typeof(Picture));
        if (IsLeft("layer") || IsLeft("order")) entry.Add(typeof(Canvas));
        if (IsLeft("alpha")) entry.Add(typeof(CanvasGroup));
        if (IsLeft("show") || IsLeft("hide") || IsLeft("idle")) entry.Add(typeof(ClipPlayer));
        if (attributes.TryGetValue("mask", out var mask) && mask == "true") entry.Add(typeof(Mask));
        // Classes come last, so an attribute that several components know goes to the tag's or the
        // implied one before them.
        if (attributes.TryGetValue("class", out var classes))
            foreach (var name in classes.Split(',', StringSplitOptions.TrimEntries)) entry.Add(Find(name));

        // Given, and the element's own component knows nothing of it
        bool IsLeft(string name) => attributes.ContainsKey(name) && !entry.Plans.Exists(p => p.IndexOf(name) >= 0);

        // Checks the constructor here so that the error names the element's line; ComponentPlan
        // would throw without it.
        Type Find(string name) => ComponentTypes.Find(name) is not { } type
            ? throw element.Error($"there is no component class \"{name}\"")
            : type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is null
                ? throw element.Error($"{name} needs a constructor without parameters")
                : type;
    }

    private void SetValue(Entry entry, string name, string text)
    {
        if (name is "class" or "mask") return;
        if (name == "auto")
        {
            // "12,40" sets SmallestSize to 12 and LargestSize to 40.
            var bounds = text.Split(',');
            if (bounds.Length != 2) throw entry.Element.Error("auto needs the smallest and the largest size");
            SetValue(entry, nameof(Label.SmallestSize), bounds[0]);
            SetValue(entry, nameof(Label.LargestSize), bounds[1]);
            return;
        }
        // "Picture.color" sets color on the Picture only. Without a dot the short names apply, so
        // "font" becomes "Style", and the first component that knows the member takes it.
        var (owner, memberName) = name.Split('.') is [var o, var m] ? (o, m) : (null, s_short.GetValueOrDefault(name, name));
        for (var i = 0; i < entry.Plans.Count; i++)
        {
            if (owner is not null && entry.Plans[i].Type.Name != owner) continue;
            if (entry.Plans[i].IndexOf(memberName) is not (>= 0 and var index)) continue;
            var member = entry.Plans[i].Members[index];
            if (member.Reference is not null)
            {
                // Keeps the names as text until all entries exist.
                entry.Values[i].Add((index, text));
                return;
            }
            try
            {
                entry.Values[i].Add((index, values.Read(text, member.Type)));
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
            {
                throw entry.Element.Error($"{name}: {e.Message}", e);
            }
            return;
        }
        throw entry.Element.Error($"<{entry.Element.Tag}> knows no \"{name}\"");
    }

    private BlueprintComponent Compile(Entry entry, ComponentPlan plan, List<(int Member, object? Value)> given)
    {
        given.Sort(static (a, b) => a.Member - b.Member);
        var references = new List<(ComponentMember, int[])>();
        for (var i = 0; i < plan.Members.Count; i++)
        {
            if (plan.Members[i] is not { Reference: not null } member) continue;
            // When no attribute was given, Find returns the default pair, whose Value is null.
            var names = given.Find(g => g.Member == i).Value as string;
            // A public property takes elements only when told to
            if (names is null && member.IsPublic) continue;
            if (Refer(entry, plan, member, names) is { } places) references.Add((member, places));
        }
        return new(plan, [.. given.Where(g => plan.Members[g.Member].Reference is null).Select(g => (plan.Members[g.Member], g.Value))], [.. references]);
    }

    /// <summary>
    /// Gives the places a member refers to, or null to leave the member as the constructor made it.
    /// Only a needed member, or one named by an attribute, may raise an error.
    /// </summary>
    private int[]? Refer(Entry entry, ComponentPlan plan, ComponentMember member, string? names)
    {
        var needed = member.Needed || names is not null;
        if (!member.IsList)
        {
            // Without an element of that name the own one will do: m_canvas takes the canvas beside it
            var own = needed && names is null && member.Reference!.IsSubclassOf(typeof(Component)) && entry.Has(member.Reference);
            // With an own component to fall back on, Find need not succeed: a missing or ambiguous
            // name gives null, and the entry's own place is used.
            if (Find(entry, plan, member, names ?? member.ElementName, needed && !own) is not { } found) return own ? [entry.Place] : null;
            if (_entries[found].Has(member.Reference!)) return [found];
            if (!needed) return null;
            throw _entries[found].Element.Error($"{plan.Type.Name} takes \"{_entries[found].Element.Name}\" as {member.Reference!.Name}, which it is not");
        }
        if (names?.Contains(',') == true)
            return [.. names.Split(',', StringSplitOptions.TrimEntries).Select(n => Find(entry, plan, member, n, needed: true)!.Value)];
        if (Find(entry, plan, member, names ?? member.ElementName, needed) is not { } container) return null;
        // A list takes the direct children of the named element that have the type, in layout
        // order, and may be empty.
        return [.. _entries.Where(e => e.Node.Parent == container && e.Has(member.Reference!)).Select(e => e.Place)];
    }

    /// <summary>
    /// Looks below the component's node; first among the names that belong to no inner class, then everywhere in the layout.
    /// </summary>
    private int? Find(Entry entry, ComponentPlan plan, ComponentMember member, string name, bool needed)
    {
        var below = _entries.Where(e => e.Place >= entry.Place && e.Place < entry.End && e.Element.Name == name).ToList();
        // For an entry at place 4, scopes up to 5 count as its own. A game class at place 6 gives
        // the names below it scope 7, so they are passed over, while that element itself still
        // counts.
        var own = below.Where(e => e.Place == entry.Place || e.Scope <= entry.Place + 1).ToList();
        // The first group with a match decides; two matches in it are not settled by looking
        // further.
        var found = own.Count > 0 ? own : below.Count > 0 ? below : _entries.Where(e => e.Element.Name == name).ToList();
        if (found.Count == 1) return found[0].Place;
        if (!needed) return null;
        var field = $"{plan.Type.Name} takes \"{name}\" for {member.Name}";
        // For a doubled name the error points at the second element that bears it.
        throw found.Count == 0
            ? entry.Element.Error($"{field}, and no element is called so")
            : found[1].Element.Error($"{field}, and {found.Count} elements are called so");
    }

    private sealed class Entry(LayoutElement element, BlueprintNode node, int scope, int place)
    {
        public LayoutElement Element { get; } = element;
        public BlueprintNode Node { get; } = node;
        /// <summary>One more than the place of the nearest element above with a class of its own.</summary>
        public int Scope { get; } = scope;
        public int Place { get; } = place;
        /// <summary>The place after the last element below this one.</summary>
        public int End { get; set; }
        public List<ComponentPlan> Plans { get; } = [];
        public List<List<(int Member, object? Value)>> Values { get; } = [];

        /// <summary>
        /// Plans and Values run in parallel, so both grow together.
        /// </summary>
        public void Add(Type type)
        {
            Plans.Add(ComponentPlan.Of(type));
            Values.Add([]);
        }

        /// <summary>
        /// Must agree with BlueprintComponent.Part, which later fetches from the made node what is
        /// promised here.
        /// </summary>
        public bool Has(Type type) =>
            type == typeof(Node) || (type == typeof(LayoutRect) ? Node.Rect is not null : Plans.Exists(p => type.IsAssignableFrom(p.Type)));
    }
}
