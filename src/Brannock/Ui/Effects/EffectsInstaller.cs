/*
 * Registers the effects of a scene as single instances in the container, and has EffectsLayer hang
 * the explosion manager into the node tree when the scene is built.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>What flies and floats over a scene with a HUD.</summary>
public sealed class EffectsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        HudElements.Bind(builder);
        builder.RegisterType<FeedbackManager>().SingleInstance();
        // Both services lead to one instance, so the hold that others resolve is also the one that
        // is ticked.
        builder.RegisterType<StoryHold>().AsSelf().As<ITickable>().SingleInstance();
        builder.RegisterType<Spotlight>().SingleInstance();
        // Made here because injection and the node tree must share one object; the container does
        // not dispose of it.
        builder.RegisterInstance(new ExplosionManager()).ExternallyOwned();
        builder.RegisterType<UIExplosionService>().SingleInstance();
        builder.RegisterType<FloatingText.Factory>().SingleInstance();
        builder.RegisterType<FloatingTextService>().SingleInstance();
        builder.RegisterType<EffectsLayer>().AsSelf().As<IGameScenePart>().SingleInstance();
    }

    public sealed class EffectsLayer(ExplosionManager explosionManager) : IGameScenePart
    {
        public void Build(GameRoots roots) =>
            roots.Effects.AddChild(new Node("Explosions") { Rect = new LayoutRect().Fill() }).Add(explosionManager);
    }
}
