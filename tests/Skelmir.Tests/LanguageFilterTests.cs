/*
 * Checks the filter that decides whether a nickname is allowed. It downloads two lists, first the
 * replacements and then the banned words, and cleans a name with the former before it looks it up
 * in the latter. Loaded gives a test a device that has both lists, while Update starts or joins a
 * download and pumps until the answer comes.
 */
using System.Net;
using Skelmir.SDK;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public class LanguageFilterTests
{
    /// <summary>
    /// The rows cover odd entries: spaces and capitals around a replacement, an empty target, a row
    /// that replaces x with itself, a row with one column, and rows that never settle.
    /// </summary>
    private static readonly string s_replace = Csv("from,to", "4,a", " 3 ,E", "-,", "x,x", "alone", "ph,f", "q,qq", "y,z", "z,y");
    private static readonly string s_words = Csv("word", "beer", "fog", "", "Rain");

    /// <summary>
    /// "p h o g" loses its spaces and becomes "fog" through ph to f. "b33r4" becomes "beera", which
    /// isn't on the list, so a banned word must match whole. "Rain" passes because names are put in
    /// lower case and the list's entry isn't, and "word" is just the column's heading.
    /// </summary>
    [Theory]
    [InlineData("BEER", true)]
    [InlineData("b33r", true)]
    [InlineData("cold-beer", true)]
    [InlineData("cold\"beer", true)]
    [InlineData("b e\te r", true)]
    [InlineData("p h o g", true)]
    [InlineData("", true)]
    [InlineData(" - ", true)]
    [InlineData("b33r4", false)]
    [InlineData("Rain", false)]
    [InlineData("word", false)]
    [InlineData("Max  alone", false)]
    public void A_name_is_banned_by_its_words_however_they_are_disguised(string name, bool isBanned)
    {
        var device = Loaded();
        Assert.Equal(isBanned, device.Sdk.LanguageFilterController.IsWordBanned(name));
        Assert.Empty(device.Errors);
    }

    /// <summary>
    /// q to qq makes "quay" grow on every round, and y to z with z to y turns "yard" back and
    /// forth. The filter gives up, bans the name and logs one error.
    /// </summary>
    [Theory, InlineData("quay"), InlineData("yard")]
    public void Replacements_without_end_ban_the_name(string name)
    {
        var device = Loaded();
        Assert.True(device.Sdk.LanguageFilterController.IsWordBanned(name));
        Assert.Contains("too many iterations", Assert.Single(device.Errors));
    }

    [Fact]
    public void Callers_share_one_download_which_outlives_the_scene()
    {
        var handler = new StubHandler(s_replace, s_words);
        var device = new TestDevice(handler);
        var filter = device.Sdk.LanguageFilterController;
        List<bool> outcomes = [];

        filter.Initialize(outcomes.Add);
        device.LeaveScene();
        // Joins the download that Initialize began. Two requests in total, one for each list, show
        // that no second download was started.
        outcomes.Add(Update(device));

        Assert.Equal([true, true], outcomes);
        Assert.Equal("beera", filter.CleanWord("B33r4"));
        const string sheet = "http://content.localhost/spreadsheets/d/words/gviz/tq?tqx=out:csv&sheet=";
        Assert.Equal([sheet + "Replace", sheet + "Forbidden"], handler.Received.Select(request => request.RequestUri!.AbsoluteUri));
        // The lists are fetched without the header that names the device.
        Assert.False(handler.Received[0].Headers.Contains("X-Device-Id"));
    }

    [Fact]
    public void A_failed_download_keeps_the_old_lists_and_the_next_one_replaces_them()
    {
        // After the two lists of the first load, the first update breaks at once, the second gets
        // its replacements but a 404 for the words, and the third gets both.
        var device = Loaded(new HttpRequestException("No route"), s_replace, HttpStatusCode.NotFound, s_replace, Csv("word", "mist"));
        var filter = device.Sdk.LanguageFilterController;

        // Tuple items run from left to right, so both updates have failed before "fog" is looked
        // up in the old list.
        Assert.Equal((false, false, true), (Update(device), Update(device), filter.IsWordBanned("fog")));
        Assert.Contains("Error downloading bad words. Response:404", device.Errors[1]);
        Assert.Equal((true, false, true), (Update(device), filter.IsWordBanned("fog"), filter.IsWordBanned("mist")));
    }

    [Fact]
    public void Without_a_source_the_answer_comes_at_once_and_nothing_is_banned()
    {
        var filter = new TestDevice(new StubHandler("")).Sdk.LanguageFilterController;
        bool? outcome = null;

        filter.UpdateList(isLoaded => outcome = isLoaded);

        // Nothing was pumped, so the answer must have come within UpdateList; an outcome that is
        // still null would fail here too.
        Assert.False(outcome);
        Assert.False(filter.IsWordBanned("beer"));
    }

    [Fact]
    public void Only_an_allowed_nickname_is_sent_and_as_it_was_typed()
    {
        var sdk = Loaded().Sdk;

        Assert.False(sdk.UpdateNickname("B33r", null, null));
        Assert.True(sdk.UpdateNickname("Od3tte", null, null));

        // The refused name sent nothing, and the allowed one goes out as typed and not in its
        // cleaned form.
        Assert.Equal("""{"m_nickname":"Od3tte"}""", Assert.Single(sdk.Http.GetRequestHistory()).Body);
    }

    private static TestDevice Loaded(params object[] laterAnswers)
    {
        var device = new TestDevice(new StubHandler([s_replace, s_words, .. laterAnswers]));
        device.Sdk.LanguageFilterController.Initialize(null);
        // Initialize has already begun the download and Update joins it, so exactly the first two
        // answers are used and the later ones are left for the test.
        Assert.True(Update(device));
        return device;
    }

    private static bool Update(TestDevice device)
    {
        bool? outcome = null;
        device.Sdk.LanguageFilterController.UpdateList(isLoaded => outcome = isLoaded);
        // Ten frames are the limit, so a lost callback fails the test instead of hanging it.
        for (var frame = 0; frame < 10 && outcome == null; frame++)
            device.Pump();
        return Assert.NotNull(outcome);
    }

    /// <summary>
    /// Puts quotes around each field: the row 4,a becomes "4","a". A field can't contain a comma
    /// itself.
    /// </summary>
    private static string Csv(params string[] rows) => string.Join('\n', rows.Select(row => $"\"{row.Replace(",", "\",\"")}\""));
}
