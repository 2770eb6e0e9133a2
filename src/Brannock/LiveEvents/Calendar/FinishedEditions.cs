using System.Globalization;
using System.Text.RegularExpressions;
using Brannock.App;
using Brannock.Saves;

namespace Brannock.LiveEvents;

/// <summary>
/// Deletes the records of editions that the player has collected. Which they are is seen from the save itself, so whoever plays it next,
/// on whichever device, can do what was left undone.
/// </summary>
public sealed partial class FinishedEditions(
    SaveGameListener saveGameListener, PlayerPersistenceManager persistenceManager, LocalSaves saves,
    ICorvanePlayerEventsService eventsService) : IGameScenePart
{
    private IEnumerable<(string ContentId, int Edition)> All => saves.FindKeys("").Select(static key => RecordOfEdition().Match(key))
        .Where(static match => match.Success)
        .Select(static match => (match.Groups["content"].Value, int.Parse(match.Groups["edition"].Value, CultureInfo.InvariantCulture)))
        .Distinct().Where(found => !eventsService.PlayerEventEditions.Contains(found.Item2));

    /// <summary>Not before the backend has a save that knows of the prizes: else another device's town may stay, and need the records.</summary>
    public void Forget() => saveGameListener.Send(onceAccepted: () =>
    {
        foreach (var (contentId, edition) in All.ToArray()) persistenceManager.DeleteEventPersistenceFiles(contentId, edition);
    });

    void IGameScenePart.Build(GameRoots roots)
    {
        if (All.Any()) Forget();
    }

    /// <summary>Each edition has some whose own name begins with the content's.</summary>
    [GeneratedRegex("^(?<content>.+)_(?<edition>[0-9]+)_\\k<content>")]
    private static partial Regex RecordOfEdition();
}
