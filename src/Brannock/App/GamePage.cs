using Autofac;
using Newtonsoft.Json.Linq;

namespace Brannock.App;

/// <summary>A page of the gallery: the real game on a new save, in that stage, without stories and tutorials.</summary>
/// <param name="Show">Opens what there is to see, once the town stands.</param>
public sealed record GamePage(string Name, string Stage = GamePage.DEFAULT_STAGE, Action<ILifetimeScope>? Show = null)
{
    public const string DEFAULT_STAGE = "stage_002";

    /// <summary>Changes the main game's data before it is read.</summary>
    public Action<JObject>? EditData { get; init; }

    /// <summary>Changes the game's state before the town's objects awake, so that nothing celebrates it.</summary>
    public Action<ILifetimeScope>? Prepare { get; init; }

    /// <summary>Loose parts, shown on paper instead of the town.</summary>
    public GalleryPage? Sheet { get; init; }

    public bool HasHud { get; init; } = true;

    public static GamePage Of(GalleryPage sheet, bool hasHud = false) => new(sheet.Name) { Sheet = sheet, HasHud = hasHud };
}
