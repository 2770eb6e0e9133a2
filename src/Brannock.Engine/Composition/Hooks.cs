using System.Reflection;
using Autofac;

namespace Brannock.Engine;

/// <summary>A service that starts up when the objects of its scope are awake, before their Start.</summary>
public interface IInitializable { void Initialize(); }

/// <summary>A service that works every frame, before the components' Update.</summary>
public interface ITickable { void Tick(); }

/// <summary>Lower numbers start up and tick first; equal ones in the order of their bindings. The default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>The start-up and tick hooks of one scope, without those of the scope above. Disposal is the scope's own work, last made first.</summary>
internal sealed class Hooks
{
    private readonly IInitializable[] _starts;
    private readonly ITickable[] _ticks;

    public Hooks(IComponentContext scope, Hooks? above = null)
    {
        _starts = Collect(scope, above?._starts);
        _ticks = Collect(scope, above?._ticks);
    }

    public void Initialize(Loop loop)
    {
        foreach (var start in _starts) loop.Guard(start, static s => s.Initialize());
    }

    public void Tick(Loop loop)
    {
        foreach (var tick in _ticks) loop.Guard(tick, static t => t.Tick());
    }

    private static T[] Collect<T>(IComponentContext scope, T[]? above) where T : class =>
        [.. scope.Resolve<IEnumerable<T>>().Except(above ?? []).OrderBy(static s => s.GetType().GetCustomAttribute<RunOrderAttribute>()?.Order ?? 0)];
}
