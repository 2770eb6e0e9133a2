using System.Globalization;
using Brannock.Server.State;
using Newtonsoft.Json.Linq;

namespace Brannock.Server.Backend;

/// <summary>One request of the game to the backend.</summary>
internal sealed class BackendCall(ServerRequest request, IReadOnlyDictionary<string, string> arguments, AccountStore accounts)
{
    private JObject? _body;

    public JObject Body => _body ??= request.Body.Length == 0 ? [] : ServerJson.ReadObject(request.BodyText);

    public string Query => request.Address.Query;

    public string Device =>
        request.Headers.TryGetValue("X-Device-Id", out var device) && device.Length > 0 ? device : throw new Refusal("No device id.");

    /// <summary>The device decides who calls: after a migration the game names its old player until the next login.</summary>
    public Account? KnownAccount => accounts.OfDevice(Device);

    public Account Account => KnownAccount ?? throw new Refusal("PLAYER_NOT_EXISTS");

    public string this[string argument] => arguments[argument];

    public int Number(string argument) =>
        int.TryParse(this[argument], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal($"No number: {argument}.");

    public string? Text(string key) => (string?)Body[key];

    public T List<T>(string key) where T : new() => Body[key] is { Type: not JTokenType.Null } list ? list.ToObject<T>()! : new T();
}
