using System.Diagnostics;
using Brannock.Bench;

// Each name prints one table of figures; --short leaves the long waits out
var isShort = args.Contains("--short");
var tables = new Dictionary<string, Action>
{
    ["screens"] = () => ScreensBench.Run(isShort, 540, 960),
    ["wide"] = () => ScreensBench.Run(isShort, 1280, 800),
    ["town"] = () => TownBench.Run(isShort),
    ["long"] = () => LongPlayBench.Run(isShort),
    ["drawing"] = new DrawingFigures(frames: isShort ? 20 : 2000).Print,
    ["save"] = SaveBench.Run,
    ["economy"] = EconomyBench.Run,
};
string[] names = [.. args.Except(["--short"])];
if (!names.All(tables.ContainsKey))
{
    Console.Error.WriteLine($"There are figures for: {string.Join(", ", tables.Keys)}");
    return 2;
}
if (names is [var only])
{
    tables[only]();
    return Environment.ExitCode;
}

// A process has one window in its life, and its memory should be that of one table. Short runs are not judged, so they run side by side.
var runs = (names.Length > 0 ? names : [.. tables.Keys]).Select(Start);
var hasFailed = false;
foreach (var run in isShort ? [.. runs] : runs)
{
    Console.WriteLine(run.StandardOutput.ReadToEnd());
    run.WaitForExit();
    hasFailed |= run.ExitCode != 0;
    run.Dispose();
}
return hasFailed ? 1 : 0;

Process Start(string name) =>
    Process.Start(new ProcessStartInfo("dotnet", [typeof(TownBench).Assembly.Location, name, .. args.Except(names)])
    {
        RedirectStandardOutput = true,
    })!;
