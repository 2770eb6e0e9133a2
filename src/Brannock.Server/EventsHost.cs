/*
 * Takes signed batches of analytics records over POST, keeps the newest in memory and in a state
 * file, and lists them over GET. Handle picks the route and returns null for other requests, so
 * that LocalServer can ask its next host. TakeBatch checks the signature of the form, then that of
 * each record inside it, and only then stores the batch. The list is shared by both routes and
 * guarded by one lock.
 */
using System.Security.Cryptography;
using System.Text;
using System.Web;
using Brannock.Server.State;
using Newtonsoft.Json;

namespace Brannock.Server;

/// <summary>The events service: takes batches of analytics records whose signatures are right, and lists the last ones.</summary>
public sealed class EventsHost(string file, Action<string> warn)
{
    private const string Root = "/api/events/", Signature = "signature";
    private const int KeptBatches = 50;

    private readonly Lock _gate = new();
    private List<Dictionary<string, string>[]>? _batches;

    /// <summary>What the game signs with. While it is empty, every batch is refused.</summary>
    public string Secret { get; set; } = Environment.GetEnvironmentVariable("BRANNOCK_EVENTS_SECRET") ?? "";

    /// <summary>The records of each accepted batch, oldest first.</summary>
    public Dictionary<string, string>[][] Batches
    {
        get
        {
            lock (_gate)
                return [.. Kept];
        }
    }

    /// <summary>
    /// Loads the file on first use and then keeps the list, so callers must hold _gate, or two
    /// threads could each load a list of their own.
    /// </summary>
    private List<Dictionary<string, string>[]> Kept => _batches ??= StateFile.Read<List<Dictionary<string, string>[]>>(file, warn) ?? [];

    internal ServerAnswer? Handle(ServerRequest request) => (request.Method, request.Path) switch
    {
        ("POST", Root + "logBatchEvent/") => TakeBatch(request),
        ("GET", Root) => Json(Batches),
        _ => null,
    };

    private ServerAnswer TakeBatch(ServerRequest request)
    {
        var form = HttpUtility.ParseQueryString(request.BodyText);
        // OfType drops the null key that a part without an equals sign gets. A repeated key is
        // already joined by commas here: a=1&a=2 gives "1,2".
        var fields = form.AllKeys.OfType<string>().ToDictionary(key => key, key => form[key] ?? "");
        if (!IsSigned(fields))
            return Json(new { authentication = false, success = false });
        // Each record carries its own signature, and one bad record refuses the whole batch.
        // Authentication stays true because the form itself has passed.
        if (ReadRecords(fields.GetValueOrDefault("events", "")) is not { } records || !records.All(IsSigned))
            return Json(new { authentication = true, success = false });

        lock (_gate)
        {
            Kept.Add(records);
            // With 51 batches this removes the oldest one; with 50 or fewer it removes none.
            Kept.RemoveRange(0, Math.Max(Kept.Count - KeptBatches, 0));
            StateFile.Write(file, Kept);
        }
        return Json(new { authentication = true, success = true });
    }

    private bool IsSigned(Dictionary<string, string>? fields)
    {
        if (Secret.Length == 0 || fields?.GetValueOrDefault(Signature) is not { } signature)
            return false;
        // The signature can't cover itself, so it is left out. Ordinal order makes the text
        // independent of the order sent and of the culture: b="x y" and a="1" become a=1&b=x+y,
        // and the secret follows directly.
        var pairs = fields.Where(field => field.Key != Signature)
            .OrderBy(field => field.Key, StringComparer.Ordinal)
            .Select(field => $"{field.Key}={Encode(field.Value)}");
        var expected = HMACSHA1.HashData(Encoding.ASCII.GetBytes(Secret), Encoding.ASCII.GetBytes(string.Join('&', pairs) + Secret));
        return CryptographicOperations.FixedTimeEquals(
            Encoding.ASCII.GetBytes(Convert.ToBase64String(expected)), Encoding.ASCII.GetBytes(signature));
    }

    /// <summary>The escaping of addresses, except that a space is a plus and a tilde is escaped too.</summary>
    private static string Encode(string? value) =>
        Uri.EscapeDataString(value ?? "").Replace("%20", "+", StringComparison.Ordinal).Replace("~", "%7E", StringComparison.Ordinal);

    private static Dictionary<string, string>[]? ReadRecords(string text)
    {
        try
        {
            return ServerJson.Read<Dictionary<string, string>[]>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static ServerAnswer Json(object value) => ServerAnswer.Text(200, "application/json", ServerJson.Write(value));
}
