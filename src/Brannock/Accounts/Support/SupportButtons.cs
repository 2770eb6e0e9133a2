/*
 * Buttons that lead the player to support or to the credits. Each attaches its click handler in
 * Awake. The two link buttons share SupportLinkButton, where a subclass supplies the Address that
 * decides visibility and the Link that is opened.
 */
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Opens the help desk, or the help page in the browser when that fails.</summary>
public sealed class UISupportButton : Component
{
    private Button m_button = null!;

    [Inject] private HelpshiftBrannock m_helpshift = null!;
    [Inject] private WebPages m_webPages = null!;
    [Inject] private Device m_device = null!;

    protected override void Awake() => m_button.AddListener(() =>
    {
        try
        {
            m_helpshift.OpenFAQ();
        }
        catch (Exception e)
        {
            // The exception stops here, so the click still leads somewhere: the plain help page,
            // without the player's facts.
            Log.Warning($"The help desk did not open: {e.Message}");
            m_device.Open(m_webPages.HelpPage);
        }
    });
}

/// <summary>Opens an address of the support with the player's facts. Without that address it hides.</summary>
public abstract class SupportLinkButton : Component
{
    private Button m_button = null!;

    [Inject] private Device m_device = null!;
    [Inject] private AudioManager m_audioManager = null!;

    [Inject] protected WebPages WebPages { get; private set; } = null!;
    [Inject] protected SupportFacts Facts { get; private set; } = null!;

    protected abstract string Address { get; }
    protected abstract string Link { get; }

    protected override void Awake()
    {
        m_button.AddListener(() =>
        {
            // Link is built at each click, so it carries the player id and content bucket of that
            // moment.
            m_device.Open(Link);
            m_audioManager.PostEvent("Play_ui_button_overall");
        });
        // Checked once, in Awake; an address that is filled in later does not bring the button
        // back.
        Node.SetActive(Address.Length > 0);
    }
}

public sealed class UISupportUrlOpenButton : SupportLinkButton
{
    protected override string Address => WebPages.HelpPage;
    /// <summary>
    /// The suffix begins with "deviceId=" and no question mark, so the address itself has to end
    /// with the separator.
    /// </summary>
    protected override string Link => Address + Facts.GetZendeskUrlSuffix();
}

public sealed class UISupportMailButton : SupportLinkButton
{
    protected override string Address => WebPages.SupportMail;
    protected override string Link => Facts.GetMailLink(Address);
}

public sealed class CreditsScreenButton : Component
{
    private Button m_button = null!;

    [Inject] private ScreenManager m_screenManager = null!;

    protected override void Awake() => m_button.AddListener(() => m_screenManager.GetScreen<CreditsScreen>().Show());
}
