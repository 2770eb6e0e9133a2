using Autofac;

namespace Brannock.Engine;

/// <summary>
/// Makes objects of one type in the scope of the scene that is there at that time, wherever the factory itself is
/// bound. A made class declares its own: <c>public sealed class Factory : Factory&lt;Argument, Made&gt;;</c>
/// </summary>
public abstract class FactoryBase<TMade> where TMade : class
{
    protected static Instantiator Instantiator => Loop.Current.Services.Resolve<Instantiator>();

    /// <summary>A component comes with the tree of this layout, below the first node among the arguments.</summary>
    protected virtual string? Layout => null;

    protected virtual TMade Make(Argument[] arguments)
    {
        if (Layout is null) return Instantiator.Create<TMade>(arguments);
        var parent = arguments.Select(static a => a.Value).OfType<Node>().FirstOrDefault();
        return Instantiator.CreateLayout<TMade>(Layout, parent, arguments);
    }
}

public abstract class Factory<TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create() => Make([]);
}

public abstract class Factory<T1, TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create(T1 a) => Make([Argument.Of(a)]);
}

public abstract class Factory<T1, T2, TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create(T1 a, T2 b) => Make([Argument.Of(a), Argument.Of(b)]);
}

public abstract class Factory<T1, T2, T3, TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create(T1 a, T2 b, T3 c) => Make([Argument.Of(a), Argument.Of(b), Argument.Of(c)]);
}

public abstract class Factory<T1, T2, T3, T4, TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create(T1 a, T2 b, T3 c, T4 d) =>
        Make([Argument.Of(a), Argument.Of(b), Argument.Of(c), Argument.Of(d)]);
}

public abstract class Factory<T1, T2, T3, T4, T5, TMade> : FactoryBase<TMade> where TMade : class
{
    public virtual TMade Create(T1 a, T2 b, T3 c, T4 d, T5 e) =>
        Make([Argument.Of(a), Argument.Of(b), Argument.Of(c), Argument.Of(d), Argument.Of(e)]);
}
