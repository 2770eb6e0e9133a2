using System.ComponentModel;
using System.Runtime.CompilerServices;
using Autofac;
using Skelmir.SDK;

namespace Brannock.Debug;

public delegate void DebugOptionsPropertyChanged(object sender, string propertyName);

/// <summary>
/// The testers' switches and cheats. Each member with an <see cref="OptionAttribute"/> is a control of the panel. They
/// take their services from the scene that is active when they are used, and report only to the log.
/// </summary>
public sealed partial class DebugOptions(
    Loop loop, Device device, IPreferences preferences, DebugConsole console, Lazy<DebugPanel> panel) : INotifyPropertyChanged
{
    private const string GAME_DATA = "Game Data", SNAPSHOT = "Snapshot", CUSTOM_SNAPSHOT = "Custom Snapshot";
    private const string EVENTS = "Events", STAGE = "Stage & Goals", PLOT_POINT = "Plot Point";
    private const string CURRENCY = "Currency", CARDS = "Upgradable Currency", STORE = "Store", PIGGY_BANK = "Piggy Bank";
    private const string TECH_TREE = "Tech Tree", BUCKET = "Content Bucket", AB_GROUP = "Content AB Group", API = "API Info";
    private const string TIME_TRAVEL = "Time Travel", PUSH = "Push Notifications", ADVERTISE = "Advertise", REVIEW = "InAppReview";
    private const string CAMERA = "Camera Drag", BOSS_FIGHT = "Boss Fight", FLOATING_REWARD = "Floating Reward";
    private const string FEEDBACK = "Feedback Speed", LEADERBOARDS = "Leaderboards", LOGGING = "Logging";

    private PropertyChangedEventHandler? m_standardHandlers;

    public event DebugOptionsPropertyChanged? PropertyChanged;

    event PropertyChangedEventHandler? INotifyPropertyChanged.PropertyChanged
    {
        add => m_standardHandlers += value;
        remove => m_standardHandlers -= value;
    }

    /// <summary>In the order of the panel: what changes the running game comes first.</summary>
    internal static string[] Categories { get; } =
    [
        CURRENCY, CARDS, STAGE, PLOT_POINT, TIME_TRAVEL, EVENTS, STORE, PIGGY_BANK, TECH_TREE, BOSS_FIGHT, FLOATING_REWARD, ADVERTISE,
        LEADERBOARDS, FEEDBACK, CAMERA, PUSH, REVIEW, GAME_DATA, SNAPSHOT, CUSTOM_SNAPSHOT, BUCKET, AB_GROUP, API, LOGGING,
    ];

    private SkelmirSDK Skelmir => Get<SkelmirSDK>();

    public void OnPropertyChanged([CallerMemberName] string propertyName = "")
    {
        PropertyChanged?.Invoke(this, propertyName);
        m_standardHandlers?.Invoke(this, new(propertyName));
    }

    private static string ToId(string typed) => typed.ToLowerInvariant().Replace(" ", "", StringComparison.Ordinal);

    /// <summary>What was chosen while the loaded data has it, else the first of the list.</summary>
    private static string ChosenOrFirst(string? chosen, string[] ids) =>
        chosen is not null && ids.Contains(chosen) ? chosen : ids.FirstOrDefault("");

    private T Get<T>() where T : notnull => loop.Services.Resolve<T>();

    private T? Find<T>() where T : class => loop.Services.ResolveOptional<T>();

    private T? FindInScene<T>() where T : class => loop.Scenes.Current?.Root.GetInChildren<T>(withInactive: true);

    private void HidePanel() => panel.Value.Hide();

    private void Quit() => Get<ProgramState>().RequestQuit();

    private void CopyToClipboard(string text)
    {
        if (text.Length > 0) device.Clipboard.Text = text;
    }

    /// <summary>For a switch that is on while its key exists.</summary>
    private void SetPresence(string key, bool isPresent, int value = 1)
    {
        if (isPresent) preferences.SetInt(key, value);
        else preferences.Delete(key);
    }
}
