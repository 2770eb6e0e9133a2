using Brannock.Progression;
using Brannock.Saves;
using Brannock.Ui;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Opens the choice between two saves: after a refused link, and after a save that was refused as outdated.</summary>
public sealed class DeviceMigration : IDeviceMigration, IInitializable, IDisposable
{
    private readonly ScreenManager m_screenManager;
    private readonly Instantiator m_instantiator;
    private readonly DuplicatedSocialId m_duplicate;
    private readonly BaseSocialManager m_socialManager;
    private readonly IEventManager m_eventManager;
    private IDisposable? m_subscription;

    public DeviceMigration(
        ScreenManager screenManager, Instantiator instantiator, DuplicatedSocialId duplicate, BaseSocialManager socialManager,
        IEventManager eventManager) =>
        (m_screenManager, m_instantiator, m_duplicate, m_socialManager, m_eventManager) =
        (screenManager, instantiator, duplicate, socialManager, eventManager);

    public void Initialize() => m_subscription = m_eventManager.Listen<CorvaneStageInitializedEvent>(_ => AskAboutRefusedLink());

    public void Dispose() => m_subscription?.Dispose();

    public void Ask(ConnectMediaDuplicatedSocialIdError refusal) =>
        Open(new(refusal.Player, refusal.Attributes), null, SocialMediaPlatform.FACEBOOK);

    /// <param name="onPutOff">The player has closed the screen without a choice.</param>
    public void Open(SavedGameData cloud, string? userId, SocialMediaPlatform platform, Action? onComplete = null, Action? onPutOff = null)
    {
        if (m_screenManager.IsShown<DeviceMigrationScreen>())
        {
            onPutOff?.Invoke();
            return;
        }
        var controller = m_instantiator.Create<DeviceMigrationScreenController>(new SaveConflict(cloud, userId, platform, onComplete));
        m_screenManager.GetScreen<DeviceMigrationScreen>().Show(controller, onAfterHideCallback: () =>
        {
            if (!controller.IsResolved) onPutOff?.Invoke();
        });
    }

    private void AskAboutRefusedLink()
    {
        if (m_duplicate.SavedGame is not { } other) return;
        m_duplicate.SavedGame = null;
        Open(other, m_socialManager.GetID(), m_socialManager.MediaPlatform, onPutOff: m_socialManager.SignOut);
    }
}
