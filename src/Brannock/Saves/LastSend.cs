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
        var (isOver, clock) = (false, Stopwatch.StartNew());
        if (loop.Services.ResolveOptional<SaveGameListener>() is { HasBegun: true } town) town.SendRest(End);
        else playerPersistenceManager.Value.SendPending(End);
        for (var frame = 0; !isOver && (options.IsHeadless ? frame < HEADLESS_FRAMES : clock.Elapsed < s_patience); frame++)
        {
            requests.Pump();
            if (!options.IsHeadless) Thread.Sleep(s_pause);
        }

        void End() => isOver = true;
    }
}
