namespace Brannock.Ui;

/// <summary>A list of what there is to own, with "3/5" above it and a way to close it.</summary>
public abstract class UIBaseCollection<T> : Component where T : Component
{
    /// <summary>How many are obtained, of how many.</summary>
    protected const string RATIO_FORMAT = "<size=90><color=#A1E902>{0}</color></size><size=72>/{1}</size>";

    protected readonly Stack m_layoutGroup = null!;
    protected readonly Label m_ratioLabel = null!;
    protected readonly Node m_defaultContainer = null!;
    protected readonly Button m_closeButton = null!;
    protected readonly List<T> m_items = [];
    protected int m_ratioAmount;
    protected Action? m_closeCallback;

    public IReadOnlyList<T> Items => m_items;

    protected override void Awake() => m_closeButton.AddListener(OnCloseButtonClick);

    protected virtual void OnCloseButtonClick() => m_closeCallback?.Invoke();
}
