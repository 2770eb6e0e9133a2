using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Skelmir.SDK;

namespace Brannock.Tests.Accounts;

public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// Has to stay a constant, because an InlineData attribute below takes it as an argument.
    /// </summary>
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;

    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    [Theory]
    [InlineData(" Pip ", "Pip"), InlineData("", null)]
    public void The_typed_name_becomes_the_nickname_and_the_next_start_signs_in_by_itself(string typed, string? nickname)
    {
        _house.Start();
        Press("SettingsButton", "AccountSwitch");
        _house.Host.Type(typed);
        Press("SignInButton");
        _house.Quit();

        _house.Start();
        Assert.Equal(nickname, _house.Get<SkelmirSDK>().Player.Player!.Nickname);
        Assert.Contains("POST /social-medias/connect", _house.Requests);
        // While signed in, the same switch asks for a confirmation and signs out. The start after
        // that must stay signed out.
        Press("SettingsButton", "AccountSwitch", "ConfirmButton");
        _house.Quit();
        Assert.False(_house.Start().Get<BaseSocialManager>().Authenticated);
    }

    [Fact]
    public void An_account_whose_file_is_held_at_the_start_is_no_new_one()
    {
        _house.Start();
        Press("SettingsButton", "AccountSwitch", "SignInButton");
        var id = _house.Get<ISocialPlatform>().UserId;
        _house.Quit();

        // FileShare.None keeps the game from opening the account file during this start. It must
        // not take the unreadable file for a missing one, since a new account would then replace
        // the id noted above.
        using (new FileStream(Path.Combine(_house.DataFolder, PracticeSocialPlatform.FILE), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            _house.Start();
            Press("SettingsButton", "AccountSwitch", "SignInButton");
            Assert.False(_house.Get<BaseSocialManager>().Authenticated);
        }
        _house.Quit();
        _house.Start();
        // With the file free again, the start signs in by itself and finds the same id.
        Assert.Equal((true, id), (_house.Get<BaseSocialManager>().Authenticated, _house.Get<ISocialPlatform>().UserId));
    }

    [Fact]
    public void A_service_without_a_sign_out_takes_no_default_name_and_loses_its_switch()
    {
        // Uses a house of its own, because Replace is set when the house is built. The
        // registration takes effect because in Autofac the last one for a service becomes its
        // default.
        using var house = new GameHouse
        {
            IsQuiet = true,
            Replace = static builder => builder.RegisterType<iOSSocialManager>().As<BaseSocialManager>().SingleInstance(),
        };
        house.ExpectError("does not allow sign out");
        // The file is written before the game has ever run, so its folder has to be made by hand.
        Directory.CreateDirectory(Path.Combine(house.DataFolder, "device"));
        // The account is already signed in under the name "Unknown", which must not become the
        // player's nickname.
        File.WriteAllText(
            Path.Combine(house.DataFolder, PracticeSocialPlatform.FILE), """{ "Id": "me", "Name": "Unknown", "IsSignedIn": true }""");

        house.Start();
        foreach (var button in (string[])["SettingsButton", "AccountSwitch", "ConfirmButton"]) house.Press(button);

        Assert.Null(house.Get<SkelmirSDK>().Player.Player!.Nickname);
        // Confirming the sign-out changes nothing about the login, and the switch disappears
        // because it has nothing to offer.
        Assert.Equal((true, false), (house.Get<BaseSocialManager>().Authenticated, house.Shows("AccountSwitch")));
    }

    [Fact]
    public void A_service_that_never_answers_does_not_stop_the_start()
    {
        using var house = new GameHouse
        { IsQuiet = true, Replace = static builder => builder.RegisterInstance<ISocialPlatform>(new Mute()) };

        // Start has to return although the callback of Authenticate is never called.
        Assert.False(house.Start().Get<BaseSocialManager>().Authenticated);
    }

    [Theory]
    [InlineData("{}", 1), InlineData("""{"Attributes":[{"Name":"current_stage","Value":7.9}]}""", 7)]
    [InlineData("""{"ErrorCode":1007}""", null), InlineData("plain words", null), InlineData(null, null)]
    public void A_refusal_is_a_duplicate_unless_it_names_another_code(string? refusal, int? stage) =>
        Assert.Equal(stage, SavedGameData.OfDuplicate(refusal)?.CurrentStage);

    [Fact]
    public void The_friends_login_pays_once_on_confirm_also_across_a_restart()
    {
        var pearls = _house.Start().Amount(PEARLS);
        Press("SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton");
        _house.Run(1);
        Assert.True(_house.Sees<RewardScreen>());
        // The reward screen is up but nothing has been paid yet. The kill comes in this state, so
        // the next start must show the gift again.
        Assert.Equal(pearls, _house.Amount(PEARLS));
        _house.Kill();

        _house.Start().Run(1);
        Press("ConfirmButton");
        Assert.Equal(pearls + 50, _house.Amount(PEARLS));
        Assert.False(_house.Get<FeedbackManager>().IsPlaying);
        // When logged in, the button leads to a confirmation that logs out.
        Press("SettingsButton", "FacebookLoginButton", "ConfirmButton");
        Assert.False(_house.Shows("RewardBadge"));
        // LoginButton is missing from this path: with the gift already paid, the offer is skipped
        // and the login opens directly.
        Press("FacebookLoginButton", "ContinueButton");
        Assert.Equal("Welcome back!", _house.TextOf("TitleText"));
        _house.Quit();

        _house.Start().Run(1);
        // The amount is still only 50 higher, so the second login has not earned another gift.
        Assert.Equal((pearls + 50, false), (_house.Amount(PEARLS), _house.Sees<RewardScreen>()));
        Assert.Equal(4, _house.Get<ILeaderboardFriends>().Friends.Count);
    }

    [Fact]
    public void A_friends_login_whose_answer_a_kill_has_cut_off_pays_at_the_next_start()
    {
        var pearls = _house.Start().Amount(PEARLS);
        _house.Server.Faults.Plan("POST /social-medias/connect", new Fault { Delay = TimeSpan.FromSeconds(10) });
        Press("SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton");
        // One second is well short of the ten the answer takes, so the kill comes before the game
        // has heard from the backend.
        _house.Run(1);
        _house.Kill();

        _house.Start().Run(1);
        Assert.True(_house.Get<ILeaderboardFriends>().IsLoggedIn);
        Assert.True(_house.Sees<RewardScreen>());
        Press("ConfirmButton");
        _house.Quit();

        _house.Start().Run(1);
        // One more restart shows that the gift, once confirmed, is not offered a second time.
        Assert.Equal((pearls + 50, false), (_house.Amount(PEARLS), _house.Sees<RewardScreen>()));
    }

    [Theory]
    [InlineData("CancelButton", null), InlineData("FailButton", null)]
    [InlineData("ContinueButton", "GET /practice-friends/*"), InlineData("ContinueButton", "POST /social-medias/connect")]
    public void A_friends_login_that_fails_anywhere_pays_nothing_and_can_be_tried_again(string answer, string? refused)
    {
        _house.ExpectError("OnLoginFailure");
        _house.Start();
        if (refused is not null) _house.Server.Faults.Plan(refused, new Fault { Refusal = "no" });

        Press("SettingsButton", "FacebookLoginButton", "LoginButton", answer);
        // Neither mark may remain after a failure. IsLoggedInBefore in particular would cost the
        // player the gift on the second try.
        Assert.False(_house.Get<IFacebookSDK>().IsLoggedIn || _house.Get<FirstLoginReward>().IsLoggedInBefore);

        // The planned fault has been used up by the first try, so this one gets through.
        Press("SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton");
        Assert.True(_house.Sees<RewardScreen>());
    }

    [Fact]
    public void Who_presses_again_while_the_backend_answers_is_logged_in_all_the_same()
    {
        _house.Start();
        _house.Server.Faults.Plan("POST /social-medias/connect", new Fault { Delay = TimeSpan.FromSeconds(3) });
        var answers = new List<bool>();
        Press("SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton");
        // This second call comes while the first still waits for its answer, which takes 3
        // seconds; the run of 4 seconds covers it. Its callback must be called exactly once, with
        // true.
        _house.Get<ILeaderboardFriends>().LogIn(answers.Add);
        _house.Run(4);

        Assert.Equal([true], answers);
        Assert.True(_house.Get<IFacebookSDK>().IsLoggedIn && _house.Sees<RewardScreen>());
    }

    [Theory]
    [InlineData(TivraExtensions.SOFT_CURRENCY_ID, TivraExtensions.SOFT_CURRENCY_ID), InlineData("kettles", PEARLS)]
    public void The_gift_for_the_friends_login_is_the_one_that_was_offered(string asked, string given)
    {
        _house.Open();
        // The offer is set after Open and before the town is loaded, so that this start already
        // reads it.
        Offer(asked, "7");
        _house.WaitForTown();
        _house.EndStories();
        Press("SettingsButton", "FacebookLoginButton", "LoginButton", "ContinueButton");
        _house.Run(1);
        _house.Quit();

        _house.Open();
        // The second start offers something else, but the gift still owed must stay 7 of the first
        // currency, and none of the 9 may arrive.
        Offer(TivraExtensions.ASCENSION_CURRENCY_ID, "9");
        _house.WaitForTown();
        var before = _house.Amount(given);
        _house.Run(1);
        Press("ConfirmButton");
        Assert.Equal((before + 7, 0), (_house.Amount(given), _house.Amount(TivraExtensions.ASCENSION_CURRENCY_ID)));

        void Offer(string currency, string amount) =>
            (_house.Server.RemoteSettings["fb_login_reward_currency"], _house.Server.RemoteSettings["fb_login_reward_amount"]) = (currency, amount);
    }

    [Fact]
    public void Saying_no_to_the_gift_for_the_friends_login_leads_back_to_the_settings()
    {
        _house.Start();
        Press("SettingsButton", "FacebookLoginButton");
        _house.Host.Press(Microsoft.Xna.Framework.Input.Keys.Escape);
        _house.Run(1);

        // SettingsButton is not pressed again, so Escape must have led back to the settings and
        // not to the town.
        Press("FacebookLoginButton", "LoginButton", "ContinueButton");
        Assert.True(_house.Sees<RewardScreen>());
    }

    [Theory]
    [InlineData("""{"id":"me","friends":{}}""", 0), InlineData("""{"id":"me","friends":{"data":[{"id":"a"},7]}}""", 1)]
    public void Friends_without_data_or_summary_are_no_fault(string answer, int friends)
    {
        var user = new FacebookUser();

        Assert.Equal(("me", friends), (user.Read(answer), user.UserFriends.Count));
    }

    [Theory]
    [InlineData(CredentialState.Authorized, "yes", "old"), InlineData(CredentialState.Revoked, "Revoked", AppleSignInManager.INVALID)]
    [InlineData(CredentialState.NotFound, "yes", "new"), InlineData(CredentialState.Transferred, "", "old")]
    public void The_second_sign_in_follows_the_state_of_its_credential(CredentialState state, string expected, string user)
    {
        var prefs = _house.Start().Get<IPrefsManager>();
        // Stored before the manager is built, so that it finds an earlier sign-in.
        prefs.Set(AppleSignInManager.APPLE_USER_ID_KEY, "old");
        var (manager, outcome) = (new AppleSignInManager(prefs, new SecondService(state)), "");

        manager.TryAutomaticSignIn(() => outcome = "yes", text => outcome = text);

        Assert.Equal((expected, user), (outcome, manager.LoggedInUserID));
    }

    private void Press(params string[] buttons)
    {
        foreach (var button in buttons) _house.Press(button);
    }

    private sealed class Mute : ISocialPlatform
    {
        public bool IsAuthenticated => false;
        public string UserId => "";
        public string UserName => "";

        /// <summary>
        /// Drops the callback, so whoever waits for it without a limit waits forever.
        /// </summary>
        public void Authenticate(bool silent, Action<bool> callback) { }
        public void SignOut() { }
    }

    /// <summary>
    /// Answers every request at once, so the outcome is settled when TryAutomaticSignIn returns.
    /// Both logins hand out "new", which tells a fresh login from the stored "old".
    /// </summary>
    private sealed class SecondService(CredentialState state) : IAppleAuthManager
    {
        public void LoginWithAppleId(Action<AppleCredential> onSuccess, Action<AppleError> onFailure) => onSuccess(new("new"));
        public void QuickLogin(Action<AppleCredential> onSuccess, Action<AppleError> onFailure) => onSuccess(new("new"));
        public void GetCredentialState(string userId, Action<CredentialState> onSuccess, Action<AppleError> onFailure) => onSuccess(state);
        public void SetCredentialsRevokedCallback(Action<string>? callback) { }
        public void Update() { }
    }
}
