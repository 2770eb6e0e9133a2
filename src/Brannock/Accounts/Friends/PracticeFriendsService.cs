/*
 * Answers the calls of IFacebookSDK with local means: a dialog decides how a login ends, a kept
 * file holds the identity with its signed-in flag, and queries go over HTTP to the local server's
 * host. Init has to be called before IsInitialized or IsLoggedIn can be true, whatever the file
 * says.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Server;
using Brannock.Ui;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Accounts;

/// <summary>Stands in for a friends' network: a dialog logs in, and the local server makes up the user and the friends.</summary>
public sealed class PracticeFriendsService(KeptFiles files, Loop loop, Request requests) : IFacebookSDK
{
    public const string FILE = "device/friends_identity.json";

    private readonly KeptFile<PracticeIdentity> m_identity = PracticeIdentity.Open(files, FILE);
    private bool m_isAsked;

    public bool IsInitialized => m_isAsked && m_identity.Value is not null;
    public bool IsLoggedIn => IsInitialized && m_identity.Value is { IsSignedIn: true };

    public void Init(Action onComplete)
    {
        m_isAsked = true;
        onComplete();
    }

    public void ActivateApp() => Log.Info("The practice friends are ready");

    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<FacebookResult?> callback) =>
        loop.Services.Resolve<ScreenManager>().GetScreen<PracticeFriendsScreen>().Show(new(result =>
        {
            // The sign-in is stored first and the callback follows whether or not storing worked.
            // A cancelled or failed answer leaves the identity as it was.
            if (result is { Cancelled: false, Error: null }) Remember(isSignedIn: true, _ => callback(result));
            else callback(result);
        }));

    public void LogOut()
    {
        if (IsLoggedIn) Remember(isSignedIn: false);
    }

    public void Query(string query, Action<FacebookResult?> callback)
    {
        // Escaping keeps the id one segment of the path: "a/b" becomes "a%2Fb". The query goes in
        // unescaped, so it can bring its own slashes and parameters.
        var user = Uri.EscapeDataString(m_identity.Value?.Id ?? "");
        var request = requests.Ask(HttpMethod.Get, new($"http://{LocalServerHandler.BackendHost}/practice-friends/{user}/{query}"));
        request.Send();
        Coroutiner.WaitUntil(() => request.IsDone, () => callback(Unwrap(request.DataAsText)));
    }

    /// <summary>
    /// A missing answer is read as an empty object, which lacks "success" and so becomes an error,
    /// as does text that isn't a JSON object.
    /// </summary>
    private static FacebookResult Unwrap(string? answer)
    {
        try
        {
            var envelope = JObject.Parse(answer ?? "{}");
            return (bool?)envelope["success"] == true ? new(envelope["data"]?.ToString()) : new(Error: "The server gave no answer");
        }
        catch (JsonException e)
        {
            return new(Error: e.Message);
        }
    }

    private void Remember(bool isSignedIn, Action<bool>? onStored = null) =>
        m_identity.Change(identity => identity with { IsSignedIn = isSignedIn }, onStored);
}
