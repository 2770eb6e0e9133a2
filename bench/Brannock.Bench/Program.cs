using Brannock.Bench;

// Each name prints one table of figures; --short leaves the long waits out
var isShort = args.Contains("--short");
string[] names = [.. args.Except(["--short"])];
var tables = new Dictionary<string, Action>
{
    ["drawing"] = DrawingFigures.Print,
    ["save"] = SaveBench.Run,
    ["economy"] = EconomyBench.Run,
    ["town"] = () => TownBench.Run(isShort),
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
