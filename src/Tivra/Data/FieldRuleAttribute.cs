namespace Tivra;

/// <summary>
/// What a field of a definition must hold. Reading and storing pass it over; the check of the game's content holds authors to
/// it. Whoever leaves out a field that has a rule leaves it at its start value, which must do as well.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public abstract class FieldRuleAttribute : Attribute;

/// <summary>It may be empty or left out.</summary>
/// <param name="instead">Only where this other field is written.</param>
public sealed class OptionalAttribute(string instead = "") : FieldRuleAttribute
{
    public string instead { get; } = instead;
}

/// <summary>It must be written.</summary>
public sealed class NeededAttribute : FieldRuleAttribute;

public abstract class NamesAttribute(Type kind, bool isHome = false) : FieldRuleAttribute
{
    public Type kind { get; } = kind;
    /// <summary>Each definition of the kind stands in exactly one such field.</summary>
    public bool isHome { get; } = isHome;
}

/// <summary>Ids of definitions of that kind. With several kinds, any will do.</summary>
public sealed class NamesAttribute<T>() : NamesAttribute(typeof(T));

/// <summary>Ids of definitions that belong here alone. None of that kind may be forgotten.</summary>
public sealed class OwnsAttribute<T>() : NamesAttribute(typeof(T), isHome: true);

/// <summary>The name of a picture, a layout or a piece of music.</summary>
public sealed class ArtAttribute : FieldRuleAttribute;

/// <param name="pattern">Matches the whole text.</param>
/// <param name="example">How it should read.</param>
public sealed class ReadsAttribute(string pattern, string example) : FieldRuleAttribute
{
    public string pattern { get; } = pattern;
    public string example { get; } = example;
}

/// <summary>Where nothing says how little it may be, a number is not below 0.</summary>
public abstract class LimitAttribute(double limit) : FieldRuleAttribute
{
    public double limit { get; } = limit;
}

public sealed class AboveAttribute(double limit) : LimitAttribute(limit);
public sealed class AtLeastAttribute(double limit) : LimitAttribute(limit);
public sealed class AtMostAttribute(double limit) : LimitAttribute(limit);

/// <summary>How it changes from one part of a list to the next.</summary>
public abstract class OrderAttribute(int step) : FieldRuleAttribute
{
    public int step { get; } = step;
}

public sealed class RisesAttribute() : OrderAttribute(1);
public sealed class FallsAttribute() : OrderAttribute(-1);
