namespace Brannock.App;

/// <summary>Shows its node only in contents of the kinds that are set. It looks once, when it awakes.</summary>
public sealed class StateByContent : Component
{
    public bool MainContent { get; set; }
    public bool EventContent { get; set; }
    public bool MiniEventContent { get; set; }

    protected override void Awake() => Node.SetActive(
        (MainContent && !BrannockMain.IsEvent()) || (EventContent && BrannockMain.IsEvent()) || (MiniEventContent && BrannockMain.IsMiniEvent()));
}
