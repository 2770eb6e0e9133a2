/*
 * Signs in silently during loading and then connects the service's id to the player. Load waits
 * until the operation is done, and each outcome leads to Succeed: a refused sign-in, a made link
 * and a failed one.
 */
using System.Collections;
using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>Signs in without asking and links the identity to the player. It never fails: who can't sign in plays on.</summary>
public sealed class SocialAuthenticationLoadingOperation : LoadingOperation
{
    private const string FAILED = "Social authentication failed";

    [Inject] private BaseSocialManager m_socialManager = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private DuplicatedSocialId m_duplicate = null!;

    public override string DisplayMessage => Text("loading_operation.social_authentication", "Signing in");
    public override string FailTitle => Text("loading_operation.social_authentication_failed.title", FAILED);
    public override string FailDescription => Text("loading_operation.social_authentication_failed.description", FAILED);
    /// <summary>
    /// The wait in Load has no limit of its own, so the social manager has to answer every silent
    /// attempt; PracticeSocialManager gives up after 5 seconds.
    /// </summary>
    public override bool HasTimeout => false;

    public override IEnumerator Load(LoadingArguments args)
    {
        m_socialManager.SignIn(OnSignInSuccess, OnSignInFailure, silent: true);
        yield return Wait.Until(() => IsDone);
    }

    private void OnSignInSuccess()
    {
        // The id alone opens the account, so it stays out of the log
        Log.Info($"[SocialAuthenticationLoadingOperation]: SUCCESS. Username = {m_socialManager.GetUsername()}, "
            + $"Platform = {m_socialManager.GetPlatform()} Media Platform = {m_socialManager.MediaPlatform}");
        // The sign-in is complete here but the operation is not: Succeed waits for the answer of
        // Connect.
        Progress = 1;
        m_skelmir.SocialMediasController.Connect(
            m_socialManager.GetID(), m_socialManager.MediaPlatform, _ => Succeed(), OnSocialMediaConnectFailure);
    }

    private void OnSignInFailure()
    {
        Log.Info("[SocialAuthenticationLoadingOperation]: FAILED");
        Succeed();
    }

    private void OnSocialMediaConnectFailure(SkelmirError error)
    {
        Log.Error($"[OnSocialMediaConnectFailure]: {error.Summary}");
        // The error's message may describe a saved game that the id already belongs to. If
        // OfDuplicate returns null, the earlier value is kept.
        m_duplicate.SavedGame = SavedGameData.OfDuplicate(error.Message) ?? m_duplicate.SavedGame;
        Succeed();
    }
}
