namespace Brannock.Analytics;

/// <summary>A named value of an event: text, a number, a truth value, or a record that one service understands.</summary>
public readonly record struct Parameter(string Name, object? Value);

public interface IEvent
{
    string Name { get; }
}

/// <summary>A name and ordered parameters, in which a name may repeat. The first one is always the device's id.</summary>
public class BaseEvent : IEvent
{
    public BaseEvent(string name, string deviceId)
    {
        Name = name;
        DefaultParameters = CreateDefaultParameters(deviceId);
        Parameters = [.. DefaultParameters];
    }

    public string Name { get; }
    public List<Parameter> Parameters { get; set; }
    public List<Parameter> DefaultParameters { get; set; }

    public static List<Parameter> CreateDefaultParameters(string deviceId) => [new(AnalyticsParameter.USER_ID, deviceId)];

    public BaseEvent AddParameter(Parameter parameter)
    {
        Parameters.Add(parameter);
        return this;
    }

    public BaseEvent AddParameter(string name, object? value) => AddParameter(new Parameter(name, value));

    public void AddDefaultParameter(Parameter parameter) => DefaultParameters.Add(parameter);

    /// <summary>Empties the current list and starts a new one from the defaults.</summary>
    public void ResetParameters()
    {
        Parameters.Clear();
        Parameters = [.. DefaultParameters];
    }
}

public class DeltaDNAEvent(string name, string deviceId) : BaseEvent(name, deviceId);

public class FacebookEvent(string name, string deviceId) : BaseEvent(name, deviceId);

public class FirebaseEvent(string name, string deviceId) : BaseEvent(name, deviceId);

public class KochavaEvent(string name, string deviceId) : BaseEvent(name, deviceId);

/// <summary>Goes to DeltaDNA and to Firebase.</summary>
public class FireDNAEvent(string name, string deviceId) : BaseEvent(name, deviceId);

/// <summary>Goes to the events service; one of its parameters carries the record.</summary>
public class WexmoorEventCorvane(string name, string deviceId) : BaseEvent(name, deviceId);
