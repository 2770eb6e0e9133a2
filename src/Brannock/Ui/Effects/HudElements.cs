using Autofac;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>The elements of the HUD that other features fly to or point at, by the identifiers under which they are bound.</summary>
public static class HudElements
{
    public const string CANVAS_ROOT = "CanvasRoot";
    public const string HOME_IDLE_CURRENCY = "HOME_IDLE_CURRENCY", HOME_IDLE_CURRENCY_ICON = "HOME_IDLE_CURRENCY_ICON";
    public const string HOME_SOFT_CURRENCY = "HOME_SOFT_CURRENCY", HOME_SOFT_CURRENCY_ICON = "HOME_SOFT_CURRENCY_ICON";
    public const string HOME_HARD_CURRENCY = "HOME_HARD_CURRENCY", HOME_HARD_CURRENCY_ICON = "HOME_HARD_CURRENCY_ICON";
    public const string HOME_CHARACTERS_TAB = "HOME_CHARACTERS_TAB", HOME_GENERATORS_TAB = "HOME_GENERATORS_TAB";
    public const string HOME_STORE_TAB = "HOME_STORE_TAB";

    /// <summary>The HUD is there before anything asks for its elements.</summary>
    public static void Bind(ContainerBuilder builder)
    {
        builder.Register(static c => MarkMiddle(c.Resolve<GameRoots>())).Keyed<Node>(CANVAS_ROOT).SingleInstance().ExternallyOwned();
        foreach (var (id, name) in ((string, string)[])
            [(HOME_IDLE_CURRENCY, "HomeIdleCurrency"), (HOME_SOFT_CURRENCY, "HomeSoftCurrency"), (HOME_HARD_CURRENCY, "HomeHardCurrency")])
        {
            builder.Register(c => Find(c, name).Need<UICurrency>()).Keyed<UICurrency>(id).ExternallyOwned();
            BindNode(builder, $"{id}_ICON", $"{name}Icon");
        }
        BindNode(builder, HOME_CHARACTERS_TAB, "charactersTab");
        BindNode(builder, HOME_GENERATORS_TAB, "generatorsTab");
        BindNode(builder, HOME_STORE_TAB, "storeTab");
    }

    /// <summary>An empty node, since a target jumps when icons land on it: the plane itself holds stories and lessons.</summary>
    private static Node MarkMiddle(GameRoots roots) => roots.Effects.AddChild(new Node("ScreenMiddle") { Rect = new LayoutRect().Fill() });

    private static void BindNode(ContainerBuilder builder, string id, string name) =>
        builder.Register(c => Find(c, name)).Keyed<Node>(id).ExternallyOwned();

    /// <summary>The HUD's node of that name, or else the HUD itself.</summary>
    private static Node Find(IComponentContext services, string name) =>
        services.Resolve<GameRoots>().Hud is var hud && hud.Find(name) is { } found ? found : hud;
}
