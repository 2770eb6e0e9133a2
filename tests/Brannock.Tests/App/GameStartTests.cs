using Brannock.App;
using Tivra;

namespace Brannock.Tests.App;

[Collection("game")]
public sealed class GameStartTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void From_the_first_window_to_the_town_in_twelve_steps()
    {
        _house.Start();

        Assert.Equal(
        [
            "Init Start", "Init End", "LoadGameData Start", "LoadGameData End", "LoadContent Start", "LoadContent End", "LoadStageGameData Start",
            "LoadGameScene Start", "ExtraBinding Start", "LoadStageGameData End", "ExtraBinding End", "LoadGameScene End",
        ], _house.Logged.Where(static l => l.Text.StartsWith("[BrannockMain] ", StringComparison.Ordinal)).Select(static l => l.Text["[BrannockMain] ".Length..]));
        Assert.Empty(_house.Errors);
        Assert.IsType<CorvaneTimerService>(_house.Get<ITimerService>());
    }
}
