using System.Diagnostics;
using Brannock.Atelier;
using Brannock.Atelier.Art;
using Brannock.Atelier.Packing;
using Brannock.Atelier.Sound;
using Brannock.Atelier.Sound.Checks;
using Brannock.Files;

// --content        brings artifacts/content up to date; the build does it
// --sheets [name]  draws overviews of all the art into artifacts/sheets
// --publish folder list  completes a published game, whose list names the files of packages: their licences, and what shows damage
// --listen         measures the sounds, for people who may not listen; results in artifacts/listen
var watch = Stopwatch.StartNew();
switch (args)
{
    case ["--content"]:
        var art = new Delivery(Repository.Root, "art", ["tools/Brannock.Atelier/Art", "assets/fonts", "assets/clips", "assets/maps"],
            typeof(SkiaSharp.SKCanvas).Assembly.FullName!, Sprites.Save);
        var sounds = new Delivery(Repository.Root, "sounds", ["tools/Brannock.Atelier/Sound"],
            typeof(OggVorbisEncoder.OggStream).Assembly.FullName!, Recording.Save);
        var layouts = new Delivery(Repository.Root, "layouts", ["tools/Brannock.Atelier/Art/Businesses", "tools/Brannock.Atelier/Packing"], "", BusinessLayouts.Save);
        var server = new Delivery(Repository.Root, "server", ["tools/Brannock.Atelier/Packing", "assets/data", "assets/texts", "assets/stories",
            "assets/layouts", "assets/settings", "artifacts/content/art", "artifacts/content/layouts"], "", folder => ServerContent.Save(Repository.Root, folder));
        string? cache = Environment.GetEnvironmentVariable("BRANNOCK_ATELIER_CACHE"); // work trees that share it draw each state only once
        try
        {
            Authored.Check(Path.Combine(Repository.Root, "assets"));
            using (Repository.Lock())
            {
                art.Update(cache);
                sounds.Update(cache);
                layouts.Update();
                server.Update();
            }
        }
        catch (FormatException fault)
        {
            Console.Error.WriteLine(fault.Message); // somebody's slip of the pen, with its line
            return 1;
        }
        break;
    case ["--sheets", .. var names]:
        Sheets.Draw(Repository.Artifacts("sheets"), names.FirstOrDefault(""));
        break;
    case ["--publish", var folder, var list]:
        File.WriteAllText(Path.Combine(folder, "Licences.txt"), Licences.Collect(File.ReadLines(list)));
        ProgramFiles.Seal(folder);
        return 0;
    case ["--listen"]:
        return Inspector.Run(Repository.Artifacts("content/sounds"), Repository.Artifacts("listen"));
    default:
        Console.Error.WriteLine("Say --content, --sheets [name], --publish folder list or --listen");
        return 2;
}
Console.WriteLine($"Atelier: done in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
