using System.Collections;
using Quillmark.Core;

namespace Quillmark.Services.Wexmoor;

/// <summary>One upload: signs a batch, posts it as a form, and waits for the answer until the time is up.</summary>
public sealed class WexmoorRequest(NetworkServices network, WexmoorConfig config, string url, RecordTable eventData)
{
    public delegate void WexmoorResponseHandler(string response, WebRequestStatus status, RecordTable data, string error);

    public IEnumerator Send(WexmoorResponseHandler onResponseCallback)
    {
        var fields = FormatData();
        HMACAuthenticator.SignData(fields, config.appSecret);
        var form = new WebForm { Fields = [.. fields.Select(static f => KeyValuePair.Create(f.Key, (string)f.Value!))] };
        using var transfer = new WebTransfer(network.Http, url, "POST") { uploadHandler = form.ToContent() }.Send();
        var deadline = network.Clock.GetUtcNow().AddSeconds(config.requestTimeOut);
        while (!transfer.isDone && network.Clock.GetUtcNow() <= deadline) yield return null;

        if (transfer.isDone) onResponseCallback(transfer.text, transfer.GetResponseCategory(), eventData, transfer.error);
        else onResponseCallback("", WebRequestStatus.Incomplete, eventData, "Request Timed Out");
    }

    /// <summary>The batch's form fields, without a signature.</summary>
    public RecordTable FormatData()
    {
        var fields = QueryWriter.ToSentForm(eventData);
        fields.Remove(HMACAuthenticator.SIGNATURE);
        return fields;
    }
}
