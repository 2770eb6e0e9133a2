namespace Brannock.Ui;

/// <summary>A list of what there is to own, with "3/5" above it and maybe a way to close it.</summary>
public abstract class UIBaseCollection<T> : Component where T : Component
{
    protected Label m_ratioLabel = null!;
    protected Node m_defaultContainer = null!;
    protected Button? m_closeButton = null;
    protected readonly List<T> m_items = [];
    protected Action? m_closeCallback;

    public IReadOnlyList<T> Items => m_items;

    protected override void Awake() => m_closeButton?.AddListener(OnCloseButtonClick);

    protected void ShowRatio(int obtained) => m_ratioLabel.Text = ScreenItems.ToRatio(obtained, m_items.Count);

    protected virtual void OnCloseButtonClick() => m_closeCallback?.Invoke();
}
