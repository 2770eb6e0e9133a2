/*
 * Serves a tool's layouts from the resources embedded in its assemblies. The constructor hands
 * Open and FindSprite to the layout builder, which gets its texts and sprites through this class.
 */
using System.Reflection;

namespace Tivra.Tools;

/// <summary>The layouts that are compiled into a tool, and the sprites that the build drew.</summary>
internal sealed class ToolResources : IResources
{
    private readonly Assembly[] _assemblies;
    private readonly Sprites _sprites = new();
    private readonly Layouts _layouts;

    public ToolResources(params Assembly[] assemblies)
    {
        // Set before anything can open a layout, since Open searches this field.
        _assemblies = assemblies;
        _layouts = new(Open, FindSprite);
        foreach (var assembly in assemblies) ComponentTypes.Register(assembly);
    }

    public Sprite? FindSprite(string path) => _sprites.Find(path);
    public Node CreateLayout(string path) => _layouts.Create(path);
    public bool HasLayout(string path) => Open(path) is not null;
    public void UsePackages(IReadOnlyList<IContentPackage> packages) => throw new NotSupportedException("A tool downloads nothing");

    /// <summary>Null when the assembly holds no such file.</summary>
    public static string? ReadText(Assembly assembly, string name)
    {
        if (assembly.GetManifestResourceStream(name) is not { } stream) return null;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// Assemblies are searched in the order given to the constructor and the first that holds the
    /// file wins; the search is lazy, so later ones are then not read.
    /// </summary>
    private string? Open(string path) => _assemblies.Select(a => ReadText(a, $"layouts/{path}")).FirstOrDefault(text => text is not null);
}
