/*
 * Keeps released actors in lists under the exact runtime type of their data, so data of a subclass
 * finds no actor released with its base class. AddActor reads that type from the actor, which must
 * still hold its data.
 */
namespace Tivra.PlotPoint;

/// <summary>Actors that left the screen, by the class of what they showed.</summary>
public class PlotPointActorPool
{
    protected readonly Dictionary<Type, List<IPlotPointActor>> _pool = [];

    public virtual void AddActor(IPlotPointActor actor)
    {
        var kind = actor.data!.GetType();
        if (!_pool.TryGetValue(kind, out var released))
        {
            _pool[kind] = released = [];
        }
        released.Add(actor);
    }

    public virtual IPlotPointActor? GetActor(IPlotPointActorData data)
    {
        // FindIndex gives -1 when no actor agrees to the data; the pattern then fails and the
        // caller has to create one. Among several that agree, the one released first is taken.
        if (!_pool.TryGetValue(data.GetType(), out var released)
            || released.FindIndex(actor => actor is IReuseablePlotPointActor reuseable && reuseable.ShouldReuse(data)) is not (>= 0 and var index))
        {
            return null;
        }
        var reused = released[index];
        released.RemoveAt(index);
        return reused;
    }

    public virtual void Clear() => _pool.Clear();
}
