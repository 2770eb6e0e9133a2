using Autofac;
using Brannock.Store;
using Brannock.Ui;
using Quillmark.Core;

namespace Brannock.Offers;

/// <summary>Stands in for an advertising network: its video is a card of five seconds about one of the town's businesses.</summary>
public sealed class PracticeVideos(Loop loop, Lazy<ConnectionTester> connectionTester) : IVideoNetwork
{
    private double m_loadStart = double.PositiveInfinity;
    private bool m_isShowing;

    /// <summary>How long the next video takes to load.</summary>
    public float LoadSeconds { get; set; } = 1;
    /// <summary>Without it no video ever loads.</summary>
    public bool HasVideos { get; set; } = true;
    /// <summary>The code with which every showing fails.</summary>
    public int? FailsWith { get; set; }
    public bool IsPaused { get; set; }
    public bool IsVideoAvailable => HasVideos && !m_isShowing && loop.Time.RealNow >= m_loadStart + LoadSeconds;

    public event Action<VideoPhase>? PhaseChanged;
    public event Action<AdPlacement>? Rewarded;
    public event Action<AdError>? ShowFailed;

    public void Init(string userId) => m_loadStart = loop.Time.RealNow;

    public AdPlacement GetPlacement(string name) => new(name, 1);

    public void Show(string placementName)
    {
        if (m_isShowing) return;
        if (FailsWith is { } code) ShowFailed?.Invoke(new(code, "The practice video was told to fail"));
        else if (!IsVideoAvailable) ShowFailed?.Invoke(new(AdError.NO_VIDEO, "No video is loaded"));
        else Open(placementName);
    }

    /// <summary>The card covers the game during the connection test too, so that no second tap gets through.</summary>
    private void Open(string placementName)
    {
        m_isShowing = true;
        var (isOpened, isClosed) = (false, false);
        var card = loop.Services.Resolve<ScreenManager>().GetScreen<PracticeVideoScreen>();
        card.HideImmediate();
        card.Show(new(() => IsPaused, OnEnded, OnClosed));
        connectionTester.Value.ForceConnectionTest(isConnected =>
        {
            if (isClosed) return;
            if (isConnected) Play();
            else
            {
                card.HideImmediate();
                ShowFailed?.Invoke(new(AdError.NO_CONNECTION, "No connection"));
            }
        });

        void Play()
        {
            isOpened = true;
            PhaseChanged?.Invoke(VideoPhase.Opened);
            card.Play();
            PhaseChanged?.Invoke(VideoPhase.Started);
        }

        void OnEnded()
        {
            PhaseChanged?.Invoke(VideoPhase.Ended);
            Rewarded?.Invoke(GetPlacement(placementName));
        }

        void OnClosed()
        {
            if (isClosed) return;
            (isClosed, m_isShowing, m_loadStart) = (true, false, loop.Time.RealNow);
            if (isOpened) PhaseChanged?.Invoke(VideoPhase.Closed);
        }
    }
}
