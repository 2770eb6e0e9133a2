/*
 * Holds the authored look of one content: art names, a camera colour and two switches. The values
 * sit in protected text fields marked optional and are exposed read-only through the interface,
 * where the switches are turned into booleans on each read. Create wraps the data in the
 * ContentResources that ContentResourcesManager searches by contentId.
 */
using Tivra;

namespace Brannock.Content;

/// <summary>How a content presents itself: its music, its pictures and what its world shows.</summary>
public interface IContentResourcesData : IEntityData
{
    string contentId { get; }
    string soundtrackResource { get; }
    string loadingScreenBackground { get; }
    string worldCameraColor { get; }
    string bottomMapResource { get; }
    string topMapResource { get; }
    string bonusAdButtonResource { get; }
    string tradeButtonResource { get; }
    bool floatingRewardEnabled { get; }
    /// <summary>The content's story has its ending: the main game's last cloud, or an event's scene before its prizes.</summary>
    bool lastPlotPointEnabled { get; }
    bool IsArcade();
}

public class ContentResourcesData : StaticData, IContentResourcesData
{
    [Art, Optional] protected string _soundtrackResource = "";
    [Art, Optional] protected string _loadingScreenBackground = "";
    [Reads(Markup.ColorPattern, "#3FC3D3"), Optional] protected string _worldCameraColor = "";
    [Art, Optional] protected string _bottomMapResource = "";
    [Art, Optional] protected string _topMapResource = "";
    [Art, Optional] protected string _bonusAdButtonResource = "";
    [Art, Optional] protected string _tradeButtonResource = "";
    /// <summary>
    /// Both switches stay text here; the pattern admits only lower-case words, and IsTrue does the
    /// conversion.
    /// </summary>
    [Reads("true|false", "true or false"), Optional] protected string _floatingRewardEnabled = "";
    [Reads("true|false", "true or false"), Optional] protected string _lastPlotPointEnabled = "";

    public ContentResourcesData() : base("") { }

    public virtual string contentId => _id;
    public virtual string soundtrackResource => _soundtrackResource;
    public virtual string loadingScreenBackground => _loadingScreenBackground;
    public virtual string worldCameraColor => _worldCameraColor;
    public virtual string bottomMapResource => _bottomMapResource;
    public virtual string topMapResource => _topMapResource;
    public virtual string bonusAdButtonResource => _bonusAdButtonResource;
    public virtual string tradeButtonResource => _tradeButtonResource;
    public virtual bool floatingRewardEnabled => IsTrue(_floatingRewardEnabled);
    public virtual bool lastPlotPointEnabled => IsTrue(_lastPlotPointEnabled);

    /// <summary>
    /// Derived from the name of the bottom map, so renaming that art can change the answer. The
    /// match is case-sensitive: "map_arcade_01" gives true, "map_Arcade_01" gives false, and a null
    /// name gives false.
    /// </summary>
    public virtual bool IsArcade() => _bottomMapResource?.Contains("arcade", StringComparison.Ordinal) == true;

    /// <summary>
    /// The cast uses "as", so asking for a type that ContentResources doesn't implement yields null
    /// instead of an exception.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class => new ContentResources(_id, this) as T;

    /// <summary>
    /// TryParse ignores case and surrounding blanks, so " True " counts as true; null, "1" or "yes"
    /// count as false.
    /// </summary>
    private static bool IsTrue(string text) => bool.TryParse(text, out var value) && value;
}
