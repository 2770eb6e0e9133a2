namespace Brannock.Engine.Tests;

/// <summary>A headless program with one empty scene, 1080 x 1920 units of interface in a window of half that size.</summary>
internal sealed class Stage : IDisposable
{
    public Stage(Action<Node>? build = null)
    {
        Host = new HeadlessHost();
        Host.Loop.Scenes.Register(new("Stage", scene =>
        {
            Root = scene.Add(new Node("Interface") { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } });
            build?.Invoke(Root);
        }));
        Host.Loop.Scenes.Load("Stage");
        Host.Frame();
    }

    public HeadlessHost Host { get; }
    public Node Root { get; private set; } = null!;

    public static Node Box(Node parent, string name, float x, float y, float width, float height)
    {
        var node = new Node(name) { Rect = new LayoutRect { Position = new(x, y), SizeDelta = new(width, height) } };
        return parent.AddChild(node);
    }

    public void Dispose() => Host.Dispose();
}
