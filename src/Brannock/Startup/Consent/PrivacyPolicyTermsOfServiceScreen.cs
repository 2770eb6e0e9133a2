/*
 * Keeps the loading scene closed until the player has consented. Start looks for a stored consent:
 * with one, the screen hides at once; without one, it is filled and shown, and Accept stores the
 * answer later. Both ways end in Hide, which opens the loading scene. The installer builds the
 * screen from its layout when it is first resolved, and then keeps that one.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Startup;

/// <summary>Asks once on each device. It is the only way into the loading scene: nothing is sent before.</summary>
public sealed class PrivacyPolicyTermsOfServiceScreen : Component
{
    public const string CONSENT_PREFS_KEY = "HasAcceptedPrivacyPolicyAndTermsOfService";

    private Node m_screenContainer = null!;
    private Node m_objOverlay = null!;
    private Label m_titleText = null!;
    private Button m_acceptButton = null!;

    [Inject] private SplashSceneLoader m_splashSceneLoader = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void Start()
    {
        if (m_preferences.GetBool(CONSENT_PREFS_KEY))
        {
            Hide();
            return;
        }
        m_titleText.Text = m_i18N.Get("screen.privacy_policy.title");
        m_screenContainer.SetActive(true);
        m_objOverlay.SetActive(true);
        m_acceptButton.AddListener(Accept);
    }

    private void Accept()
    {
        m_preferences.SetBool(CONSENT_PREFS_KEY, true);
        // A crash while loading must not ask again
        m_preferences.Save();
        Hide();
    }

    private void Hide()
    {
        Node.SetActive(false);
        m_splashSceneLoader.LoadLoadingScene();
    }
}

public sealed class PrivacyPolicyTermsOfServiceScreenInstaller : Module
{
    private const string LAYOUT = "screens/privacy_policy";

    /// <summary>
    /// A scene must be current by the time this is resolved, since the layout hangs below that
    /// scene's Interface node.
    /// </summary>
    protected override void Load(ContainerBuilder builder) =>
        builder.Register(static c => c.Resolve<Instantiator>().CreateLayout<PrivacyPolicyTermsOfServiceScreen>(
            LAYOUT, c.Resolve<Loop>().Scenes.Current!.Root.Find("Interface"))).SingleInstance();
}
