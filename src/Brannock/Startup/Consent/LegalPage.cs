using Brannock.Accounts;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Startup;

/// <summary>The privacy notice or the terms, over whatever opened them. It is no screen, since the first scene has none.</summary>
public sealed class LegalPage : Component, IBackReceiver
{
    private Label m_titleText = null!;
    private Button m_doneButton = null!;
    private TextPage m_page = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private Device m_device = null!;

    public void Show(string key)
    {
        m_titleText.Text = m_i18N.Get(key);
        m_page.Fill(key, m_device.Folder);
    }

    public bool TakeBack()
    {
        Node.Destroy();
        return true;
    }

    protected override void Awake() => m_doneButton.AddListener(() => Node.Destroy());

    protected override void OnEnable() => Loop.Use<Focus>().AddBackReceiver(this);

    protected override void OnDisable()
    {
        Loop.Use<Focus>().RemoveBackReceiver(this);
        Node.Destroy();
    }
}

/// <summary>Opens the privacy notice or the terms: in the browser where the settings name an address, else inside the game.</summary>
public sealed class LegalPageButton : Component
{
    private Button m_button = null!;
    private bool m_showsTerms = false;

    [Inject] private WebPages m_webPages = null!;
    [Inject] private Device m_device = null!;
    [Inject] private Instantiator m_instantiator = null!;

    protected override void Awake() => m_button.AddListener(Open);

    private void Open()
    {
        var address = m_showsTerms ? m_webPages.TermsOfService : m_webPages.PrivacyPolicy;
        if (address.Length > 0 && m_device.Open(address)) return;
        var owner = Node.GetInParents<IUIScreen>()?.Canvas.Node ?? Node.GetInParents<PrivacyPolicyTermsOfServiceScreen>()!.Node;
        m_instantiator.CreateLayout<LegalPage>("parts/LegalPage", owner)
            .Show(m_showsTerms ? "screen.privacy_policy.terms" : "screen.privacy_policy.privacy");
    }
}
