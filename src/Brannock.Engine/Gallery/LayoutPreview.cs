using Autofac;
using Autofac.Core;

namespace Brannock.Engine;

/// <summary>A scene that shows nothing but one layout. Components that lack a service there are left out.</summary>
public static class LayoutPreview
{
    public const string SceneName = "Preview";

    /// <param name="isLeftOut">For other components that work only in the game.</param>
    public static SceneDefinition MakeScene(string layout, Predicate<Component> isLeftOut) => new(SceneName, scene =>
    {
        var root = scene.Add(new Node("Interface") { Rect = new LayoutRect() });
        root.Add<MiddleColumn>();
        var shown = scene.Scope!.Resolve<IResources>().CreateLayout(layout);
        foreach (var component in shown.GetAllInChildren<Component>(withInactive: true))
        {
            component.Injected = true;
            if (isLeftOut(component) || !TryInject(component, scene.Scope!)) component.End();
        }
        root.AddChild(shown);
    });

    private static bool TryInject(Component component, IComponentContext services)
    {
        try
        {
            Injector.Inject(component, services);
            return true;
        }
        catch (Exception fault) when (fault is InvalidOperationException or DependencyResolutionException)
        {
            return false;
        }
    }
}
