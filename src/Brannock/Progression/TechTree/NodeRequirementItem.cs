namespace Brannock.Progression;

/// <summary>One line of what a locked page needs, with a padlock or a tick.</summary>
public sealed class NodeRequirementItem : Component
{
    private Node m_padlock = null!;
    private Node m_checkmark = null!;
    private Label m_requirementText = null!;
    private Color m_inProgressColor = Color.White;
    private Color m_completedColor = Color.White;

    public void UpdateInfo(string text, bool completed)
    {
        m_requirementText.Text = text;
        m_requirementText.Color = completed ? m_completedColor : m_inProgressColor;
        m_checkmark.SetActive(completed);
        m_padlock.SetActive(!completed);
    }
}
