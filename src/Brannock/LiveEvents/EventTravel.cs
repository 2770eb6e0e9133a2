using Brannock.App;
using Brannock.Ui;

namespace Brannock.LiveEvents;

/// <summary>Changes between the main game and an event.</summary>
public sealed class EventTravel(ContentIdentity identity, LoadingScreen loadingScreen, SignalBus signalBus)
{
    private bool m_isUnderWay;

    public void Enter(string contentId)
    {
        if (m_isUnderWay) return;
        m_isUnderWay = true;
        identity.ContentToLoad = contentId;
        loadingScreen.ShowScreenAndLoadScene(LoadingScreenStates.Event, SceneNames.TIVRA_INIT);
    }

    public void Leave()
    {
        if (m_isUnderWay || !identity.IsEvent) return;
        m_isUnderWay = true;
        signalBus.Fire(new OnLeavingEventSignal());
        // The loading screen takes its picture from the content that is left
        loadingScreen.ShowScreenAndLoadScene(LoadingScreenStates.Event, SceneNames.TIVRA_INIT);
        identity.ContentToLoad = ContentIdentity.MAIN_GAME_CONTENT_ID;
    }
}
