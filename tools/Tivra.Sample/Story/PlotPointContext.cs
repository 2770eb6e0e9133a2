/*
 * Extends the framework's steps for creating, binding, loading, unbinding and destroying services
 * with a story registry and a story manager, each time after the base step. PlotPointMain resolves
 * both from the container in its Init.
 */
namespace Tivra.Tools.Common;

/// <summary>Adds the story's registry, manager and events. It has a save of its own, in which no stage began without its story.</summary>
public class PlotPointContext(IEngineEventListener frames, string dataFolder, TimeProvider time)
    : SampleContext(frames, dataFolder, "story", time)
{
    protected IPlotPointManager _plotPointManager = null!;
    protected IPlotPointDataProvider _plotPointDataProvider = null!;

    protected override void CreateServices()
    {
        base.CreateServices();
        _plotPointDataProvider = new PlotPointDataProvider(_eventManager);
        // The manager is given the container rather than the registry, and the registry enters
        // that container only in BindServices.
        _plotPointManager = new PlotPointManager(dependencyContainer);
    }

    protected override void BindServices()
    {
        base.BindServices();
        // Both fields are declared as interfaces, so the services are bound under the types that
        // UnbindServices removes.
        dependencyContainer.Bind(_plotPointDataProvider);
        dependencyContainer.Bind(_plotPointManager);
    }

    protected override void LoadServices()
    {
        base.LoadServices();
        _plotPointManager.Load();
    }

    protected override void BindEvents()
    {
        base.BindEvents();
        _eventPools.AddPlotPointEvents();
    }

    protected override void UnbindServices()
    {
        base.UnbindServices();
        dependencyContainer.UnBind<IPlotPointDataProvider>();
        dependencyContainer.UnBind<IPlotPointManager>();
    }

    protected override void DestroyServices()
    {
        base.DestroyServices();
        _plotPointManager = null!;
    }
}
