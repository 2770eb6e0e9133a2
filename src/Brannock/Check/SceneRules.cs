using System.IO.Compression;
using System.Text.RegularExpressions;
using Brannock.Currencies;
using Brannock.Story;
using Tivra.PlotPoint;

namespace Brannock.Check;

/// <summary>Finds scenes that nothing plays for the first time, and frames that nobody sees.</summary>
internal static partial class SceneRules
{
    public static IEnumerable<Fault> Find(Assets assets)
    {
        foreach (var scene in assets.Scenes)
        {
            var sequences = scene.All<IPlotPointSequenceData>().ToList();
            var file = scene.Records.First().File;
            if (Path.GetFileNameWithoutExtension(file) is var name && !sequences.Exists(sequence => sequence.Data.id == name))
                yield return new(file, 1, $"there is no scene \"{name}\" in it, and a file is called after its scene");
            foreach (var (frame, _) in scene.All<IPlotPointFrameData>())
                if (sequences.Sum(sequence => sequence.Data.frameIds.Count(id => id == frame.Id)) is not 1 and var times)
                    yield return new(frame, $"stands {times} times in _frameIds");
        }
        // A jar only tells them again
        var played = assets.Everything.NamesOf<IPlotPointSequenceData>()
            .Where(static name => name.Record.Data is not ICorvanePlotPointStageData).Select(static name => name.Id).ToHashSet();
        // A new neighbour and a raised card find theirs by the card's picture
        var cards = assets.Everything.All<CorvaneUpgradeableCurrencyData>().Select(static card => card.Data.resource).ToHashSet();
        foreach (var (scene, (file, line)) in FindPlaces(assets))
            if (!played.Contains(scene) && !GameCode.Uses.Contains(scene) && !cards.Contains(SceneOfCard().Replace(scene, "")))
                yield return new(file, line, $"nothing plays the scene \"{scene}\"");
    }

    /// <summary>Those of the tables, and those that were written by hand and have a file each.</summary>
    public static Dictionary<string, (string File, int Line)> FindPlaces(Assets assets)
    {
        // A published game has them only as the build has made them
        using var made = ZipFile.OpenRead(ContentFiles.Need("server/dev/plot_points.zip"));
        var places = new Dictionary<string, (string File, int Line)>();
        foreach (var file in made.Entries.Select(static scene => scene.Name).Concat(assets.Files("stories")))
            if (file != CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME) places[Path.GetFileNameWithoutExtension(file)] = (file, 1);
        foreach (var file in assets.Files("stories", ".md"))
            foreach (Match heading in Heading().Matches(assets.Read(file)))
                places[heading.Groups[1].Value] = (file, 1 + assets.Read(file).AsSpan(0, heading.Index).Count('\n'));
        return places;
    }

    /// <summary>What plays after the tickling goes on with the scene before it.</summary>
    [GeneratedRegex(@"^### `(\w+)`\s+\*Plays:\*(?!.*after the tickling)", RegexOptions.Multiline)] private static partial Regex Heading();
    [GeneratedRegex(@"^(?:intro|upgrade_\d+)_")] private static partial Regex SceneOfCard();
}
