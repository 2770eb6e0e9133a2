using Brannock.App;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Offers;

/// <summary>The practice wall's own file: its balance, and the day on which each job was last done.</summary>
public sealed class OddJobsLedger(Device device, ServerTime serverTime)
{
    public const string FILE_NAME = "odd_jobs.json";

    public int Balance => Entries.Balance;

    private Book Entries { get => field ??= Read(); set; }
    private string FilePath => Path.Combine(device.Folder, FILE_NAME);
    private int Today => DateOnly.FromDateTime(serverTime.CurrentServerTime).DayNumber;

    public bool IsDoneToday(string jobId) => Entries.DoneOn.GetValueOrDefault(jobId) == Today;

    public bool TryEarn(string jobId, int amount) =>
        !IsDoneToday(jobId) && TryWrite(Entries with { Balance = Balance + amount, DoneOn = new(Entries.DoneOn) { [jobId] = Today } });

    public bool TrySpend(string spendId, int amount) =>
        Entries.LastSpendId == spendId || TryWrite(Entries with { Balance = Math.Max(0, Balance - amount), LastSpendId = spendId });

    private bool TryWrite(Book changed)
    {
        try
        {
            SafeFile.Write(FilePath, JsonConvert.SerializeObject(changed));
            Entries = changed;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The odd jobs can't be written", e);
            return false;
        }
    }

    private Book Read()
    {
        try
        {
            if (File.Exists(FilePath)
                && JsonConvert.DeserializeObject<Book>(File.ReadAllText(FilePath)) is { DoneOn: not null } book) return book;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The odd jobs can't be read, and start afresh: {e.Message}");
        }
        return new(0, [], "");
    }

    private sealed record Book(int Balance, Dictionary<string, int> DoneOn, string LastSpendId);
}
