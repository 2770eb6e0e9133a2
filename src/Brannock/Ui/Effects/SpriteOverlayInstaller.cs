/*
 * Declares the show and hide signals of SpriteOverlay and registers a single scene part, whose
 * Build creates the overlay's layout and adds it under the world root.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Ui;

public sealed class SpriteOverlayInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<SpriteOverlay.ShowSignal>();
        builder.DeclareSignal<SpriteOverlay.HideSignal>();
        builder.RegisterType<Darkness>().As<IGameScenePart>().SingleInstance();
    }

    private sealed class Darkness(IResources resources) : IGameScenePart
    {
        public void Build(GameRoots roots) => roots.World.AddChild(resources.CreateLayout("world/SpriteOverlay"));
    }
}
