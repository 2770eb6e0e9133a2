using System.Diagnostics;
using Brannock.Atelier;
using Brannock.Atelier.Art;
using Brannock.Atelier.Sound;
using Brannock.Atelier.Sound.Checks;

// --content        brings artifacts/content up to date; the build does it
// --sheets [name]  draws overviews of all the art into artifacts/sheets
// --listen         measures the sounds, for people who may not listen; results in artifacts/listen
var watch = Stopwatch.StartNew();
switch (args)
{
    case ["--content"]:
        using (Repository.Lock())
        {
            Delivery.Art.Update();
            Delivery.Sounds.Update();
        }
        break;
    case ["--sheets", .. var names]:
        Sheets.Draw(Repository.Artifacts("sheets"), names.FirstOrDefault(""));
        break;
    case ["--listen"]:
        return Inspector.Run(Repository.Artifacts("content/sounds"), Repository.Artifacts("listen"));
    default:
        Console.Error.WriteLine("Say --content, --sheets [name] or --listen");
        return 2;
}
Console.WriteLine($"Atelier: done in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
