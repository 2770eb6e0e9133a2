namespace Brannock.Engine;

/// <summary>Where sprites and layouts come from: the program's own files, later also downloaded packages.</summary>
public interface IResources
{
    /// <summary>Null when there is none; nothing is logged.</summary>
    Sprite? FindSprite(string path);

    /// <summary>A fresh, inactive-or-not tree made from the layout, not yet in a scene. Throws when the file is wrong.</summary>
    Node CreateLayout(string path);

    bool HasLayout(string path);

    /// <summary>What these packages hold is found first, and nothing of earlier ones.</summary>
    void UsePackages(IReadOnlyList<IContentPackage> packages);

    /// <summary>Looks up what play may ask for at any time. Throws an <see cref="IOException"/> when some of it can't be read.</summary>
    void ReadAhead() { }
}

/// <summary>Downloaded files, laid out like the program's own content. Any thread may read them.</summary>
public interface IContentPackage
{
    IReadOnlyCollection<string> Files { get; }
    byte[] Read(string path);
}
