namespace Brannock.Engine;

/// <summary>A component that moves by itself, after the tweens of a frame.</summary>
internal interface IAnimated
{
    void Animate(FrameTime time);
}

internal sealed class Animations : ILoopPart
{
    private readonly ComponentList _running = new();

    public void Join(Loop loop) => loop.On(Phase.Clips, () => _running.Run(loop, static c => ((IAnimated)c).Animate(c.Time)));

    public void Add<T>(T component) where T : Component, IAnimated => _running.Add(component);

    public void Remove(Component component) => _running.Remove(component);
}
