using Brannock.Bench;

// Each name prints one table of figures; --short leaves the long waits out
var isShort = args.Contains("--short");
string[] names = [.. args.Except(["--short"])];
var tables = new Dictionary<string, Action>
{
    // First, while nothing else has taken memory
    ["screens"] = () => ScreensBench.Run(isShort),
    ["town"] = () => TownBench.Run(isShort),
    ["long"] = () => LongPlayBench.Run(isShort),
    ["drawing"] = new DrawingFigures(frames: isShort ? 20 : 2000).Print,
    ["save"] = SaveBench.Run,
    ["economy"] = EconomyBench.Run,
};

foreach (var name in names.Length > 0 ? names : [.. tables.Keys])
{
    if (!tables.TryGetValue(name, out var print))
    {
        Console.Error.WriteLine($"There are figures for: {string.Join(", ", tables.Keys)}");
        return 2;
    }
    print();
}
return Environment.ExitCode;
