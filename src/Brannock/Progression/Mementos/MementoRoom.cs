namespace Brannock.Progression;

/// <summary>A page of jars in a room.</summary>
public sealed class MementoRoom : Component
{
    private const float SHOW_SECONDS = 0.25f, SHOW_SCALE = 0.9f;

    private List<UIMementoObject>? m_uiMementosObjects;

    public List<UIMementoObject> UiMementoObjectCollection =>
        m_uiMementosObjects ??= Node.GetAllInChildren<UIMementoObject>(withInactive: true);

    /// <summary>Shows the page with its jars as they are now. One whose stage has no jar leaves the page.</summary>
    public void Show()
    {
        UiMementoObjectCollection.RemoveAll(static memento => !memento.ShowArt());
        Node.SetActive(true);
    }

    public void PlayShowTween()
    {
        Node.Scale = new(SHOW_SCALE);
        Tween.Scale(Node, 1, SHOW_SECONDS).With(Ease.OutBack);
    }
}
