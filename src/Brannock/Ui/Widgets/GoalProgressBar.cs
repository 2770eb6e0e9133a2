namespace Brannock.Ui;

/// <summary>A bar that fills anew whenever it comes into view.</summary>
public sealed class GoalProgressBar : Component
{
    private Picture? m_fill = null;

    private UIProgressBar Bar => Node.GetOrAdd<UIProgressBar>();

    /// <param name="normFloat">From 0 to 1.</param>
    public void SetProgress(float normFloat) => Bar.SetValue(normFloat);

    public void SetText(string text) => Bar.SetText(text);

    public void SetFillColor(Color newColor)
    {
        if (m_fill is not null) m_fill.Color = newColor;
    }

    protected override void OnDisable() => Bar.Setup(0, 1, 0);
}
