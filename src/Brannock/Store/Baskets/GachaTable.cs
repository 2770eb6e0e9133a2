using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>The cards of a basket and their places: in the middle one at a time, then in the row below, at last in a grid.</summary>
public sealed class GachaTable : Component
{
    private const string CARD_LAYOUT = "parts/store/GachaCard";
    private const float MOVE_SECONDS = 0.35f, ROW_SCALE = 0.64f, ROW_START = -110, ROW_WIDTH = 515, ROW_STEP = 216, LARGEST_IN_GRID = 1.6f;
    private static readonly Vector2 s_cell = new(348, 480), s_grid = new(1040, 1120), s_gridCentre = new(0, 150);

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private readonly List<GachaCard> m_cards = [];

    public static Vector2 Centre => new(0, 235);

    public int Taken { get; private set; }

    /// <summary>How many are still in the basket.</summary>
    public int Left => m_cards.Count - Taken;

    /// <summary>Equal cards come as one; money comes first and the rarest last.</summary>
    public void Deal(IEnumerable<CurrencyAmount> amounts)
    {
        Clear();
        foreach (var (currency, amount) in InOrder(amounts)) AddCard().Setup(currency, amount);
    }

    public GachaCard TakeNext()
    {
        var card = m_cards[Taken++];
        card.Node.SetAsLast();
        return card;
    }

    /// <summary>Sends the card in the middle to the row, where cards overlap when there are many.</summary>
    public void MoveToRow(Sequence motion, float at)
    {
        var step = Math.Min(ROW_STEP, ROW_WIDTH / Math.Max(1, m_cards.Count - 2));
        Move(motion, at, m_cards[Taken - 1], new(ROW_START + (Taken - 1) * step, GachaBasket.Corner.Y), ROW_SCALE);
    }

    /// <summary>Lays all amounts face up into the grid, also those that were not turned or have come since.</summary>
    public void SpreadOut(Sequence motion, IEnumerable<CurrencyAmount> amounts)
    {
        var found = InOrder(amounts);
        var columns = Enumerable.Range(1, Math.Max(1, found.Length)).Reverse().MaxBy(c => ScaleIn(c, found.Length));
        var scale = ScaleIn(columns, found.Length);
        foreach (var (index, (currency, amount)) in found.Index())
        {
            var card = m_cards.Find(c => c.Currency == currency) ?? AddCard();
            card.Setup(currency, amount);
            card.Reveal();
            Move(motion, index * 0.04f, card, s_gridCentre + PlaceInGrid(index, found.Length, columns) * s_cell * scale, scale);
        }
        Taken = m_cards.Count;
    }

    public void FlyToCounters(IEnumerable<CurrencyAmount> amounts)
    {
        foreach (var (currency, amount) in InOrder(amounts))
        {
            var from = m_cards.Find(c => c.Currency == currency)?.Node ?? Node;
            m_explosionService.DoCurrencyExplosion(currency.staticDataId, from.Rect!.World.Center, amount, fromWorldPosition: false);
        }
    }

    public void Clear()
    {
        Node.DestroyChildren();
        m_cards.Clear();
        Taken = 0;
    }

    private GachaCard AddCard()
    {
        m_cards.Add(m_instantiator.CreateLayout<GachaCard>(CARD_LAYOUT, Node));
        return m_cards[^1];
    }

    private Found[] InOrder(IEnumerable<CurrencyAmount> amounts) =>
    [
        .. amounts.SumUp().Select(a => new Found(m_currencyManager.GetCurrency(a.currencyId)!, a.currencyAmount))
            .Where(static found => found is { Currency: not null, Amount: > 0 })
            .OrderBy(static found => found.Currency is IUpgradeableCurrency)
            .ThenBy(static found => found.Currency.currencyData.rarityId != TivraExtensions.TAG_RARITY_GENERATOR)
            .ThenBy(static found => found.Currency.rarityData.GetPriorityId()),
    ];

    private static void Move(Sequence motion, float at, GachaCard card, Vector2 place, float scale) => motion
        .Insert(at, Tween.Anchored(card.Node, place, MOVE_SECONDS).With(Ease.InOutCubic))
        .Insert(at, Tween.Scale(card.Node, scale, MOVE_SECONDS).With(Ease.InOutCubic));

    private static float ScaleIn(int columns, int count) =>
        Math.Min(LARGEST_IN_GRID, Math.Min(s_grid.X / (columns * s_cell.X), s_grid.Y / (Math.Max(1, RowsOf(count, columns)) * s_cell.Y)));

    private static int RowsOf(int count, int columns) => (count + columns - 1) / columns;

    /// <summary>In cells from the grid's middle; a short last row is centred.</summary>
    private static Vector2 PlaceInGrid(int index, int count, int columns)
    {
        var (row, column) = Math.DivRem(index, columns);
        var inRow = Math.Min(columns, count - row * columns);
        return new(column - (inRow - 1) / 2f, (RowsOf(count, columns) - 1) / 2f - row);
    }

    private sealed record Found(ICurrency Currency, double Amount);
}
