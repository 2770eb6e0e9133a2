/*
 * Holds the texts, particles and clip player shown around a celebrated business. The controller
 * sets the texts and triggers the clips, which in turn call the methods for the shine and the
 * automate button.
 */
using Brannock.Content;

namespace Brannock.World;

/// <summary>The ribbon, the caption, the rays and the confetti around a celebrated business.</summary>
public sealed class GeneratorCanvasHeroMoment : Component
{
    private ClipPlayer m_animator = null!;
    private Label m_titleText = null!;
    private Label m_nameText = null!;
    private Label m_captionText = null!;
    private Particles m_backgroundShineParticle = null!;
    private Particles m_textShineParticle = null!;

    [Inject] private I18NBrannock m_i18N = null!;

    /// <summary>
    /// Null until SetButtonToBeShown, which the controller calls just before a hide clip; until
    /// then UpdateAutomate does nothing.
    /// </summary>
    private GeneratorAutomate? m_automate;

    public ClipPlayer Animator => m_animator;

    /// <summary>
    /// Takes a translation key, whereas SetCaption expects finished texts.
    /// </summary>
    public void SetTitle(string i18NKey) => m_titleText.Text = m_i18N.Get(i18NKey);

    public void SetCaption(string name, string caption) => (m_nameText.Text, m_captionText.Text) = (name, caption);

    public void SetButtonToBeShown(GeneratorAutomate button) => m_automate = button;

    // Called by the clips
    public void PlayShineParticle()
    {
        m_backgroundShineParticle.Play();
        m_textShineParticle.Play();
    }

    // Called by the clips
    public void UpdateAutomate() => m_automate?.UpdateAutomateButton();
}
