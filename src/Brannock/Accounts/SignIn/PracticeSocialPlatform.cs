/*
 * Plays the service from a kept file: a silent request is answered at once with the stored sign-in
 * state, while an open one shows the name screen and stores the name. Signing out clears only the
 * flag, so the id and name remain for the next sign-in.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Stands in for a game service. Its account is made when the player first signs in.</summary>
public sealed class PracticeSocialPlatform(KeptFiles files, Loop loop) : ISocialPlatform
{
    public const string FILE = "device/identity.json";

    private readonly KeptFile<PracticeIdentity> m_identity = PracticeIdentity.Open(files, FILE);

    public bool IsAuthenticated => m_identity.Value is { IsSignedIn: true };
    public string UserId => m_identity.Value?.Id ?? "";
    public string UserName => m_identity.Value?.Name ?? "";

    public void Authenticate(bool silent, Action<bool> callback)
    {
        m_identity.Refresh();
        if (silent) callback(IsAuthenticated);
        else loop.Services.Resolve<ScreenManager>().GetScreen<PracticeSignInScreen>().Show(new(UserName, OnAnswer));

        void OnAnswer(string? name)
        {
            // Backing out leaves the identity as it was. Otherwise the callback goes to Change, so
            // the answer is the one Change gives and not a fixed true.
            if (name is null) callback(false);
            else m_identity.Change(identity => identity with { Name = name, IsSignedIn = true }, callback);
        }
    }

    public void SignOut() => m_identity.Change(static identity => identity with { IsSignedIn = false });
}
