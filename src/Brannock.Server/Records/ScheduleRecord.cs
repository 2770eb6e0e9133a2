namespace Brannock.Server.Records;

/// <summary>An event that comes again and again. Its editions are numbered from 1, and each has one leaderboard.</summary>
public sealed class ScheduleRecord
{
    public string Content { get; set; } = "";
    public DateTime FirstStart { get; set; }
    public double HoursBetweenStarts { get; set; }
    /// <summary>In hours.</summary>
    public double Duration { get; set; }

    /// <summary>The numbers of the edition that runs, if one does, and of the next one.</summary>
    public int[] RunningAndNext(DateTime now)
    {
        if (now < FirstStart)
            return [1];
        var latest = (int)((now - FirstStart).TotalHours / HoursBetweenStarts) + 1;
        return now < StartOf(latest).AddHours(Duration) ? [latest, latest + 1] : [latest + 1];
    }

    /// <summary>Null for an edition that is not announced yet.</summary>
    public EventRecord? Edition(int number, DateTime now) =>
        number < 1 || number > RunningAndNext(now)[^1] ? null : EditionFrom(StartOf(number), number);

    /// <summary>For who has kept nothing but the moment of joining: if nothing ran then, the schedule was another one.</summary>
    public EventRecord EditionJoinedAt(DateTime date, int number) =>
        EditionFrom(StartOf(number) is var start && start <= date && date < start.AddHours(Duration) ? start : date, number);

    private EventRecord EditionFrom(DateTime start, int number) => new()
    {
        Id = number,
        Content = Content,
        StartDate = start,
        Duration = Duration,
        LeaderboardDefinitionsArray = [new() { Id = 1, Name = Content, AutoJoin = true, EventId = number }],
    };

    private DateTime StartOf(int number) => FirstStart.AddHours(HoursBetweenStarts * (number - 1));
}
