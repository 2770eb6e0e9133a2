/*
 * Fills the rows that last for a whole content and keeps the cards in order. The initialisation
 * event stores the content, fills currencies, cards and collectors, and then subscribes to the
 * changes that can reorder the cards. Boosts are filled separately, whenever a stage is selected.
 * Subscriptions tied to one content sit in _ofContent and are dropped when it is cleared, while
 * those made through Listen stay and wait for the next content.
 */
namespace Tivra.Tools.Common;

/// <summary>Shows what belongs to the whole content: currencies, cards, boosts and collectors.</summary>
public class CanvasContentView : CanvasView
{
    private readonly Subscriptions _ofContent = new();
    private IContent _content = null!;
    private CanvasCurrencyView[] _currencyViews = [];
    private CanvasUpgradeableCurrencyView[] _upgradeableCurrencyViews = [];
    private CanvasBoostView[] _boostViews = [];
    private CanvasCollectorView[] _collectorViews = [];
    private CanvasModifierView m_modifierView = null!;

    public virtual void Initialize(IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        Listen<ContentInitializedEvent>(OnContentInitialized);
        Listen<StageSelectedEvent>(_ => PopulateBoostViews());
        // Without this the next content would add its handlers to the old ones, and each change
        // would sort the cards twice.
        Listen<ClearContentPlayerEvent>(_ => _ofContent.Clear());
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // _ofContent is held apart from the subscriptions of Listen, so it needs its own clearing.
        _ofContent.Clear();
        CleanupAll([.. _boostViews, .. _upgradeableCurrencyViews, .. _currencyViews, .. _collectorViews, m_modifierView]);
    }

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        _content = gameEvent.content;
        PopulateCurrencyViews();
        PopulateUpgradeableCurrencyViews();
        PopulateCollectorViews();
        // Subscribed after the rows are filled, so the handlers find the cards of this content.
        _ofContent.Add<CurrencyChangedEvent>(_eventManager, OnCurrencyChanged);
        _ofContent.Add<ToggleAvailablePlayerEvent>(_eventManager, _ => ReorderUpgradeableCurrencies());
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        // The order concerns only the cards, so a change to a plain currency needs no sorting.
        if (gameEvent.currency is IUpgradeableCurrency) ReorderUpgradeableCurrencies();
    }

    protected virtual void PopulateCurrencyViews()
    {
        // Upgradeable currencies are left out because they get their own card rows.
        var currencies = Array.FindAll(Resolve<ICurrencyManager>().GetAllCurrencies(), currency => currency is not UpgradeableCurrency);
        if (currencies.Length == 0) return;
        _currencyViews = Populate(currencies, (CanvasCurrencyView view, ICurrency item) => view.Initialize(item, _dependencyContainer));
    }

    protected virtual void PopulateUpgradeableCurrencyViews()
    {
        var cards = Resolve<ICurrencyManager>().GetAllCurrencies<IUpgradeableCurrency>();
        if (cards.Length == 0) return;
        _upgradeableCurrencyViews = Populate(
            cards, (CanvasUpgradeableCurrencyView view, IUpgradeableCurrency card) => view.Initialize(card, _dependencyContainer));
        ReorderUpgradeableCurrencies();
    }

    protected virtual void PopulateBoostViews()
    {
        var boosts = Resolve<IModifierManager>().GetAllModifiersOfType<IBoost>();
        if (boosts.Length == 0) return;
        _boostViews = Populate(boosts, (CanvasBoostView view, IBoost boost) => view.Initialize(boost, _dependencyContainer));
    }

    protected virtual void PopulateCollectorViews() => _collectorViews = Populate(
        _content.collectorEntities, (CanvasCollectorView view, ICollectorEntity item) => view.Initialize(item, _dependencyContainer));

    protected virtual void ReorderUpgradeableCurrencies()
    {
        // This sorts the array of views itself, so its indices no longer match the list of
        // currencies it was filled from.
        Array.Sort(_upgradeableCurrencyViews, static (a, b) => a.CompareTo(b));
        // Moving each view to the end in turn leaves the siblings in sorted order: for B, A, C the
        // last three nodes end up as B, A, C.
        foreach (var view in _upgradeableCurrencyViews) view.Node.SetAsLast();
    }
}
