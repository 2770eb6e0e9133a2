namespace Brannock.Progression;

/// <summary>Stands for one of the goals that a chapter asks for.</summary>
public sealed class GoalCheckItem : Component
{
    private const float GROW_TIME = 0.5f;

    private Node m_completeImage = null!;

    public void SetGoalStatus(bool isCompleted)
    {
        if (isCompleted && !m_completeImage.ActiveSelf)
        {
            m_completeImage.Scale = Vector2.Zero;
            Tween.Scale(m_completeImage, 1, GROW_TIME).With(Ease.InOutElastic);
        }
        m_completeImage.SetActive(isCompleted);
    }
}
