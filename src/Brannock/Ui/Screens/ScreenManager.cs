/*
 * Loads screens by class, keeps them for reuse and tracks which are shown. GetScreen only loads
 * and returns a screen; the stack changes when the screen's own signals arrive, before it shows
 * and after it has hidden. Initialize must therefore have subscribed before a screen is shown. The
 * order counter rises with each showing and falls with each hiding, and TakeBack passes the Back
 * key to the screen on top.
 */
namespace Brannock.Ui;

/// <summary>One instance a screen class, the stack of those shown with their orders, and the Back key.</summary>
[RunOrder(int.MinValue)]
public class ScreenManager(
    SignalBus signalBus, ScreenFactory screenFactory, IUIScreenDatabase uiScreenDatabase, Focus focus, IHomeMenu? homeMenu = null)
    : IInitializable, IBackReceiver, IDisposable
{
    private const int SORTING_ORDER_INCREASE = 10;

    /// <summary>
    /// From bottom to top; the last one is the screen in front.
    /// </summary>
    private readonly List<IUIScreen> m_screensStack = [];
    /// <summary>
    /// Keyed by the concrete class, so GetScreen needs that class and not a base or an interface.
    /// </summary>
    private readonly Dictionary<Type, IUIScreen> m_screensDictionary = [];
    private int m_currentOrder = SORTING_ORDER_INCREASE;

    /// <summary>The master switch of the Back key.</summary>
    public bool AllowHideUsingEscape { get; set; } = true;
    public bool IsInitialized { get; private set; }
    public bool AnyScreenShown => m_screensStack.Count > 0;
    public int ScreenStackCount => m_screensStack.Count;

    public void Initialize()
    {
        signalBus.Subscribe<OnScreenBeforeShowSignal>(OnScreenBeforeShow);
        signalBus.Subscribe<OnScreenAfterHideSignal>(OnScreenAfterHide);
        focus.AddBackReceiver(this);
        foreach (var path in uiScreenDatabase.GetScreensInstantiatedOnStart()) LoadScreen(path);
        IsInitialized = true;
    }

    public void Dispose()
    {
        focus.RemoveBackReceiver(this);
        signalBus.Unsubscribe<OnScreenBeforeShowSignal>(OnScreenBeforeShow);
        signalBus.Unsubscribe<OnScreenAfterHideSignal>(OnScreenAfterHide);
        GC.SuppressFinalize(this);
    }

    public T GetScreen<T>() where T : class, IUIScreen
    {
        if (!m_screensDictionary.ContainsKey(typeof(T)))
            LoadScreen(uiScreenDatabase.GetScreenPath(typeof(T))
                ?? throw new InvalidOperationException($"The screen database has no {typeof(T).Name}"));
        // LoadScreen logs a failing Init instead of throwing, so the screen may still be absent
        // here.
        return m_screensDictionary.TryGetValue(typeof(T), out var screen)
            ? (T)screen
            : throw new InvalidOperationException($"{typeof(T).Name} could not be loaded");
    }

    /// <summary>Asks the player, or tells what needs no answer.</summary>
    public void Ask(GenericScreenData question, string? sortingLayerName = null) =>
        GetScreen<GenericScreen>().Ask(question, sortingLayerName);

    public bool IsShown<T>() => m_screensStack.Exists(s => s is T);

    public bool IsShown(IUIScreen screen) => m_screensStack.Contains(screen);

    public IUIScreen? GetLastScreen() => m_screensStack.LastOrDefault();

    /// <summary>
    /// Null both for a screen that isn't shown (-1) and for the lowest one (0).
    /// </summary>
    public IUIScreen? GetPreviousShownScreen(IUIScreen screen) =>
        m_screensStack.IndexOf(screen) is > 0 and var place ? m_screensStack[place - 1] : null;

    /// <summary>All leave the stack at once and play their hide animations together.</summary>
    public void HideAllScreens()
    {
        // Works on a copy, because hiding reports back to OnScreenAfterHide, which changes the
        // stack.
        IUIScreen[] screens = [.. m_screensStack];
        m_screensStack.Clear();
        foreach (var screen in screens)
        {
            // Forgotten at once, so that GetScreen makes a new instance while the old one still
            // plays its animation.
            if (screen.DestroyAfterHide) m_screensDictionary.Remove(screen.GetType());
            screen.Hide();
        }
    }

    public bool TakeBack()
    {
        // True counts the key as taken, so with the switch off it does nothing at all.
        if (!AllowHideUsingEscape) return true;
        var top = GetLastScreen();
        if (top is { AllowHideUsingEscape: true }) top.Back();
        if (!AnyScreenShown) homeMenu?.SelectHome();
        // A screen that refuses the key still takes it.
        return top is not null;
    }

    private void LoadScreen(string path)
    {
        var screen = screenFactory.Instantiate(path);
        try
        {
            // A screen enters the dictionary only after Init has succeeded. Errors of the factory
            // lie outside the try and reach the caller.
            screen.Init();
            m_screensDictionary.Add(screen.GetType(), screen);
        }
        catch (Exception e)
        {
            Log.Error($"Initialization error on {screen.GetType().Name}.\n Exception {e.Message}.Stack trace:\n{e.StackTrace}");
        }
    }

    private void OnScreenBeforeShow(OnScreenBeforeShowSignal signal)
    {
        // A screen that is shown again moves to the top instead of standing in the stack twice.
        m_screensStack.Remove(signal.Screen);
        // Screens that closed below the others have lowered the counter, yet the new one covers all that is there
        var highest = Math.Max(GetLastScreen()?.Canvas.Order ?? 0, (homeMenu?.Order ?? 0) + 1);
        m_screensStack.Add(signal.Screen);
        // With screens at 10, 20 and 30 the counter is 40. If the lower two close, it falls to 20;
        // the next screen then gets 30 from the one on top, not 20.
        signal.Screen.UpdateSortingOrder(Math.Max(m_currentOrder, highest));
        // Of two screens with the same order the later one lies on top
        signal.Screen.Canvas.Node.SetAsLast();
        m_currentOrder += SORTING_ORDER_INCREASE;
    }

    private void OnScreenAfterHide(OnScreenAfterHideSignal signal)
    {
        m_screensStack.Remove(signal.Screen);
        var type = signal.Screen.GetType();
        // The comparison keeps a newer instance of the same class that was loaded during the hide
        // animation.
        if (signal.Screen.DestroyAfterHide && m_screensDictionary.GetValueOrDefault(type) == signal.Screen)
            m_screensDictionary.Remove(type);
        m_currentOrder = Math.Max(SORTING_ORDER_INCREASE, m_currentOrder - SORTING_ORDER_INCREASE);
    }
}

/// <summary>Makes the tree of a screen below the screens' canvas, inactive: it awakes when it is first shown.</summary>
public class ScreenFactory(IResources resources, Func<Node> screensCanvas)
{
    public virtual IUIScreen Instantiate(string path)
    {
        var tree = resources.CreateLayout(path);
        tree.SetActive(false);
        var screen = tree.Get<IUIScreen>() ?? throw new InvalidOperationException($"The layout \"{path}\" is no screen");
        // The canvas is asked for at each call, so it needn't exist when the factory is made.
        screensCanvas().AddChild(tree);
        return screen;
    }
}
