/*
 * Shows one currency found in a basket, be it a card or money. Setup comes first and fills the
 * view; Rise and Turn then add their tweens to the caller's Sequence, and Reveal jumps to the
 * finished look without them. The amount is already booked when Setup runs, so the earlier count
 * is worked out as the held number minus m_amount. A Needed of 0 switches off the copies bar, as
 * for money.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>One kind of thing out of a basket: a card that comes back first, turns, and counts its copies up.</summary>
public sealed class GachaCard : Component
{
    public const float LARGE = 2.05f;
    private const float RISE_SECONDS = 0.4f, TURN_SECONDS = 0.4f, COUNT_SECONDS = 0.5f, RARE_SUSPENSE = 0.4f, EPIC_SUSPENSE = 0.8f;

    private Node m_flipper = null!;
    private Node m_back = null!;
    private CardView m_face = null!;
    private Node m_stamp = null!;
    private Label m_stampText = null!;
    private Slider m_copies = null!;
    private Label m_copiesText = null!;
    private Picture m_fill = null!;
    private Node m_fullArrow = null!;
    private Node m_newMark = null!;
    private Sprite? m_fullSprite = null;

    [Inject] private AudioManager m_audioManager = null!;

    private double m_amount;

    public ICurrency Currency { get; private set; } = null!;

    /// <summary>Null for money.</summary>
    public IUpgradeableCurrency? Card => Currency as IUpgradeableCurrency;

    /// <summary>These are the first copies of a neighbour or an outfit.</summary>
    public bool IsNew => Card is { level: 0 } card && card.IsCharacter() && card.Get() <= m_amount;

    /// <summary>Seconds for which it trembles before it turns.</summary>
    public float Suspense => Currency.currencyData.rarityId switch
    {
        TivraExtensions.TAG_RARITY_RARE => RARE_SUSPENSE,
        TivraExtensions.TAG_RARITY_EPIC or TivraExtensions.TAG_RARITY_VIP => EPIC_SUSPENSE,
        _ => 0,
    };

    public bool IsGrand => Suspense >= EPIC_SUSPENSE;

    private double Needed => Card?.GetCurrencyRequirementForUpgrade(Card) ?? 0;

    public void Setup(ICurrency currency, double amount)
    {
        (Currency, m_amount, Node.Name) = (currency, amount, $"Found_{currency.staticDataId}");
        var count = amount.ToDisplayableStringFloor();
        m_face.SetData(new(currency, shouldShowInfo: Card is not null, Card is null ? $"+{count}" : "", CardViewColor.FORCE_COLOR));
        m_stampText.Text = $"x{count}";
        m_copies.Node.SetActive(Needed > 0);
        // With 12 copies held, 5 of them from this basket, and 10 needed, the bar starts at 7/10
        // and Turn counts it up to 12/10.
        ShowCopies(Currency.Get() - amount);
    }

    public void Rise(Sequence motion, float at, Vector2 from, Vector2 to)
    {
        (Node.Rect!.Position, Node.Scale, Node.Angle) = (from, Vector2.Zero, -18);
        Node.SetActive(true);
        motion.Insert(at, Tween.Anchored(Node, to, RISE_SECONDS).With(Ease.OutCubic))
            .Insert(at, Tween.Scale(Node, LARGE, RISE_SECONDS).With(Ease.OutBack))
            .Insert(at, Tween.Rotate(Node, 0, RISE_SECONDS));
    }

    public void Turn(Sequence motion, Action onFaceUp)
    {
        // Money has no card, so it turns with the common sound.
        var rarity = Card?.currencyData.rarityId.Replace("rarity_", "", StringComparison.Ordinal) ?? "common";
        if (Suspense > 0) motion.Append(Tween.Float(static () => 0, Tremble, 1, Suspense).With(Ease.Linear));
        // The card narrows to nothing, changes sides while it can't be seen, and widens again.
        motion.Then(() => m_audioManager.PostEvent($"Play_card_turn_{rarity}"))
            .Append(Tween.Scale(m_flipper, new Vector2(0, 1.1f), TURN_SECONDS / 2).With(Ease.InQuad))
            .Then(ShowFace).Then(onFaceUp)
            .Append(Tween.Scale(m_flipper, 1, TURN_SECONDS / 2).With(Ease.OutBack));
        // Money has no copies to count, so its motion ends with the turn.
        if (Card is not { } card) return;
        motion.Append(Tween.Scale(m_stamp, 1, 0.25f).With(Ease.OutBack))
            .Join(Tween.Number(() => card.Get() - m_amount, ShowCopies, card.Get(), COUNT_SECONDS).With(Ease.InOutSine))
            .Then(ShowMark);
    }

    /// <summary>The look at the end of its turn, wherever the motion was broken off.</summary>
    public void Reveal()
    {
        // The motion may have stopped before Rise switched the node on. The node's own place and
        // scale are left as they are.
        Node.SetActive(true);
        ShowFace();
        (Node.Angle, m_flipper.Scale, m_stamp.Scale) = (0, Vector2.One, Card is null ? Vector2.Zero : Vector2.One);
        ShowCopies(Currency.Get());
        ShowMark();
    }

    private void ShowFace()
    {
        // Trembling can stop at a tilt, which would otherwise stay on the face.
        m_flipper.Angle = 0;
        m_back.SetActive(false);
        m_face.Node.SetActive(true);
        m_newMark.SetActive(IsNew);
    }

    /// <summary>
    /// A new card gets no arrow even when it has enough copies, as it bears the new mark instead.
    /// </summary>
    private void ShowMark() => m_fullArrow.SetActive(!IsNew && Needed > 0 && Currency.Get() >= Needed);

    private void ShowCopies(double held)
    {
        // Keeps the division below from a zero, and leaves the text alone while the bar is hidden.
        if (Needed <= 0) return;
        m_copies.Value = (float)Math.Clamp(held / Needed, 0, 1);
        m_copiesText.Text = $"{Math.Floor(Math.Max(0, held))}/{Needed}";
        if (held >= Needed) m_fill.Sprite = m_fullSprite;
    }

    private void Tremble(float share)
    {
        // The factor Suspense makes up for the tween's length, so the shaking keeps one pace for
        // each rarity: 0.4 seconds cover 28 radians and 0.8 cover 56.
        m_flipper.Angle = MathF.Sin(share * Suspense * 70) * (1 + 3.5f * share);
        m_flipper.Scale = new(1 + 0.07f * share);
    }
}
