namespace Brannock.Analytics;

/// <summary>A named fact of an event. Text, a number, a truth value, or a record that one service understands.</summary>
public readonly record struct Parameter(string Name, object? Value);

/// <summary>What is told to the analytics services: a name and ordered facts. The kind decides who hears it.</summary>
public class BaseEvent
{
    public BaseEvent(string name)
    {
        Name = name;
        ResetParameters();
    }

    public virtual string Name { get; }
    public List<Parameter> Parameters { get; set; } = [];
    public List<Parameter> DefaultParameters { get; set; } = [];

    public BaseEvent AddParameter(Parameter parameter)
    {
        Parameters.Add(parameter);
        return this;
    }

    public BaseEvent AddParameter(string name, object? value) => AddParameter(new Parameter(name, value));

    public void AddDefaultParameter(Parameter parameter) => DefaultParameters.Add(parameter);

    public void ResetParameters() => Parameters = [.. DefaultParameters];
}

public class DeltaDNAEvent(string name) : BaseEvent(name);

public class FacebookEvent(string name) : BaseEvent(name);

public class FirebaseEvent(string name) : BaseEvent(name);

public class KochavaEvent(string name) : BaseEvent(name);

public class FireDNAEvent(string name) : BaseEvent(name);

public class WexmoorEventCorvane(string name) : BaseEvent(name);
