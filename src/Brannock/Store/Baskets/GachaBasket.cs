/*
 * Moves the basket on the opening screen by adding tweens to a Sequence that the caller passes in.
 * Drop has to come first, as it loads the sprites and puts the parts back to their starting pose;
 * Open then throws off the lid, StepAside shrinks the basket into the corner, and Leave makes it
 * vanish. Poses that a method sets directly take effect at the call, while those in tweens wait
 * for the motion.
 */
using System.Globalization;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>The basket on the opening screen. Each method adds its part to the screen's motion.</summary>
public sealed class GachaBasket : Component
{
    private const float DROP_SECONDS = 0.55f, WOBBLE_SECONDS = 1, DROP_HEIGHT = 1400, CORNER_SCALE = 0.47f;
    private static readonly Vector2 s_lidFlight = new(380, 1250);

    private Node m_body = null!;
    private Picture m_basketPicture = null!;
    private Picture m_lid = null!;
    private Node m_left = null!;
    private Label m_leftText = null!;
    private Node m_burst = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Vector2? m_lidPlace;

    /// <summary>Where it lands and opens.</summary>
    public static Vector2 Stage => new(0, 60);

    /// <summary>Where it waits while the cards are shown.</summary>
    public static Vector2 Corner => new(-370, -490);

    public void Drop(Sequence motion, string resource, int cards)
    {
        m_basketPicture.Sprite = m_assetService.GetGachaIcon(resource);
        m_lid.Sprite = m_assetService.GetGachaLid(resource);
        m_lid.Node.SetActive(m_lid.Sprite is not null);
        // The first drop remembers where the layout has the lid. Open moves it away to
        // s_lidFlight, so later drops need this place to put it back.
        m_lid.Node.Rect!.Position = m_lidPlace ??= m_lid.Node.Rect.Position;
        (m_lid.Node.Angle, m_body.Angle, m_body.Scale) = (0, 0, Vector2.One);
        (Node.Rect!.Position, Node.Scale, m_left.Scale) = (Stage + new Vector2(0, DROP_HEIGHT), Vector2.One, Vector2.One);
        m_burst.SetActive(false);
        ShowLeft(cards);
        // The shares of DROP_SECONDS add up to 1.15: falling takes 0.33 seconds, squashing 0.0825
        // and springing back 0.22, before a second of wobbling.
        motion.Append(Tween.Anchored(Node, Stage, DROP_SECONDS * 0.6f).With(Ease.InQuad))
            .Then(() => m_audioManager.PostEvent("Play_basket_shake"))
            .Append(Tween.Scale(m_body, new Vector2(1.22f, 0.74f), DROP_SECONDS * 0.15f))
            .Append(Tween.Scale(m_body, 1, DROP_SECONDS * 0.4f).With(Ease.OutBack))
            .Append(Tween.Float(static () => 0, Wobble, 1, WOBBLE_SECONDS).With(Ease.Linear));
    }

    /// <summary>It crouches, jumps, and throws off its lid.</summary>
    public void Open(Sequence motion, Action onPop)
    {
        // A finished wobble leaves the body askew, since sin 34 is about 0.53 and makes an angle
        // of about 5.3; it has to stand straight for the crouch.
        m_body.Angle = 0;
        motion.Append(Tween.Scale(m_body, new Vector2(1.2f, 0.78f), 0.1f)).Then(() =>
        {
            m_audioManager.PostEvent("Play_basket_open");
            m_burst.SetActive(true);
            onPop();
        });
        // Taken after the crouch, so the stretch and the lid's flight start together at the pop
        // instead of one after the other.
        var pop = motion.Length;
        motion.Insert(pop, Tween.Scale(m_body, new Vector2(0.88f, 1.2f), 0.1f))
            .Insert(pop + 0.1f, Tween.Scale(m_body, 1, 0.3f).With(Ease.OutBack))
            .Insert(pop, Tween.Anchored(m_lid.Node, s_lidFlight, 0.45f).With(Ease.Linear))
            .Insert(pop, Tween.Rotate(m_lid.Node, -140, 0.45f))
            .Then(() => m_lid.Node.SetActive(false));
    }

    /// <summary>Shrinks into the corner. The count of cards that are left grows meanwhile, so that it can still be read.</summary>
    public void StepAside(Sequence motion, float at) => motion
        .Insert(at, Tween.Anchored(Node, Corner, 0.4f).With(Ease.InOutSine))
        .Insert(at, Tween.Scale(Node, CORNER_SCALE, 0.4f).With(Ease.InOutSine))
        .Insert(at, Tween.Scale(m_left, 1.4f, 0.4f));

    public void Leave(Sequence motion) => motion.Insert(0, Tween.Scale(Node, 0, 0.2f).With(Ease.InBack));

    public void ShowLeft(int cards)
    {
        m_left.SetActive(cards > 0);
        m_leftText.Text = m_i18N.Get("screen.gacha.left", cards.ToString(CultureInfo.CurrentCulture));
    }

    /// <summary>Swings faster and wider as the share goes from 0 to 1.</summary>
    private void Wobble(float share)
    {
        // At share 0.5 the sine gets 12 and gives about -0.54, which times 6.5 tilts the body by
        // about -3.5, at a scale of 1.03.
        var swing = MathF.Sin(share * (14 + 20 * share));
        m_body.Angle = swing * (3 + 7 * share);
        m_body.Scale = new(1 + 0.06f * share);
    }
}
