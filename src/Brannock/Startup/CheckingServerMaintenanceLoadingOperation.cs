/*
 * Asks the content host with a HEAD request whether there is a notice, and if so fails the step
 * with the notice's own title and message. The ETag names the notice's file in the cache, so the
 * body is fetched with GET only when that version isn't there yet. Both requests lead to the
 * IsDone check near the end of Load: a notice or a missing tag has failed the step by then, and
 * otherwise the cached notices are cleared and the step succeeds.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Stops the start while the host publishes a notice of maintenance. An unreachable host does not stop it.</summary>
public sealed class CheckingServerMaintenanceLoadingOperation : LoadingOperation
{
    /// <summary>
    /// Both codes are expected answers, so HasNotice logs neither of them. 403 is the ordinary
    /// answer while there is no notice, and only 200 counts as one.
    /// </summary>
    private const int STATUS_CODE_NOT_FOUND = 403, STATUS_CODE_FOUND = 200;
    private const string CACHE_KEY = "server_maintanance_cache", FOLDER = "server_maintanance";
    private const string TITLE_MAINTENENCE = "Connection Failed";
    private const string MESSAGE_MAINTENECE =
        "Failed to connect to the server. Please check your internet connection and try again. If the error persists, contact support.";

    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private Request m_requests = null!;
    [Inject(Optional = true)] private IDebugPanel? m_debugPanel = null;

    /// <summary>
    /// Announce replaces these. Until then a failure, such as one over a missing tag, shows the
    /// texts about the connection.
    /// </summary>
    private string m_title = TITLE_MAINTENENCE, m_description = MESSAGE_MAINTENECE;

    public override string DisplayMessage => Text("loading_operation.check_server_maintenance", "01 AFDVT - Stck. Markt. Expo. Mtnc.");
    public override string FailTitle => m_title;
    public override string FailDescription => m_description;

    public override IEnumerator Load(LoadingArguments args)
    {
        if (m_debugPanel is { SkipMaintenanceStep: true })
        {
            Succeed();
            yield break;
        }
        if (!HasArguments(args, LoadingArguments.CACHE_FOLDER_KEY, CACHE_KEY)) yield break;
        var address = new Uri($"{args.GetString(LoadingArguments.CDN_KEY)}/{args.GetString(CACHE_KEY)}");
        var folder = args.GetString(LoadingArguments.CACHE_FOLDER_KEY).Fill(FOLDER);

        // The headers are enough to learn the version: with status 200 and the tag abc, the file
        // is abc.json in the folder, and a start that has it already needs no second request.
        using var head = m_requests.Ask(HttpMethod.Head, address);
        head.Send();
        yield return head;
        if (HasNotice(head, "OnHeadRequestFinished") && FindFile(head, folder, "OnHeadRequestFinished") is { } file)
        {
            if (m_cacheManager.Exists(file))
                Announce(m_cacheManager.GetData<JObject>(file, saveOnCache: true).Obj, "OnHeadRequestFinished");
            else
            {
                using var get = m_requests.Ask(HttpMethod.Get, address);
                get.Send();
                yield return get;
                // The tag is taken again from this answer, since the notice may have changed
                // between the two requests; text and file name then belong together. Read comes
                // before FindFile, so an unreadable notice can't fail the step over its tag.
                if (HasNotice(get, "OnGetRequestFinished") && Read(get) is { } notice
                    && FindFile(get, folder, "OnGetRequestFinished") is { } fresh)
                {
                    m_cacheManager.SetText(fresh, notice.ToString());
                    Announce(notice, "OnGetRequestFinished");
                }
            }
        }
        // Announce and FindFile end the step through Fail. Without this check, the notice just
        // cached would be deleted and Succeed would follow the failure.
        if (IsDone) yield break;
        m_cacheManager.DeleteDirectory(folder, deleteAll: false);
        Succeed();
    }

    /// <summary>
    /// Status 0 stands for no answer at all. Like an unexpected code, it is only logged and gives
    /// false, so Load goes on as if there were no notice.
    /// </summary>
    private static bool HasNotice(AltHttpRequest request, string step)
    {
        var place = $"[{nameof(CheckingServerMaintenanceLoadingOperation)}.{step}]";
        if (request.StatusCode == 0) Log.Warning($"{place}: HTTPResponse reference not set to an instance of an object");
        else if (request.StatusCode is not (STATUS_CODE_FOUND or STATUS_CODE_NOT_FOUND))
            Log.Warning($"{place}: Returning an unregistered status code: {request.StatusCode} with message: {request.Reason}");
        return request.StatusCode == STATUS_CODE_FOUND;
    }

    /// <summary>Null when the notice has no tag that can name a file; the step has failed then.</summary>
    private string? FindFile(AltHttpRequest request, string folder, string step)
    {
        if (SafeName.OfTag(request.GetHeader("ETag")) is { } tag) return $"{folder}/{tag}.json";
        Fail($"CheckingServerMaintenanceLoadingOperation][{step}]: "
            + $"The request StatusCode is '{request.StatusCode}' but the ETag is empty.");
        return null;
    }

    private static JObject? Read(AltHttpRequest request)
    {
        try
        {
            return JObject.Parse(request.DataAsText!);
        }
        catch (JsonException e)
        {
            Log.Warning($"The notice of maintenance is unreadable and counts as none: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// A field that the notice lacks becomes an empty text, not the one about the connection. Both
    /// are set before Fail, so that FailTitle and FailDescription already give them.
    /// </summary>
    private void Announce(JObject notice, string step)
    {
        (m_title, m_description) = ((string?)notice["title"] ?? "", (string?)notice["message"] ?? "");
        Fail($"[CheckingServerMaintenanceLoadingOperation].[{step}] {m_description}");
    }
}
