/*
 * Lists the sprites of the neighbours and the clouds, and writes the skeletons that put their
 * parts together again. Cast gives the parts, cards and avatars, Story the standing figures and
 * the parts of the clouds; a drawing runs only when its sprite is baked or drawn. Parts and Rigs
 * both ask Joints and Find, the one with states filled in and the other with empty ones, so the
 * names in the skeletons are the beginnings of those of the sprites.
 */
using System.Text.Json;

namespace Brannock.Atelier.Art;

/// <summary>The neighbours, whole and in parts.</summary>
internal static partial class Sprites
{
    private const float Fine = 2; // parts are also seen large, in stories
    /// <summary>
    /// Less than one pixel for a unit: a cloud 400 units wide becomes a picture of 300 pixels.
    /// </summary>
    private const float CloudDetail = 0.75f;

    private static IEnumerable<Sprite> Cast() =>
    [
        .. Parts().Select(part => new Sprite(part.Sprite, p => part.Draw(p, 3), Detail: Fine)),
        .. Portraits(), .. Avatars(), .. Enumerable.Range(0, 3).Select(wings => new Sprite($"flyer_{wings}", p => Gull.Draw(p, wings))),
    ];

    /// <summary>
    /// The one place where card names are made, so a costume has the same name in all four folders
    /// that use it. The costume goes along as an index because the drawing methods take it that
    /// way.
    /// </summary>
    private static IEnumerable<(Animal Who, int Costume, string Card)> Dressed() =>
        Animal.All.SelectMany(a => a.Costumes.Select((c, k) => (a, k, $"character_card_{a.Id}.{c.Id}")));

    private static IEnumerable<Sprite> Portraits()
    {
        foreach (var (a, costume, card) in Dressed())
        {
            yield return new("Sprites/Currencies/" + card, p => a.Card(p, costume));
            yield return new("Sprites/CurrencyIcons/" + card, p => a.Portrait(p, costume));
        }
        // whoever recommends an offer smiles; if nobody does, Barnaby steps in
        foreach (var a in Animal.All) yield return new($"Sprites/SpecialOfferIcons/character_card_{a.Id}.standard", p => a.Portrait(p, 0, "happy"));
        yield return new("Sprites/SpecialOfferIcons/zorvik_guy.standard", p => Animal.Find("barnaby_e1").Portrait(p, 0, "proud"));
    }

    private static IEnumerable<Sprite> Avatars()
    {
        foreach (var (a, costume, card) in Dressed())
        {
            yield return new("Sprites/Avatars/" + card, p => a.Draw(p, Pose.Stand, costume), Detail: 0.8f);
            yield return new("Sprites/AvatarsLocked/" + card, p => a.Silhouette(p, costume), Detail: 0.8f);
        }
        yield return new("Sprites/AvatarsLocked/character_silhouette", Animal.Somebody, Detail: 0.8f);
        yield return new("Sprites/Avatars/bmap_generic_character", Animal.Somebody, Detail: 0.8f);
        yield return new("Sprites/Avatars/bmap_generic_prop", p => Animal.Something(p, false), Detail: 0.8f);
        yield return new("Sprites/Avatars/bmap_generic_car", p => Animal.Something(p, true), Detail: 0.8f);
    }

    private static IEnumerable<Sprite> Story() =>
    [
        .. Animal.All.SelectMany(Actor), .. Cloud.All.SelectMany(Actor),
        .. Cloud.Parts().Select(part => new Sprite(part.Sprite, p => part.Draw(p, 6))),
    ];

    /// <summary>Standing still, in every costume and mood.</summary>
    private static IEnumerable<Sprite> Actor(Animal a)
    {
        string name = $"PlotPoints/Actors/{a.Id}";
        // The plain figure under the neighbour's own name, in the first costume. With 2 costumes
        // and 5 faces, 10 more follow.
        yield return new($"{name}/{a.Id}", p => a.Draw(p, Pose.Stand, 0, false), Detail: 1.5f);
        for (int k = 0; k < a.Costumes.Length; k++)
            foreach (var face in Clips.Cast.Faces)
            {
                // The sprite is drawn after the loop has moved on, and k is shared by all its
                // rounds. Without the copy, a sprite would get whatever index the loop had
                // reached; face needs none, as foreach makes a new one each round.
                int costume = k;
                yield return new($"{name}/{a.Costumes[k].Id}/{a.Id}.{a.Costumes[k].Id}.{face}",
                    p => a.Draw(p, Pose.Of(face), costume, false), Detail: 1.5f);
            }
    }

