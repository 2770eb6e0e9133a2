/*
 * Sends currency icons flying from an origin to a counter and tells that counter's strategy how
 * much is on its way. The constructor creates the strategies once. DoCurrencyExplosion picks one
 * through GetExplosionStrategy, announces the amount with OnExplosionBegin, hands the flight to
 * the ExplosionManager at once or after a delay, and reports OnExplosionEnd when the first icon
 * lands. Since calls share the strategies and may overlap, a fresh id ties each begin to its end.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Ui;

/// <summary>
/// Shows that something was gained: its icons fly to where it is counted. The currency itself has been added before.
/// </summary>
public sealed class UIExplosionService
{
    private const string EXPLOSION_STRATEGY_GENERATORS_KEY = "generators";
    private const string EXPLOSION_STRATEGY_CHARACTERS_KEY = "characters";
    private const string EXPLOSION_STRATEGY_STORE_KEY = "store";
    private const int MOST_ICONS = 10;

    private readonly CurrencyService m_currencyService;
    private readonly ICurrencyManager m_currencyManager;
    private readonly ExplosionManager m_explosionManager;
    private readonly AudioManager m_audioManager;
    /// <summary>
    /// Filled by AddMain and asked before the groups, so an entry here wins over the group its
    /// currency belongs to.
    /// </summary>
    private readonly Dictionary<string, IExplosionStrategy> m_explosionStrategiesById = [];
    private readonly Dictionary<string, IExplosionStrategy> m_explosionStrategiesByGroup;
    private readonly DefaultExplosionStrategy m_defaultExplosionStrategy;

    public UIExplosionService(
        CurrencyService currencyService, ICurrencyManager currencyManager, ExplosionManager explosionManager, AudioManager audioManager,
        Instantiator instantiator)
    {
        (m_currencyService, m_currencyManager, m_explosionManager, m_audioManager) =
            (currencyService, currencyManager, explosionManager, audioManager);
        AddMain(currencyService.IdleCurrency, instantiator.Create<IdleCurrencyExplosionStrategy>());
        AddMain(currencyService.SoftCurrency, instantiator.Create<SoftCurrencyExplosionStrategy>());
        AddMain(currencyService.HardCurrency, instantiator.Create<HardCurrencyExplosionStrategy>());
        m_explosionStrategiesByGroup = new()
        {
            [EXPLOSION_STRATEGY_GENERATORS_KEY] = instantiator.Create<GeneratorCurrencyExplosionStrategy>(),
            [EXPLOSION_STRATEGY_CHARACTERS_KEY] = instantiator.Create<CharacterCurrencyExplosionStrategy>(),
            [EXPLOSION_STRATEGY_STORE_KEY] = instantiator.Create<StoreCurrencyExplosionStrategy>(),
        };
        m_defaultExplosionStrategy = instantiator.Create<DefaultExplosionStrategy>();
    }

    /// <param name="fromWorldPosition">The origin is a place in the town, else one of the interface.</param>
    /// <param name="finishAnimationCallback">When the target has jumped; not when it was busy as the icons landed.</param>
    /// <param name="finishElementCallback">Once for each icon.</param>
    /// <param name="target">Instead of the currency's own; its counter waits for the icons all the same.</param>
    /// <param name="holdsCounter">False for icons whose amount the player has not got, or has seen on the counter before.</param>
    public void DoCurrencyExplosion(
        string currencyId, Vector2 origin, double amount, bool fromWorldPosition,
        Action? finishAnimationCallback = null, Action? finishElementCallback = null, Node? target = null, float delay = 0,
        bool holdsCounter = true)
    {
        // Written as a negation so that NaN, which is not greater than 0, is turned away along
        // with zero and negative amounts.
        if (!(amount > 0))
        {
            Log.Warning("Tried to explode 0 or negative items with ID: " + currencyId);
            return;
        }
        // An unknown currency ends the call silently, before any sound, and neither callback will
        // run.
        if (m_currencyManager.GetCurrency(currencyId)?.currencyData is not { } currencyData) return;
        // Nullable because FinishElement clears it after the first landing; that keeps
        // OnExplosionEnd to one call however many icons fly.
        IExplosionStrategy? strategy = GetExplosionStrategy(currencyData);
        var callId = Guid.NewGuid();
        if (holdsCounter) strategy.OnExplosionBegin(callId, amount);
        // A target that is already dead counts as none given. The choice is made here, before any
        // delay, and not repeated when the icons start.
        var to = target is { IsAlive: true } ? target : strategy.GetExplosionTarget();
        m_audioManager.PostExplosionStartSound(currencyId);
        // Converted now and not inside Explode, so a town camera that moves during the delay does
        // not shift the starting point.
        if (fromWorldPosition) origin = ToInterface(origin);
        if (delay > 0) Coroutiner.WaitForSeconds(Explode, delay);
        else Explode();

        // The cast drops the fraction after clamping: an amount of 0.4 gives 1 icon, 3.7 gives 3
        // and 2500 gives 10. The strategy is still told the full amount.
        void Explode() => m_explosionManager.ExplodeFromWorld(
            currencyData, origin, to, (int)Math.Clamp(amount, 1, MOST_ICONS), speed: 1, FinishAnimation, FinishElement);

        void FinishAnimation()
        {
            finishAnimationCallback?.Invoke();
            m_audioManager.PostExplosionFinishSound(currencyId);
        }

        void FinishElement()
        {
            // The first one to land counts for all
            if (holdsCounter) strategy?.OnExplosionEnd(callId, amount);
            strategy = null;
            finishElementCallback?.Invoke();
        }
    }

    public IExplosionStrategy GetExplosionStrategy(ICurrencyData currencyData) =>
        m_explosionStrategiesById.GetValueOrDefault(currencyData.id)
        ?? m_explosionStrategiesByGroup.GetValueOrDefault(GetCurrencyGroup(currencyData))
        ?? m_defaultExplosionStrategy;

    /// <summary>
    /// The order decides for a currency with several associations: one tied to both a character and
    /// a generator is treated as a character's.
    /// </summary>
    private string GetCurrencyGroup(ICurrencyData currencyData) =>
        m_currencyService.HasCharacterAssociatedWith(currencyData) ? EXPLOSION_STRATEGY_CHARACTERS_KEY
        : m_currencyService.HasGeneratorAssociatedWith(currencyData) ? EXPLOSION_STRATEGY_GENERATORS_KEY
        : m_currencyService.HasStoreCurrencyAssociatedWith(currencyData) ? EXPLOSION_STRATEGY_STORE_KEY
        : "";

    /// <summary>
    /// The two cameras share only view coordinates, so the place goes from the town into the view
    /// and from there into the interface's world.
    /// </summary>
    private static Vector2 ToInterface(Vector2 place)
    {
        var cameras = Loop.Current.Use<Cameras>();
        return cameras.Interface.ViewToWorld(cameras.World.WorldToView(place));
    }

    /// <summary>
    /// A main currency that is null gets no entry.
    /// </summary>
    private void AddMain(ICurrency? currency, CurrencyExplosionStrategy strategy)
    {
        if (currency is not null) m_explosionStrategiesById[currency.currencyData.id] = strategy;
    }
}
