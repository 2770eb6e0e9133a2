/*
 * Registers the stall's services, one shared instance of each.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Progression;

/// <summary>The trade stall.</summary>
public sealed class TradeInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<TradeDraw>().SingleInstance();
        builder.RegisterType<TradeOffers>().SingleInstance();
        builder.RegisterType<TradeButton>().SingleInstance();
        builder.RegisterType<TradeScreenController.Factory>().SingleInstance();
        // Both service types give the same component. The container does not dispose of it, as it
        // lives on a node in the scene.
        builder.Register(static _ => new TradeManager()).AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();
    }
}
