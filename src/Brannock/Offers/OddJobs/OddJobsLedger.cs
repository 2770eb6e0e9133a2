using Brannock.App;

namespace Brannock.Offers;

/// <summary>The practice wall's own file: its balance, and the day on which each job was last done.</summary>
public sealed class OddJobsLedger(KeptFiles files, ServerTime serverTime)
{
    public const string FILE_NAME = "odd_jobs.json";

    private readonly KeptFile<Book> m_file = new(files, FILE_NAME, new(0, [], ""), static book => book.DoneOn is not null);

    public int Balance => m_file.Value?.Balance ?? 0;

    private int Today => DateOnly.FromDateTime(serverTime.CurrentServerTime).DayNumber;

    public bool IsDoneToday(string jobId) => m_file.Value is { } book && IsDone(book, jobId);

    /// <param name="onEarned">False when the job was done already, or the disk refuses.</param>
    public void Earn(string jobId, int amount, Action<bool>? onEarned = null) => m_file.Change(book =>
        IsDone(book, jobId) ? null : book with { Balance = book.Balance + amount, DoneOn = new(book.DoneOn) { [jobId] = Today } }, onEarned);

    /// <summary>The same spending again takes nothing more.</summary>
    public void Spend(string spendId, int amount, Action<bool> onSpent) => m_file.Change(book =>
        book.LastSpendId == spendId ? book : book with { Balance = Math.Max(0, book.Balance - amount), LastSpendId = spendId }, onSpent);

    private bool IsDone(Book book, string jobId) => book.DoneOn.GetValueOrDefault(jobId) == Today;

    private sealed record Book(int Balance, Dictionary<string, int> DoneOn, string LastSpendId);
}
