/*
 * Matches a request against a verb and a path template, and collects the values at the names in
 * braces for BackendCall. Literal segments must agree in case as well.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brannock.Server.Backend;

/// <summary>A verb and a path with names in braces; the answer becomes the "data" of the reply.</summary>
internal sealed record Route(string Method, string Template, Func<BackendCall, object> Answer)
{
    /// <summary>
    /// Split once per route, as Matches runs for many requests.
    /// </summary>
    private readonly string[] _segments = Template.Split('/');

    public bool Matches(ServerRequest request, [NotNullWhen(true)] out Dictionary<string, string>? arguments)
    {
        arguments = null;
        var path = request.Path.Trim('/').Split('/');
        if (request.Method != Method || path.Length != _segments.Length)
            return false;

        var found = new Dictionary<string, string>();
        for (var i = 0; i < path.Length; i++)
        {
            // Unescaped only after the split, so an escaped slash in a value adds no segment.
            if (_segments[i] is ['{', .. var name, '}'])
                found[name] = Uri.UnescapeDataString(path[i]);
            else if (_segments[i] != path[i])
                return false;
        }
        arguments = found;
        return true;
    }
}
