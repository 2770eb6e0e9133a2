namespace Tivra.Tools.Common;

/// <summary>Keeps the user's record in memory only, so every start counts as a new user. All other records go to files.</summary>
public class ExampleContext(IEngineEventListener frames, string dataFolder, TimeProvider time)
    : SampleContext(frames, dataFolder, "game", time)
{
    protected override void CreateServices()
    {
        base.CreateServices();
        _userSavedData = new UserSavedData("user_saved_data", new DummySerializer(), _timerService);
        _userSavedData.Load();
    }
}
