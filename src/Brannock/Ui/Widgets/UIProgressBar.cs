namespace Brannock.Ui;

/// <summary>A bar whose value glides. Its slider and label are those beside and below it unless the layout names others.</summary>
public sealed class UIProgressBar : Component
{
    private const float GLIDE = 0.33f;

    private Slider? m_slider = null;
    private Label? m_text = null;

    /// <summary>Where the bar is going.</summary>
    public float Value { get; private set; }

    public Slider Slider => m_slider ??= Node.Need<Slider>();

    private Label? Text => m_text ??= Node.GetInChildren<Label>(withInactive: true);

    private Tweens Tweens => Loop.Use<Tweens>();

    public void Setup(float minValue, float maxValue, float value)
    {
        Tweens.Kill(Slider, complete: true);
        Value = value;
        (Slider.Min, Slider.Max, Slider.Value) = (minValue, maxValue, value);
    }

    public void AddValue(float value) => SetValue(Value + value);

    public void SetValue(float value)
    {
        Value = value;
        Tweens.Kill(Slider);
        Tween.Float(() => Slider.Value, v => Slider.Value = v, value, GLIDE).For(Slider);
    }

    public void SetText(string text)
    {
        if (Text is { } label) label.Text = text;
    }

    protected override void Awake() => Slider.Value = Value;
}