    private static IEnumerable<Sprite> Actor(Cloud c)
    {
        string name = $"PlotPoints/Actors/{c.Id}";
        yield return new($"{name}/{c.Id}", p => c.Draw(p, new("sulky"), sun: false), Detail: CloudDetail);
        // The first word goes into the file name and the second picks the clip: each cloud has its
        // own word for sulking, but the clip is "sulky" for all of them.
        foreach (var (face, clip) in new[] { (c.Sulk, "sulky"), ("beaming", "beaming") })
            yield return new($"{name}/standard/{c.Id}.standard.{face}", p => c.Draw(p, new(clip), sun: false), Detail: CloudDetail);
    }

    /// <summary>Every picture that some clip can ask for, once.</summary>
    private static IEnumerable<Part> Parts()
    {
        // One state changes at a time while the others rest, so the list grows by addition: 4
        // states of the eyes and 5 of the mouth make 9 moments a side, not 20. A picture that
        // depended on two states together would be missed here.
        var moments = new List<Moment>();
        foreach (bool turned in new[] { false, true })
        {
            moments.AddRange(Eyes.States.Select(s => new Moment(turned, s, "smile", "", "", _ => default)));
            moments.AddRange(Mouth.States.Select(s => new Moment(turned, "open", s, "", "", _ => default)));
            moments.AddRange(Marks.All.Keys.Select(s => new Moment(turned, "open", "smile", "", s, _ => default)));
            moments.AddRange(Marks.Items.Keys.Select(s => new Moment(turned, "open", "smile", s, "", _ => default)));
        }
        // OfType drops the nulls of joints that show nothing. Most joints give the same picture in
        // many moments, and Atlas.Pack throws when a name comes twice, so only the first of each
        // name stays.
        return Animal.All.SelectMany(a =>
            a.Costumes.SelectMany(c =>
            moments.SelectMany(m => a.Joints(m.Turned).Select(j => a.Find(j.Name, c, m))))).OfType<Part>().DistinctBy(part => part.Sprite);
    }

    /// <summary>
    /// The skeletons of the neighbours, from the front and turned, with what each costume puts on them, and those of the clouds.
    /// Names that end in an underscore wait for a state: "open", "smile", "dull".
    /// </summary>
    public static void Rigs(string path)
    {
        // Returned as object, which the serializer writes by its actual type; the list is only
        // worked out while the file is written.
        object joints(IEnumerable<Joint> all) => all.Select(j => new { j.Name, j.Parent, j.X, j.Y, j.Angle, j.ScaleX, j.ScaleY });
        Dictionary<string,
        string> skin(Animal a, Costume c, bool turned) =>
            a.Joints(turned).Select(j => (j.Name, Part: a.Find(j.Name, c, new(turned, "", "", "", "", _ => default))))
            .Where(j => j.Part != null).ToDictionary(j => j.Name, j => j.Part!.Sprite);
        // Joints without a picture are missing from a skin, so a reader must expect fewer entries
        // there than in the list of joints. A joint name that came twice would make ToDictionary
        // throw.
        var neighbours = Animal.All.ToDictionary(a => a.Id, a => new
        {
            Front = joints(a.Joints(false)), Turned = joints(a.Joints(true)),
            Skins = a.Costumes.ToDictionary(c => c.Id, c => new { Front = skin(a, c, false), Turned = skin(a, c, true) }),
        });
        // Clouds have a single side and no costumes, hence one list of joints and one skin instead
        // of Front and Turned.
        var clouds = Cloud.All.ToDictionary(c => c.Id, c => new
        {
            c.Sulk, c.Reach, Joints = joints(c.Joints),
            Skin = c.Joints.Select(j => (j.Name, Part: c.Find(j.Name, new(false, "", "", "", "", _ => default), null))).Where(j =>
                j.Part != null).ToDictionary(j => j.Name, j => j.Part!.Sprite),
        });
        File.WriteAllText(path, JsonSerializer.Serialize(new { neighbours, clouds }, Readable));
    }
}
