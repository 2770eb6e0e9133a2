/*
 * Stores an uploaded text in a numbered file and answers with the address from which a GET returns
 * it. Handle returns null for a request that is not its own or names no stored text, so the caller
 * decides what happens then.
 */
using System.Globalization;
using Brannock.Server.State;

namespace Brannock.Server;

/// <summary>Keeps the texts that the debug panel uploads, each under an address of its own.</summary>
internal sealed class UploadHost(string folder, Action<string> warn)
{
    private const string Root = "/store";

    public ServerAnswer? Handle(ServerRequest request)
    {
        if (request.Method == "PUT" && request.Path == Root)
            return Keep(request);
        // NumberStyles.None takes digits only, no sign or spaces, so the file name is built from a
        // plain number. A file that proves damaged is answered as an empty text.
        return request.Method == "GET" && request.Path.StartsWith(Root + "/", StringComparison.Ordinal)
            && int.TryParse(request.Path[(Root.Length + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            && File.Exists(FileOf(number))
            ? ServerAnswer.Text(200, "text/plain", StateFile.Read<string>(FileOf(number), warn) ?? "")
            : null;
    }

    private ServerAnswer Keep(ServerRequest request)
    {
        var text = (string?)ServerJson.ReadObject(request.BodyText)["Data"] ?? "";
        // Three files in the folder make the next number 4.
        var number = Directory.Exists(folder) ? Directory.GetFiles(folder).Length + 1 : 1;
        StateFile.Write(FileOf(number), text);
        return ServerAnswer.Text(200, "application/json", ServerJson.Write(new { Url = $"{request.Address.GetLeftPart(UriPartial.Path)}/{number}" }));
    }

    private string FileOf(int number) => Path.Combine(folder, number.ToString(CultureInfo.InvariantCulture) + ".json");
}
