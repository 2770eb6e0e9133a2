using Autofac;

namespace Brannock.Engine;

/// <summary>A scene that shows nothing but one layout.</summary>
public static class LayoutPreview
{
    public const string SceneName = "Preview";

    public static SceneDefinition MakeScene(string layout) => new(SceneName, scene =>
    {
        var root = scene.Add(new Node("Interface") { Rect = new LayoutRect() });
        root.Add<MiddleColumn>();
        root.AddChild(scene.Scope!.Resolve<IResources>().CreateLayout(layout));
    });
}
