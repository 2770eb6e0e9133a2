namespace Brannock.App;

/// <summary>Shows its object only in the contents that are marked.</summary>
public sealed class StateByContent : Component
{
    public bool MainContent { get; set; }
    public bool EventContent { get; set; }
    public bool MiniEventContent { get; set; }

    protected override void Awake() => Node.SetActive(
        MainContent && !BrannockMain.IsEvent() || EventContent && BrannockMain.IsEvent() || MiniEventContent && BrannockMain.IsMiniEvent());
}
