using System.Diagnostics.CodeAnalysis;
using Skelmir.Http;
using Skelmir.SDK.Internal;

namespace Skelmir.SDK.Controllers;

/// <summary>Tells whether a name is banned, by two tabs of a published spreadsheet. Until both are loaded it bans nothing.</summary>
public sealed class LanguageFilterController(
    ISkelmirHost host, SkelmirSDKSettings settings, AltHttpWebRequestFactory webRequests, WebRequestCoroutineRunner runner)
{
    public const string DefaultWordTab = "Forbidden", DefaultReplaceTab = "Replace";

    private const int MostReplacements = 100;
    private static readonly TimeSpan s_timeout = TimeSpan.FromSeconds(20);

    private string? m_sheetID, m_wordTab, m_replaceTab;
    private HashSet<string>? m_badWords;
    private List<(string From, string To)>? m_stringReplaces;
    private bool m_downloadingData;
    private Action<bool>? m_onRequestComplete;

    [MemberNotNullWhen(true, nameof(m_badWords))]
    public bool CanCheckWord => m_badWords is { Count: > 0 } && m_stringReplaces != null;

    public bool HasSource => !new[] { m_sheetID, m_wordTab, m_replaceTab }.Any(string.IsNullOrWhiteSpace);

    public void Initialize(Action<bool>? onInitComplete) => Initialize(settings.SheetId, DefaultWordTab, DefaultReplaceTab, onInitComplete);

    public void Initialize(string? sheetID, string? wordTab, string? replaceTab, Action<bool>? onInitComplete)
    {
        (m_sheetID, m_wordTab, m_replaceTab) = (sheetID, wordTab, replaceTab);
        UpdateList(onInitComplete);
    }

    /// <summary>Downloads both lists again, or joins the running download. A download outlives the scene that began it.</summary>
    /// <param name="onComplete">Called once, with true when both were loaded; without a source at once, with false.</param>
    public void UpdateList(Action<bool>? onComplete)
    {
        if (!HasSource)
        {
            LogError(nameof(UpdateList), "Attempted to Update List before calling Initialize.");
            onComplete?.Invoke(false);
            return;
        }
        m_onRequestComplete += onComplete;
        if (m_downloadingData)
            return;
        m_downloadingData = true;
        RequestTab(m_replaceTab, OnReplaceListRequestFinished);
    }

    public bool IsWordBanned(string word)
    {
        if (!CanCheckWord)
        {
            LogError(nameof(IsWordBanned), "Bad words list was not initialized properly. Call Initialize.");
            return false;
        }
        var cleaned = CleanWord(word);
        if (cleaned.Split(' ').Any(m_badWords.Contains))
            return true;
        var joined = cleaned.Replace(" ", "");
        return joined.Length == 0 || m_badWords.Contains(joined) || m_badWords.Contains(CleanWord(joined));
    }

    /// <summary>Lowers the word and applies the replacements until none fits. Empty when they feed each other without end.</summary>
    public string CleanWord(string word)
    {
        var text = word.ToLowerInvariant();
        int count = 0, countBeforePass;
        do
        {
            countBeforePass = count;
            foreach (var (from, to) in m_stringReplaces ?? [])
                while (text.Contains(from, StringComparison.Ordinal))
                {
                    text = text.Replace(from, to);
                    // A pair such as (a, aa) doubles the text each time and would fill the memory long before the count is reached
                    if (++count <= MostReplacements && text.Length <= word.Length * MostReplacements)
                        continue;
                    LogError(nameof(CleanWord),
                        $"Failed trying to clean word, too many iterations for word :{text}. Check the Replace tab on the spreadsheet!");
                    return "";
                }
        }
        while (count > countBeforePass);
        return text;
    }

    private void RequestTab(string? tab, Action<int?, string> onFinished)
    {
        var text = $"{settings.SheetEndPoint}/spreadsheets/d/{m_sheetID}/gviz/tq?tqx=out:csv&sheet={tab}";
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address))
        {
            onFinished(null, "");
            return;
        }
        var request = webRequests.Create(new Http.RequestData(address, HttpMethod.Get, [], s_timeout));
        runner.SendWebRequest(request, _ => onFinished(request.StatusCode, request.DownloadDataAsText), outlivesScene: true);
    }

    private void OnReplaceListRequestFinished(int? status, string text)
    {
        if (status != 200)
        {
            LogError(nameof(OnReplaceListRequestFinished), $"Error downloading replace list. Response:{status}\nData:{text}");
            Complete(false);
            return;
        }
        m_stringReplaces = WordSheet.ReadReplacements(text);
        RequestTab(m_wordTab, OnBadWordsRequestFinished);
    }

    private void OnBadWordsRequestFinished(int? status, string text)
    {
        if (status == 200)
            m_badWords = WordSheet.ReadWords(text);
        else
            LogError(nameof(OnBadWordsRequestFinished), $"Error downloading bad words. Response:{status}\nData:{text}");
        Complete(status == 200);
    }

    private void Complete(bool isLoaded)
    {
        // Cleared first: a callback may ask for the next download
        var waiting = m_onRequestComplete;
        (m_downloadingData, m_onRequestComplete) = (false, null);
        waiting?.Invoke(isLoaded);
    }

    private void LogError(string operation, string message) =>
        host.LogError($"[{nameof(LanguageFilterController)}].[{operation}] {message}");
}
