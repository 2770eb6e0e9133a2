/*
 * Describes an error as a record, built either from loose texts or from an exception. Both
 * constructors only store their values; AddEventData writes them into the table later, with larger
 * sizes passed for the long texts.
 */
namespace Quillmark.Services.Wexmoor;

public sealed class ErrorEvent : WexmoorEvent
{
    private const int REASON_SIZE = 1024, URL_SIZE = 1024, STACK_TRACE_SIZE = 8192;

    private readonly string? _source, _subsource, _type, _subtype, _reason, _url, _function, _trace;

    /// <summary>
    /// The one type fills both type and subtype. The exception constructor runs this first and then
    /// replaces type only: message "Disk full" with type "save" gives type "Disk full" and subtype
    /// "save".
    /// </summary>
    public ErrorEvent(string? stackTrace, string? type, string? reason, string? url, string? source, string? subSource) : base("error")
    {
        (_source, _subsource, _type, _subtype) = (source, subSource, type, type);
        (_reason, _url, _trace) = (reason, url, stackTrace);
    }

    /// <summary>The exception's message becomes the type, and <paramref name="type"/> the subtype.</summary>
    public ErrorEvent(Exception? exception, string? type, string? reason, string? url, string? source, string? subSource)
        : this(exception?.StackTrace, type, reason, url, source, subSource) => (_type, _function) = (exception?.Message, exception?.Source);

    protected override void AddEventData(RecordTable table)
    {
        table["source"] = FormatString(_source);
        table["subsource"] = FormatString(_subsource);
        table["type"] = FormatString(_type);
        table["subtype"] = FormatString(_subtype);
        table["reason"] = FormatString(_reason, REASON_SIZE);
        table["url"] = FormatString(_url, URL_SIZE);
        table["function"] = FormatString(_function);
        table["trace"] = FormatString(_trace, STACK_TRACE_SIZE);
        // Needs the client, which Logger.GetEventData assigns just before it asks the event for
        // its data.
        table["deviceModel"] = FormatString(client.device.Model);
    }
}
