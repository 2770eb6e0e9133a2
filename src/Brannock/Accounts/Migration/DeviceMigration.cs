/*
 * Puts up the screen on which the player picks one of two saves. A conflict reaches it through
 * Ask, through Open, or as the refusal kept in DuplicatedSocialId, which is looked up when the
 * stage-initialized event arrives. All three end in Open, which wraps the conflict in a controller
 * and calls onPutOff if the screen goes away unresolved. Initialize has to run before that event,
 * and Dispose ends the listening.
 */
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Ui;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Opens the choice between two saves: after a refused link, and after a save that was refused as outdated.</summary>
public sealed class DeviceMigration(
    ScreenManager screenManager, Instantiator instantiator, DuplicatedSocialId duplicate, BaseSocialManager socialManager,
    IEventManager eventManager) : IDeviceMigration, IInitializable, IDisposable
{
    private IDisposable? m_subscription;

    public void Initialize() => m_subscription = eventManager.Listen<CorvaneStageInitializedEvent>(_ => AskAboutRefusedLink());

    public void Dispose() => m_subscription?.Dispose();

    /// <summary>
    /// Without a user ID the controller takes both saves for one player's: it syncs instead of
    /// migrating the device, and the platform goes unread.
    /// </summary>
    public void Ask(ConnectMediaDuplicatedSocialIdError refusal) =>
        Open(new(refusal.Player, refusal.Attributes), null, SocialMediaPlatform.FACEBOOK);

    /// <param name="onPutOff">The player has closed the screen without a choice.</param>
    public void Open(SavedGameData cloud, string? userId, SocialMediaPlatform platform, Action? onComplete = null, Action? onPutOff = null)
    {
        // A second request leaves the open question alone and counts as put off, so its caller
        // still gets an answer.
        if (screenManager.IsShown<DeviceMigrationScreen>())
        {
            onPutOff?.Invoke();
            return;
        }
        var controller = instantiator.Create<DeviceMigrationScreenController>(new SaveConflict(cloud, userId, platform, onComplete));
        screenManager.GetScreen<DeviceMigrationScreen>().Show(controller, onAfterHideCallback: () =>
        {
            if (!controller.IsResolved) onPutOff?.Invoke();
        });
    }

    private void AskAboutRefusedLink()
    {
        if (duplicate.SavedGame is not { } other) return;
        // Taken out before asking, or the next stage event would ask about the same refusal again.
        duplicate.SavedGame = null;
        Open(other, socialManager.GetID(), socialManager.MediaPlatform, onPutOff: socialManager.SignOut);
    }
}
