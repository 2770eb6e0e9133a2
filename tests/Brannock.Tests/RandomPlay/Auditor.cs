using System.Collections.Immutable;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Saves;
using Brannock.Store;
using Brannock.Tests.App;
using Tivra;
using Facts = System.Collections.Immutable.ImmutableDictionary<string, double>;

namespace Brannock.Tests.RandomPlay;

/// <summary>
/// Notes in every frame what the player owns and what has been paid out. Each town that opens must hold what the last one
/// left, or after a power cut what one of its last frames held; and no goal, cloud, regatta or order pays a second time.
/// </summary>
internal sealed class Auditor(GameHouse house)
{
    /// <summary>A flush comes twice a second.</summary>
    private const double SECONDS_A_CUT_MAY_COST = 1;
    private const double SECONDS_OF_AN_ECHO = 1;
    /// <summary>After one that gets no answer by either way.</summary>
    private const double SECONDS_FOR_A_SAVE = 60;

    private readonly List<(double Until, Facts Owned, ImmutableHashSet<string> Paid)> _recent = [];
    private readonly Dictionary<OnAnalyticsSourceSignal, double> _gifts = [];
    private Facts _owned = Facts.Empty;
    private ImmutableHashSet<string> _paid = [];
    private HashSet<string> _ordersOfEarlierLives = [];
    private string? _place;
    private ICurrency? _coins;
    private bool _wasCut;

    public List<string> Faults { get; } = [];
    public int Comparisons { get; private set; }
    public IEnumerable<string> Payouts => _paid;

    private double Now => house.Host.Loop.Time.RealNow;
    private IEnumerable<ShopReceipt> Receipts => house.Get<ShopLedger>().Entries!.Receipts;

    /// <summary>After each opening of the program.</summary>
    public void Join()
    {
        var loop = house.Game.Loop;
        loop.Scenes.Loaded += scene => loop.Guard(scene, OnSceneLoaded);
        loop.Scenes.Closing += _ =>
        {
            Note();
            _place = null;
        };
        loop.On(Phase.Draw, Note);
    }

    public void ExpectPowerCut() => _wasCut = true;

    /// <summary>A regatta that was collected runs again when the clock is set back into it, and starts from nothing.</summary>
    public void ExpectEarlierClock()
    {
        if (!_paid.Any(static paid => paid.StartsWith("prizes", StringComparison.Ordinal))) return;
        (_, _owned, _paid) = NoRegatta((0, _owned, _paid));
        for (var i = 0; i < _recent.Count; i++) _recent[i] = NoRegatta(_recent[i]);

        static (double, Facts, ImmutableHashSet<string>) NoRegatta((double Until, Facts Owned, ImmutableHashSet<string> Paid) state) =>
            (state.Until, state.Owned.RemoveRange(state.Owned.Keys.Where(IsOfRegatta)), state.Paid.Except(state.Paid.Where(IsOfRegatta)));
        static bool IsOfRegatta(string name) => name.Contains("regatta ", StringComparison.Ordinal);
    }

    /// <summary>The test itself moves the player to another stage.</summary>
    public void ExpectJump() => (_owned, _place) = (_owned.Remove($"{_place} chapter"), null);

    /// <summary>The player has wiped the save; the shop's ledger stays.</summary>
    public void Forget()
    {
        _ordersOfEarlierLives = [.. Receipts.Select(static r => r.OrderId)];
        (_owned, _paid, _place) = (Facts.Empty, [], null);
        _recent.Clear();
    }

    /// <summary>In a town at rest each of its receipts is delivered. It is confirmed by the next save that a bad line lets through.</summary>
    public void CheckOrders()
    {
        var (book, here) = (house.Get<OrderBook>(), house.Get<IContent>().contentData.id);
        if (Own().Any(static r => !r.IsConfirmed))
        {
            house.Server.Faults.Clear();
            house.Get<SaveGameListener>().SyncSaveProgress(null, null);
            var end = Now + SECONDS_FOR_A_SAVE;
            house.RunUntil(() => Own().All(static r => r.IsConfirmed) || Now > end);
        }
        foreach (var receipt in Own())
            if (!receipt.IsConfirmed || !book.IsDelivered(receipt.OrderId)) Faults.Add($"Paid and not settled: {receipt}");

        IEnumerable<ShopReceipt> Own() => Receipts.Where(r => !_ordersOfEarlierLives.Contains(r.OrderId) && r.Order?.ContentId == here);
    }

