/*
 * Sends frames through a listener with one good and one throwing subscriber, and expects each
 * failure in the log while later frames still arrive.
 */
namespace Tivra.Tests;

public class EngineEventListenerTests
{
    [Fact]
    public void AFailureInAFrameIsReportedAndTheNextFrameGoesOn()
    {
        var log = new RecordingLogger();
        TivraLog.RegisterLogger(log);
        var frames = new EngineEventListener();
        var seconds = 0f;
        frames.OnUpdate += (deltaTime, _) => seconds += deltaTime;
        frames.OnUpdate += (_, _) => throw new InvalidOperationException("broken");

        frames.Update(1, 1);
        frames.Update(1, 1);
        // No handler is subscribed for pauses, and this must not add a third exception.
        frames.ApplicationPause(true);

        Assert.Equal(2, seconds);
        Assert.Equal(["broken", "broken"], log.exceptions.Select(exception => exception.Message));
    }
}
