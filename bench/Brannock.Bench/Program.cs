using Brannock.Bench;

switch (args.FirstOrDefault())
{
    case "save":
        SaveBench.Run();
        break;
    default:
        Console.WriteLine("Say what to measure: save");
        break;
}