    private void OnSceneLoaded(Scene scene)
    {
        if (scene.Name != SceneNames.GAME) return;
        var content = house.Get<ContentIdentity>();
        var edition = content.IsEvent ? house.Get<ICorvanePlayerEventsService>().GetCurrentEventEdition(content.ContentToLoad) : null;
        _place = content.IsEvent ? $"regatta {edition?.Id}" : "town";
        _coins = house.Get<CurrencyService>().IdleCurrency;
        Compare([.. Read()]);
        Note();

        var events = house.Get<IEventManager>();
        events.Listen<ClaimGoalPlayerEvent>(e => Pay($"goal {e.goal.staticDataId} of {e.stage.staticDataId} in {_place}"));
        events.Listen<AscensionCompletePlayerEvent>(e => Pay($"cloud of {e.previousStage.staticDataId} in {_place}"));
        events.Listen<ClaimEventRewardsPlayerEvent>(e => Pay($"prizes of {e.eventSettings.eventSettingsSavedData.timeCreated}"));
        var signals = house.Get<SignalBus>();
        signals.Listen<OnProductPurchaseSuccessSignal>(s => PayOrder(PurchaseService.GetProductOrderID(s.Product)));
        signals.Listen<OnAnalyticsSourceSignal>(NoteGift);
        signals.Listen<OnAnalyticsSinkSignal>(_gifts.Clear);
        _gifts.Clear();
    }

    /// <summary>The same gift again within moments, with nothing spent in between, is the echo of a double click.</summary>
    private void NoteGift(OnAnalyticsSourceSignal gift)
    {
        if (_gifts.TryGetValue(gift, out var then) && Now - then is > 0 and < SECONDS_OF_AN_ECHO) Faults.Add($"Given twice: {gift}");
        _gifts[gift] = Now;
    }

    private void PayOrder(string? orderId)
    {
        if (Receipts.All(r => r.OrderId != orderId)) Faults.Add($"Delivered without a receipt: {orderId}");
        Pay($"order {orderId}");
        _gifts.Clear();
    }

    private void Pay(string what)
    {
        if (_paid.Contains(what)) Faults.Add($"Paid twice: {what}");
        _paid = _paid.Add(what);
    }

    private void Compare((string Name, double Value)[] found)
    {
        var states = _wasCut ? _recent.Select(static r => (r.Owned, r.Paid)).ToList() : [];
        states.Add((_owned, _paid));
        var nearest = states.MinBy(state => Differences(state.Owned).Count());
        if (string.Join(", ", Differences(nearest.Owned)) is { Length: > 0 } differences)
            Faults.Add($"{(_wasCut ? "The power cut left a state that never was" : "The town differs from the last")}: {differences}");
        // This town does not tell which of its last frames the other one has kept
        var unknown = states.Where(state => !Differences(state.Owned).Any()).SelectMany(state => state.Owned.Except(nearest.Owned));
        (_owned, _paid, _wasCut) = (nearest.Owned.RemoveRange(unknown.Select(static fact => fact.Key)), nearest.Paid, false);
        _recent.Clear();
        Comparisons++;

        IEnumerable<string> Differences(Facts known) =>
            from fact in found
            let mayGrow = fact.Name.EndsWith(" earned", StringComparison.Ordinal)
            where known.TryGetValue(fact.Name, out var was) && (mayGrow ? fact.Value < was : fact.Value != was)
            select $"{fact.Name} {known[fact.Name]} -> {fact.Value}";
    }

    /// <summary>Also for what is changed between two frames.</summary>
    public void Note()
    {
        if (_place is null) return;
        var before = _owned;
        foreach (var (name, value) in Read())
        {
            if (_owned.TryGetValue(name, out var known) && known.Equals(value)) continue;
            if (!double.IsFinite(value) || value < 0) Faults.Add($"{name} is {value}");
            _owned = _owned.SetItem(name, value);
        }
        if (_owned == before && _recent.Count > 0 && _recent[^1].Paid == _paid) _recent.RemoveAt(_recent.Count - 1);
        _recent.Add((Now, _owned, _paid));
        _recent.RemoveAll(state => state.Until < Now - SECONDS_A_CUT_MAY_COST - house.Host.Step);
    }

    private IEnumerable<(string Name, double Value)> Read()
    {
        var content = house.Get<IContent>();
        var stage = content.currentStage;
        yield return ($"{_place} chapter", content.currentStageIndex);
        foreach (var currency in house.Get<ICurrencyManager>().GetAllCurrencies())
        {
            var name = currency.currencyData.isContentSpecific ? $"{_place} {currency.staticDataId}" : currency.staticDataId;
            if (!name.EndsWith(TivraExtensions.IDLE_CURRENCY_ID, StringComparison.Ordinal)) yield return (name, currency.Get());
            if (currency is IUpgradeableCurrency card) yield return ($"{name} level", card.level);
        }
        if (content.IsMainGame())
            foreach (var (id, page) in house.Get<INodeManager>().Nodes) yield return ($"page {id}", page.CurrentLevel);
        if (stage is null || stage.staticDataId != content.currentStageId) yield break;
        // They grow while the player is away, and each chapter starts without
        yield return ($"{_place} {stage.staticDataId} earned", _coins!.Get());
        yield return ($"{_place} {stage.staticDataId} goals", stage.stageSavedData.GetNumberOfCompletedGoals());
        foreach (var business in stage.generatorEntities.OfType<IGeneratorEntity>())
        {
            var name = $"{_place} {stage.staticDataId} {business.staticDataId}";
            yield return ($"{name} regulars", business.IsBought() ? business.generatorEntitySavedData.generatorUnit : 0);
            yield return ($"{name} automated", business.IsAutomated() ? 1 : 0);
        }
    }
}
