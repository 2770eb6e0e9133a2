namespace Brannock.Accounts;

/// <summary>Messages that a server pushes to this device.</summary>
public interface IPushMessaging
{
    event Action<string>? TokenReceived;
    event Action<IReadOnlyDictionary<string, string>>? MessageReceived;
}

/// <summary>On a desktop nothing arrives by itself; a tester can hand something in.</summary>
public sealed class LocalPushMessaging : IPushMessaging
{
    public event Action<string>? TokenReceived;
    public event Action<IReadOnlyDictionary<string, string>>? MessageReceived;

    public void HandInToken(string token) => TokenReceived?.Invoke(token);

    public void HandIn(IReadOnlyDictionary<string, string> data) => MessageReceived?.Invoke(data);
}
