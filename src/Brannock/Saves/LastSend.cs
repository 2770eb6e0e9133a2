using System.Diagnostics;
using Autofac;
using Brannock.App;
using Skelmir.Http;

namespace Brannock.Saves;

/// <summary>
/// At the end of the program it sends what the backend lacks, and waits for the answer, but not long: what stays unsent waits on
/// the device for the next start.
/// </summary>
public sealed class LastSend(
    Loop loop, ProgramState program, WebRequestCoroutineRunner requests, Lazy<PlayerPersistenceManager> playerPersistenceManager,
    GameOptions options) : IInitializable
{
    /// <summary>Frames within which a server that answers at once has done so.</summary>
    private const int HEADLESS_FRAMES = 10;
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(2), s_pause = TimeSpan.FromMilliseconds(5);

    public void Initialize() => program.Leaving += Send;

    private void Send()
    {
        var (isAnswered, clock, town) = (false, Stopwatch.StartNew(), loop.Services.ResolveOptional<SaveGameListener>());
        if (town is { HasBegun: true }) town.SendRest();
        else playerPersistenceManager.Value.SendPending(() => isAnswered = true);
        for (var frame = 0; !IsOver() && (options.IsHeadless ? frame < HEADLESS_FRAMES : clock.Elapsed < s_patience); frame++)
        {
            requests.Pump();
            if (!options.IsHeadless) Thread.Sleep(s_pause);
        }

        bool IsOver() => town is { HasBegun: true } ? town.RequestStatus != SaveRequestStatus.REQUESTING : isAnswered;
    }
}
