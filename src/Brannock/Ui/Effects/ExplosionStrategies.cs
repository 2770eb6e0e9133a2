/*
 * Decides, for each kind of currency, which HUD node its icons fly to and whether a counter holds
 * back the gain meanwhile. Counter strategies put an offset on a UICurrency at the beginning and
 * remove it at the end; plain ones supply only a target. The concrete classes differ just in the
 * identifiers by which their elements are injected, and these must match the bindings in
 * HudElements.
 */
namespace Brannock.Ui;

/// <summary>Where the icons of a currency fly, and what happens there meanwhile.</summary>
public interface IExplosionStrategy
{
    Node? GetExplosionTarget();
    /// <summary>
    /// The callId ties a beginning to its end, so the same one has to be passed to both.
    /// </summary>
    void OnExplosionBegin(Guid callId, double amount);
    void OnExplosionEnd(Guid callId, double amount);
}

/// <summary>To a counter, which shows the gain only when the first icon lands.</summary>
public abstract class CurrencyExplosionStrategy : IExplosionStrategy
{
    /// <summary>
    /// Abstract because the identifier sits in an attribute on the property, which each currency
    /// has to state for itself.
    /// </summary>
    protected abstract Node ExplosionTarget { get; set; }
    protected abstract UICurrency UICurrency { get; set; }

    public Node GetExplosionTarget() => ExplosionTarget;

    /// <summary>
    /// The negative offset hides a gain that the balance already contains: with 120 owned and 20 of
    /// them in flight, the counter shows 100.
    /// </summary>
    public void OnExplosionBegin(Guid callId, double amount) => UICurrency.AddOffset(callId, -amount);

    /// <summary>
    /// The offset is found by callId alone, so flights that overlap on one counter end
    /// independently, in whatever order.
    /// </summary>
    public void OnExplosionEnd(Guid callId, double amount) => UICurrency.RemoveOffset(callId);
}

public sealed class IdleCurrencyExplosionStrategy : CurrencyExplosionStrategy
{
    /// <summary>
    /// The icon is what gets hit and jumps, while the UICurrency below it is what counts; both must
    /// belong to the same currency.
    /// </summary>
    [Inject(Id = HudElements.HOME_IDLE_CURRENCY_ICON)] protected override Node ExplosionTarget { get; set; } = null!;
    [Inject(Id = HudElements.HOME_IDLE_CURRENCY)] protected override UICurrency UICurrency { get; set; } = null!;
}

public sealed class SoftCurrencyExplosionStrategy : CurrencyExplosionStrategy
{
    [Inject(Id = HudElements.HOME_SOFT_CURRENCY_ICON)] protected override Node ExplosionTarget { get; set; } = null!;
    [Inject(Id = HudElements.HOME_SOFT_CURRENCY)] protected override UICurrency UICurrency { get; set; } = null!;
}

public sealed class HardCurrencyExplosionStrategy : CurrencyExplosionStrategy
{
    [Inject(Id = HudElements.HOME_HARD_CURRENCY_ICON)] protected override Node ExplosionTarget { get; set; } = null!;
    [Inject(Id = HudElements.HOME_HARD_CURRENCY)] protected override UICurrency UICurrency { get; set; } = null!;
}

/// <summary>To an element that only jumps.</summary>
public abstract class PlainExplosionStrategy : IExplosionStrategy
{
    /// <summary>
    /// If the HUD has no node of the tab's name, HudElements binds the HUD itself, so the icons
    /// still have somewhere to go.
    /// </summary>
    protected abstract Node m_explosionTarget { get; set; }

    public Node GetExplosionTarget() => m_explosionTarget;

    public void OnExplosionBegin(Guid callId, double amount) { }

    public void OnExplosionEnd(Guid callId, double amount) { }
}

public sealed class CharacterCurrencyExplosionStrategy : PlainExplosionStrategy
{
    [Inject(Id = HudElements.HOME_CHARACTERS_TAB)] protected override Node m_explosionTarget { get; set; } = null!;
}

public sealed class GeneratorCurrencyExplosionStrategy : PlainExplosionStrategy
{
    [Inject(Id = HudElements.HOME_GENERATORS_TAB)] protected override Node m_explosionTarget { get; set; } = null!;
}

public sealed class StoreCurrencyExplosionStrategy : PlainExplosionStrategy
{
    [Inject(Id = HudElements.HOME_STORE_TAB)] protected override Node m_explosionTarget { get; set; } = null!;
}

/// <summary>To the middle of the screen.</summary>
public sealed class DefaultExplosionStrategy : PlainExplosionStrategy
{
    /// <summary>
    /// An empty node that fills the effects layer, so its centre is the middle and its jump moves
    /// nothing visible.
    /// </summary>
    [Inject(Id = HudElements.CANVAS_ROOT)] protected override Node m_explosionTarget { get; set; } = null!;
}
