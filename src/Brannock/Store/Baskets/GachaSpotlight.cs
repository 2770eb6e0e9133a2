/*
 * Drives the light, flash, confetti and texts around the card through the stages of an opening.
 * Shine, Flash and Announce do the animating, and each kills the tween still running on its own
 * node before it starts another, so calls may interrupt one another. Dim puts light, confetti and
 * texts away, and the basket and total views start from it. The light rests at the table's centre
 * unless a method moves it to the basket afterwards.
 */
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>All that surrounds the card in the middle: rays in its colour, sparks, confetti, the headline and its bonus.</summary>
public sealed class GachaSpotlight : Component
{
    private Node m_light = null!;
    private Picture m_rays = null!;
    private Picture m_glow = null!;
    private Picture m_flash = null!;
    private Particles m_sparks = null!;
    private Node m_confetti = null!;
    private Label m_titleText = null!;
    private Label m_bonusText = null!;

    [Inject] private GachaCaptions m_captions = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void ShowBasket(string titleKey)
    {
        Dim();
        // Dim has just begun a slow shrink; zero at once makes the white light grow from nothing,
        // and Shine kills that shrink.
        m_light.Scale = Vector2.Zero;
        Shine(Color.White, size: 0.95f, seconds: 1.5f, Ease.InOutSine);
        // Has to follow Shine, which puts the light at the table's centre.
        m_light.Rect!.Position = GachaBasket.Stage;
        Announce(m_i18N.Get(titleKey));
    }

    /// <summary>The light swells as the lid pops.</summary>
    public void Burst()
    {
        Shine(Color.White, size: 1.35f, seconds: 0.2f, Ease.OutQuad);
        m_light.Rect!.Position = GachaBasket.Stage;
        Flash(0.35f);
    }

    public void Dim()
    {
        Loop.Use<Tweens>().Kill(m_light);
        Tween.Scale(m_light, 0, 0.2f);
        m_confetti.SetActive(false);
        m_titleText.Text = m_bonusText.Text = "";
    }

    /// <summary>A rare card's colour leaks out from behind it while it trembles.</summary>
    public void Anticipate(GachaCard card)
    {
        // A card without suspense gets no light until Present.
        if (card.Suspense > 0) Shine(ColorOf(card), size: 0.85f, card.Suspense, Ease.OutQuad);
    }

    public void Present(GachaCard card)
    {
        // After suspense the light already stands near 0.85, so it swells to 1.25 to be seen;
        // other cards start from the dimmed light and go to 1.
        Shine(ColorOf(card), size: card.Suspense > 0 ? 1.25f : 1, seconds: 0.35f, Ease.OutBack);
        Sparkle();
        m_confetti.SetActive(card.IsGrand || card.IsNew);
        if (card.Suspense > 0) Flash(card.IsGrand ? 0.8f : 0.4f);
        Announce(m_captions.GetHeadline(card));
        m_bonusText.Text = card.Card is { } found ? m_captions.GetBonus(found) : "";
    }

    public void ShowTotal()
    {
        Dim();
        Shine(Color.White, size: 1.1f, seconds: 0.5f, Ease.OutQuad);
        Announce(m_i18N.Get("screen.gacha.total"));
    }

    public void Sparkle() => m_sparks.Play();

    private void Shine(Color color, float size, float seconds, Ease ease)
    {
        m_rays.Color = m_glow.Color = color;
        m_light.Rect!.Position = GachaTable.Centre;
        Loop.Use<Tweens>().Kill(m_light);
        Tween.Scale(m_light, size, seconds).With(ease);
    }

    private void Flash(float strength)
    {
        // An earlier fade would go on pulling the new flash down from its starting strength.
        Loop.Use<Tweens>().Kill(m_flash);
        m_flash.Color = new(Color.White, strength);
        Tween.Fade(m_flash, 0, 0.45f);
    }

    private void Announce(string headline)
    {
        Loop.Use<Tweens>().Kill(m_titleText.Node);
        (m_titleText.Text, m_titleText.Node.Scale) = (headline, new(0.4f));
        Tween.Scale(m_titleText.Node, 1, 0.3f).With(Ease.OutBack);
    }

    /// <summary>
    /// Mixes 15% white into the rarity's colour, so a channel of 0.4 becomes 0.49; an entry without
    /// a card shines white.
    /// </summary>
    private static Color ColorOf(GachaCard card) => card.Card is { } found
        ? Color.Lerp(InGameColors.GetRarityBackground(found.currencyData.rarityId), Color.White, 0.15f)
        : Color.White;
}
