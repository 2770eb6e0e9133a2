using Skelmir.Models.Enums;
using Skelmir.SDK;

namespace Brannock.Accounts;

/// <summary>Logs in at the friends' network, fetches the user and links that identity to the player.</summary>
public sealed class FacebookSDKManager(IFacebookSDK sdk, FacebookUser user, SkelmirSDK skelmir) : IInitializable, IDisposable
{
    private const string SOURCE = "[FacebookSDKManager]", USER_QUERY = "me?fields=id,name,email,friends";
    private static readonly string[] s_permissions = ["public_profile", "email", "user_friends"];

    private bool m_isGone;

    public bool IsLoggedIn => user.IsLoggedIn;
    /// <summary>The id of the last fetch, linked or not.</summary>
    public string? FetchedUserID { get; private set; }

    public void Initialize() => InitializedSDK(fetchUserInfo: true);

    /// <summary>Initializes the SDK if it must, and activates the app once a run.</summary>
    public void InitializedSDK(bool fetchUserInfo)
    {
        if (sdk.IsInitialized) ActivateApp(fetchUserInfo);
        else sdk.Init(() => OnInitComplete(fetchUserInfo));
    }

    public void Dispose() => m_isGone = true;

    /// <summary>The user counts as logged in once the backend has linked the id.</summary>
    public void Login(Action onLoginSuccess, Action<string?> onLoginFailure) => sdk.LogInWithReadPermissions(s_permissions, result =>
    {
        if (result is null) Fail("Facebook login result null.", "");
        else if (!string.IsNullOrEmpty(result.Error)) Fail($"Facebook login error: {result.Error}.", result.Error);
        else if (result.Cancelled || string.IsNullOrEmpty(result.RawResult) || !sdk.IsLoggedIn) Fail("Unexpected Login result.", null);
        else FetchUserData(onLoginSuccess, onLoginFailure);

        void Fail(string warning, string? text)
        {
            Log.Warning($"{SOURCE}.[OnLogInComplete] {warning}");
            onLoginFailure(text);
        }
    });

    /// <summary>The fetched id belongs to this player now, by a link or a migration.</summary>
    public void OnLinked() => user.UserID = FetchedUserID;

    public void Logout()
    {
        sdk.LogOut();
        user.UserID = "";
    }

    private void OnInitComplete(bool fetchUserInfo)
    {
        if (sdk.IsInitialized) ActivateApp(fetchUserInfo);
        else Log.Warning($"{SOURCE}.[OnInitComplete] Failure initializing FB SDK.");
    }

    private void ActivateApp(bool fetchUserInfo)
    {
        if (!user.IsAppActivated) sdk.ActivateApp();
        user.IsAppActivated = true;
        if (fetchUserInfo && sdk.IsLoggedIn) FetchUserData(null, null);
    }

    private void FetchUserData(Action? onLinked, Action<string?>? onFailure) => sdk.Query(USER_QUERY, result =>
    {
        FetchedUserID = result is { Cancelled: false, Error: null or "", RawResult: { } json } ? user.Read(json) : null;
        if (FetchedUserID is null)
        {
            Fail(result?.Error);
            return;
        }
        skelmir.SocialMediasController.Connect(FetchedUserID, SocialMediaPlatform.FACEBOOK, _ =>
        {
            OnLinked();
            if (!m_isGone) onLinked?.Invoke();
        }, error => Fail(error.Message));

        void Fail(string? text)
        {
            if (!m_isGone) onFailure?.Invoke(text);
        }
    });
}
