using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

public sealed class InstallEvent(InstallEvent.InstallType type, string? source, string? subsource) : WexmoorEvent("install")
{
    public enum InstallType { New, Reactivate }

    protected override void AddEventData(RecordTable table)
    {
        table["type"] = FormatString(type.ToString().ToLowerInvariant(), 16);
        table["source"] = FormatString(source, 256);
        table["subsource"] = FormatString(subsource);
    }
}

/// <summary>Building its record starts the session whose length the next end reports.</summary>
public sealed class SessionBeginEvent() : WexmoorEvent("sessionBegin")
{
    protected override void AddEventData(RecordTable table) => client.sessionStartTime = client.clock.GetUnixTimeStampInSeconds();
}

public sealed class SessionEndEvent() : WexmoorEvent("sessionEnd")
{
    protected override void AddEventData(RecordTable table) =>
        table["duration"] = client.clock.GetUnixTimeStampInSeconds() - client.sessionStartTime;
}

public sealed class PlayerDataEvent(
    string? email, string? advertisingId, string? facebookId, string? deviceId, string? deviceModel, string? deviceOS,
    string? ipAddress, string? country, string? language, string? locale)
    : WexmoorEvent("playerData")
{
    protected override void AddEventData(RecordTable table)
    {
        var user = (RecordTable)table["user"]!;
        user["email"] = FormatString(email);
        user["advertisingId"] = FormatString(advertisingId, 80);
        user["facebookId"] = FormatString(facebookId, 40);
        user["deviceId"] = FormatString(deviceId, 80);
        user["deviceModel"] = FormatString(deviceModel);
        user["deviceOs"] = FormatString(deviceOS);
        user["ipAddress"] = FormatString(ipAddress, 15);
        user["country"] = FormatString(country);
        user["language"] = FormatString(language);
        user["locale"] = FormatString(locale, 15);
    }
}

public sealed class UserDetailsEvent(string? facebookId, string? advertisingId) : WexmoorEvent("userUpdate")
{
    protected override void AddEventData(RecordTable table)
    {
        var user = (RecordTable)table["user"]!;
        user["facebookId"] = FormatString(facebookId, 40);
        user["advertisingID"] = FormatString(advertisingId, 80);
        user["android_id"] = FormatString(client.playerId.GetPlayerID(), 80);
        user["deviceModel"] = FormatString(client.device.Model);
        user["deviceOs"] = FormatString(client.device.OperatingSystemText);
        user["ip"] = FormatString(client.device.Address, 15);
    }
}
