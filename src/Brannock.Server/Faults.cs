using System.IO.Enumeration;
using System.Text;

namespace Brannock.Server;

/// <summary>One planned misfortune. What isn't set stays as the server would have answered.</summary>
public sealed record Fault
{
    public TimeSpan Delay { get; init; }

    /// <summary>The request never arrives.</summary>
    public bool Drop { get; init; }

    /// <summary>The backend refuses, with this message, and changes nothing.</summary>
    public string? Refusal { get; init; }
    public int? Status { get; init; }
    public byte[]? Body { get; init; }
    public string? Text { init => Body = value == null ? null : Encoding.UTF8.GetBytes(value); }

    /// <summary>Replaced headers; null takes one away.</summary>
    public IReadOnlyDictionary<string, string?> Headers { get; init; } = new Dictionary<string, string?>();
}

/// <summary>Answers planned by tests and by hand, each used once, in the order planned.</summary>
public sealed class Faults
{
    private readonly List<(string Route, Fault Fault)> _planned = [];

    /// <param name="route">Verb and path, with * for any text: "PUT /sync", "* /*/game_data/*".</param>
    public void Plan(string route, params ReadOnlySpan<Fault> faults)
    {
        lock (_planned)
        {
            foreach (var fault in faults)
                _planned.Add((route, fault));
        }
    }

    /// <summary>All goes well from now on.</summary>
    public void Clear()
    {
        lock (_planned)
            _planned.Clear();
    }

    internal Fault? Take(ServerRequest request)
    {
        lock (_planned)
        {
            var index = _planned.FindIndex(entry =>
                FileSystemName.MatchesSimpleExpression(entry.Route, $"{request.Method} {request.Path}"));
            if (index < 0)
                return null;
            var fault = _planned[index].Fault;
            _planned.RemoveAt(index);
            return fault;
        }
    }
}
