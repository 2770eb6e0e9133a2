using Quillmark.Services.Wexmoor;
using Tivra;

namespace Brannock.Analytics;

/// <summary>Hands the record that an event carries to the client of the events service.</summary>
public sealed class WexmoorAnalyticsAdapter(
    Wexmoor client, Func<WexmoorLogger> createUploader, AnalyticsContext context, WexmoorConfig config, string deviceId) : IAnalyticsAdapter
{
    private readonly WexmoorUserData m_wexmoorUserData = new() { DeviceId = deviceId, Stage = context.UserLevel() };

    public void Initialize()
    {
        client.Setup(config, m_wexmoorUserData);
        client.AddLogger(createUploader);
    }

    public void SendActionEvent(string name, string source) => client.SendEvent(new ActionEvent(name, source));

    public void SendEvent(string name) => SendActionEvent(name, "");

    public void SendEvent(string name, string parameterValue) => SendActionEvent(name, parameterValue);

    public void SendEvent(string name, string parameterName, string parameterValue) => SendActionEvent(name, parameterValue);

    /// <summary>Sends the last record among the values. A content among them refreshes the player's level first.</summary>
    public void SendEvent(string name, List<Parameter> parameters)
    {
        if (parameters.Exists(static p => p.Value is IContent)) m_wexmoorUserData.Stage = context.UserLevel();
        var record = parameters.FindLast(static p => p.Value is WexmoorEvent).Value as WexmoorEvent;
        if (record is not null && client.canSendEvents) client.SendEvent(record);
        else Log.Error($"{name} event hasn't a wexmoor event");
    }

    /// <summary>The records keep the id with which the run began.</summary>
    public void SetUserID(string? userID) { }
}
