/*
 * Bridges two containers: services that live in the framework's IDependencyContainer become
 * resolvable from Autofac, so that classes of the town can have them injected. Load lists the
 * types, and Copy registers a lookup for each.
 */
using Autofac;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Saves;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Composition;

/// <summary>Registers the framework's services in the town's scope.</summary>
public sealed class TivraInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        Copy<IEngineEventListener>(builder);
        Copy<IEventPools>(builder);
        Copy<IEventManager>(builder);
        Copy<IStaticDataManager>(builder);
        Copy<ITimerService>(builder);
        Copy<ISavedDataManager>(builder);
        Copy<IModifierManager>(builder);
        Copy<ICurrencyManager>(builder);
        Copy<IEconomy>(builder);
        Copy<IProjectionService>(builder);
        Copy<IRewardManager>(builder);
        Copy<ILoaderService>(builder);
        Copy<IContent>(builder);
        Copy<ISerializer>(builder);
        Copy<ITagService>(builder);
        Copy<IEventContentService>(builder);
        Copy<IPlotPointDataProvider>(builder);
        Copy<IPlotPointManager>(builder);
        Copy<SaveGameListener>(builder);
        Copy<ICoolKidsListManager>(builder);
        Copy<INodeManager>(builder);
        Copy<IContentResourcesManager>(builder);
    }

    /// <summary>
    /// The lookup runs at the first resolve, so IDependencyContainer must be resolvable by then,
    /// and SingleInstance keeps its answer. ExternallyOwned leaves disposal to others: the end of
    /// the town's scope must not dispose services that it only borrows.
    /// </summary>
    private static void Copy<T>(ContainerBuilder builder) where T : class =>
        builder.Register(static c => c.Resolve<IDependencyContainer>().Resolve<T>()).SingleInstance().ExternallyOwned();
}
