using Brannock.App;
using Microsoft.Xna.Framework.Input;
using Quillmark.Core;

namespace Brannock.Debug;

/// <summary>Decides whether the testers' panel opens. Its view is made when it first does.</summary>
public sealed class DebugPanel(Loop loop, IResources resources, DebugOptions options, DeviceFacts device) : IDebugPanel, ITickable
{
    public const Keys TRIGGER = Keys.F12;

    private readonly OrderedDictionary<(string Category, string Name), string> m_information = [];
    private bool m_isTriggerEnabled = device.IsDevelopmentBuild;
    private string? m_entryCode;
    private bool m_wasUnlocked;
    private DebugPanelView? m_view;

    public event Action<bool>? VisibilityChanged;

    /// <summary>The options are shown; the question for the entry code does not count.</summary>
    public bool IsVisible { get; private set; }
    public bool IsLocked => m_entryCode is not null && !m_wasUnlocked;
    public bool SkipMaintenanceStep => options.SkipMaintenanceStep;
    public IEnumerable<string> Information => m_information.Select(static line => $"{line.Key.Category} / {line.Key.Name}: {line.Value}");

    public bool IsTriggerEnabled
    {
        get => m_isTriggerEnabled;
        set
        {
            m_isTriggerEnabled = value;
            if (!value) Hide();
        }
    }

    public void SetEntryCode(IReadOnlyList<int> digits) => m_entryCode = string.Concat(digits);

    public void SetInformation(string category, string name, string value) => m_information[(category, name)] = value;

    /// <summary>Opens the panel, or asks for the entry code while it is locked.</summary>
    public void Show()
    {
        m_view ??= CreateView();
        m_view.Open();
        SetVisible(!IsLocked);
    }

    public void Hide()
    {
        m_view?.Node.SetActive(false);
        SetVisible(false);
    }

    /// <summary>The right code holds until the program ends; a wrong one closes the panel.</summary>
    public void Unlock(string code)
    {
        m_wasUnlocked |= code == m_entryCode;
        if (IsLocked) Hide();
        else Show();
    }

    void ITickable.Tick()
    {
        if (!m_isTriggerEnabled || !loop.Use<Pointers>().Frame.Pressed.Contains(TRIGGER)) return;
        if (m_view is { Node.ActiveSelf: true }) Hide();
        else Show();
    }

    private DebugPanelView CreateView()
    {
        var root = SceneParts.MakeInterface("DebugInterface");
        var view = root.AddChild(resources.CreateLayout("debug/Panel")).Need<DebugPanelView>();
        loop.Scenes.Keep(root);
        return view;
    }

    private void SetVisible(bool isVisible)
    {
        if (IsVisible == isVisible) return;
        IsVisible = isVisible;
        VisibilityChanged?.Invoke(isVisible);
    }
}
