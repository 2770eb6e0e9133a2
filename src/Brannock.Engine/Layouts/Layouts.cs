namespace Brannock.Engine;

/// <summary>
/// Trees of nodes made from XML files, each read once. <paramref name="open"/> answers a layout's text by its path, or null.
/// </summary>
public sealed class Layouts(Func<string, string?> open, Func<string, Sprite?> sprites)
{
    private readonly Dictionary<string, Blueprint> _blueprints = [];
    private readonly LayoutValues _values = new(sprites);

    public Node Create(string path)
    {
        if (!_blueprints.TryGetValue(path, out var blueprint))
            _blueprints[path] = blueprint = new LayoutCompiler(_values).Compile(new LayoutReader(open).Read(path));
        return blueprint.Make();
    }

    /// <summary>What is made from now on is read anew.</summary>
    public void Forget() => _blueprints.Clear();
}
