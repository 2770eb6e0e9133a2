using Tivra;

// Saves without end, for the test that kills it in the middle.
var serializer = new JsonSerializer(args[0]);
var clock = new TimerService();
UserSavedData[] records = [.. Enumerable.Range(0, 8).Select(number => new UserSavedData($"record{number}", serializer, clock))];
for (var round = 1; ; round++)
{
    foreach (var record in records)
    {
        record.contentId = new string((char)('a' + round % 26), 20_000);
    }
    serializer.SerializeDirty();
    serializer.FinishWriting();
    if (round == 1)
    {
        Console.WriteLine("every record has a file");
    }
}
