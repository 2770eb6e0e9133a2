using Autofac;

namespace Brannock.App;

/// <summary>A scene on its way: it is there after the end of the frame.</summary>
public sealed class SceneLoad
{
    private SceneLoad() { }

    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : 0;

    public static SceneLoad Start(string name, Action<ContainerBuilder>? extraBindings = null)
    {
        var (load, scenes) = (new SceneLoad(), Loop.Current.Scenes);
        scenes.Load(name, extraBindings);
        scenes.Loaded += Finish;
        return load;

        void Finish(Scene _)
        {
            scenes.Loaded -= Finish;
            load.IsDone = true;
        }
    }
}
