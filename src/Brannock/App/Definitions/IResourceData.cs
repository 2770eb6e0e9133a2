namespace Brannock.App;

/// <summary>A definition that names its art, and where it has no text of its own, its text.</summary>
public interface IResourceData
{
    string resource { get; }
}
