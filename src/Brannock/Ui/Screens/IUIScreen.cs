namespace Brannock.Ui;

/// <summary>Carries the arguments of one showing.</summary>
public interface IScreenController;

/// <summary>A screen as the manager and its attachments see it, whatever its controller.</summary>
public interface IUIScreen
{
    void Init();
    void Refresh();
    void Hide();
    void HideImmediate();
    /// <summary>What the Back key does while this screen is on top: it hides, or answers like its cancel button.</summary>
    void Back();
    bool IsShown { get; }
    bool IsHiding { get; }
    void UpdateSortingOrder(int order);
    Canvas Canvas { get; }
    bool DestroyAfterHide { get; }
    bool DisableWorldCamera { get; }
    bool InstantiateOnGameStart { get; }
    bool AllowHideUsingEscape { get; }
}

/// <summary>A screen that a tab or the gear opens. The Back key that closes it must not go on to the quit dialog.</summary>
public interface IMenuScreen;

public sealed record OnScreenBeforeShowSignal(IUIScreen Screen);

public sealed record OnScreenAfterShowSignal(IUIScreen Screen);

public sealed record OnScreenRefreshedSignal(IUIScreen Screen);

public sealed record OnScreenBeforeHideSignal(IUIScreen Screen);

public sealed record OnScreenAfterHideSignal(IUIScreen Screen);
