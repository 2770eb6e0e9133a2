using System.Globalization;

namespace Brannock.Progression;

/// <summary>Shows a score that wins a reward, and a tick once it is passed.</summary>
public sealed class TickleMark : Component
{
    private Label m_scoreText = null!;
    private Node m_tick = null!;

    public void Show(float score, bool isPassed)
    {
        m_scoreText.Text = score.ToString(CultureInfo.InvariantCulture);
        m_tick.SetActive(isPassed);
    }
}
