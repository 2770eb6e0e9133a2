using Brannock.Bench;

// Each name prints one table of figures
var tables = new Dictionary<string, Action>
{
    ["drawing"] = DrawingFigures.Print,
    ["save"] = SaveBench.Run,
    ["economy"] = EconomyBench.Run,
    ["town"] = TownBench.Run,
};

foreach (var name in args.Length > 0 ? args : [.. tables.Keys])
{
    if (!tables.TryGetValue(name, out var print))
    {
        Console.Error.WriteLine($"There are figures for: {string.Join(", ", tables.Keys)}");
        return 2;
    }
    print();
}
return 0;
