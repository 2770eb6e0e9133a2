using Autofac;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Stands in for a game service. Its account is made when the player first signs in.</summary>
public sealed class PracticeSocialPlatform(Device device, Loop loop) : ISocialPlatform
{
    public const string FILE = "device/identity.json";

    private PracticeIdentity? m_identity;

    public bool IsAuthenticated => Identity.IsSignedIn;
    public string UserId => Identity.Id;
    public string UserName => Identity.Name;

    private string FilePath => Path.Combine(device.Folder, FILE);
    private PracticeIdentity Identity => m_identity ??= PracticeIdentity.Read(FilePath);

    public void Authenticate(bool silent, Action<bool> callback)
    {
        m_identity = null;
        if (silent) callback(IsAuthenticated);
        else loop.Services.Resolve<ScreenManager>().GetScreen<PracticeSignInScreen>().Show(new(UserName, OnAnswer));

        void OnAnswer(string? name) => callback(name is not null && Store(Identity with { Name = name, IsSignedIn = true }));
    }

    public void SignOut() => Store(Identity with { IsSignedIn = false });

    private bool Store(PracticeIdentity identity)
    {
        m_identity = identity;
        return identity.TryWrite(FilePath);
    }
}
