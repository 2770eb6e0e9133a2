namespace Brannock.App;

public static class SceneParts
{
    /// <summary>The root of the scene's interface: the middle column of the window.</summary>
    public static Node AddInterface(this Scene scene) => scene.Add(MakeInterface("Interface"));

    public static Node MakeInterface(string name)
    {
        var root = new Node(name) { Rect = new LayoutRect() };
        root.Add<MiddleColumn>();
        return root;
    }
}
