using Brannock.Ui;

namespace Brannock.Accounts;

public sealed record PracticeFriendsScreenController(Action<FacebookResult> OnAnswer) : IScreenController;

/// <summary>The login of the practice friends: go on, cancel, or pretend an error. It answers once, when it has closed.</summary>
public sealed class PracticeFriendsScreen : UIScreen<PracticeFriendsScreenController>
{
    private Button m_continueButton = null!;
    private Button m_failButton = null!;

    private FacebookResult? m_answer;

    protected override void OnInit()
    {
        m_continueButton.AddListener(() => Answer(new("{}")));
        m_failButton.AddListener(() => Answer(new(Error: "The player has asked for an error")));
    }

    protected override void OnBeforeShow() => m_answer = null;

    protected override void OnAfterHide() => Controller.OnAnswer(m_answer ?? new(Cancelled: true));

    private void Answer(FacebookResult answer)
    {
        m_answer = answer;
        Hide();
    }
}
