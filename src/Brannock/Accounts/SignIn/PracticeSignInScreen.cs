using Brannock.Ui;

namespace Brannock.Accounts;

/// <param name="OnAnswer">Gets the name, or null when the player has backed out.</param>
public sealed record PracticeSignInScreenController(string Name, Action<string?> OnAnswer) : IScreenController;

/// <summary>Asks for the name of the practice account.</summary>
public sealed class PracticeSignInScreen : UIScreen<PracticeSignInScreenController>
{
    private TextInput m_nameInput = null!;
    private Button m_signInButton = null!;

    private string? m_answer;

    protected override void OnInit()
    {
        m_signInButton.AddListener(Confirm);
        m_nameInput.Submitted += _ => Confirm();
    }

    protected override void OnBeforeShow() => (m_answer, m_nameInput.Text) = (null, Controller.Name);

    protected override void OnAfterShow() => m_nameInput.Select();

    protected override void OnAfterHide() => Controller.OnAnswer(m_answer);

    private void Confirm()
    {
        m_answer = m_nameInput.Text;
        Hide();
    }
}
