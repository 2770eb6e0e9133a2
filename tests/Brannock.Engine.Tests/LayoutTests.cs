/*
 * Checks how layout text becomes a tree of nodes and how components get their fields from it. Make
 * registers this assembly's components, so that class="SampleScreen" can be found, and creates the
 * layout "main" from texts in memory. The sample components at the end declare the fields to be
 * filled. The first test follows one large layout through snippets, binding and cloning, and the
 * second checks the messages for faulty ones.
 */
using System.Numerics;

namespace Brannock.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly Loop _loop = new();

    public void Dispose() => _loop.Dispose();

    private static Node Make(string main, params (string Path, string Text)[] snippets)
    {
        ComponentTypes.Register(typeof(LayoutTests).Assembly);
        // For an unknown path FirstOrDefault gives an empty pair whose Text is null, and that is
        // what leads to the "no snippet" error.
        return new Layouts(path => path == "main" ? main : snippets.FirstOrDefault(s => s.Path == path).Text, _ => null).Create("main");
    }

    [Fact]
    public void Fields_take_the_elements_of_their_name_in_their_own_part_of_the_tree()
    {
        var root = Make("""
            <Screen class="SampleScreen" order="10" allowHide="false" title="Hello">
              <Group name="Rows">
                <Group class="SampleRow"><Label name="TitleText" text="one"/></Group>
                <Group class="SampleRow"><Label name="TitleText" text="two"/></Group>
              </Group>
              <Use src="Popup" size="900,700">
                <Label name="TitleText" text="{0} left" font="title" auto="20,64" textSize="50"/>
                <Use src="OkButton" name="ConfirmButton" text="Yes" anchor="bottom" pos="0,40"/>
              </Use>
            </Screen>
            """,
            ("Popup", """<Picture color="#102030"><Group name="Inside" anchor="fill" margin="10,20,30,40" slot="true"/><Group name="Top"/></Picture>"""),
            ("OkButton", """<Button size="{width:300},90"><Label if="{text}" name="{name}Text" text="{text}"/><Label if="{more}" name="MoreText"/></Button>"""));

        var screen = root.Need<SampleScreen>();
        // A number in braces is no parameter of a snippet, so {0} is left standing for the code
        // that formats the text later.
        Assert.Equal("{0} left", screen.TitleText.Text);
        Assert.Equal((20, 64, 50, "title"), (screen.TitleText.SmallestSize, screen.TitleText.LargestSize, screen.TitleText.Size, screen.TitleText.Style));
        // Three labels are called TitleText. Those inside a SampleRow belong to that row, so the
        // screen finds exactly one for itself.
        Assert.Equal(["one", "two"], screen.Rows.Select(r => r.TitleText.Text));
        // The snippet names its label {name}Text, which with name="ConfirmButton" becomes
        // ConfirmButtonText and so fits m_confirmButtonText.
        Assert.Equal(("Yes", "Hello", false), (screen.ConfirmText.Text, screen.Title, screen.AllowHide));
        Assert.Null(screen.Missing);
        Assert.Equal(10, screen.Canvas.Order);
        // Use gives no width, so {width:300} falls back to 300.
        Assert.Equal(new Vector2(300, 90), screen.ConfirmText.Node.Parent!.Rect!.Size);
        // The margins read left, top, right, bottom: 900 - 10 - 30 = 860 and 700 - 20 - 40 = 640.
        Assert.Equal(new Vector2(860, 640), root.Find("Inside")!.Rect!.Size);
        // Children of a Use go into the snippet's element with slot="true", not directly under its
        // root.
        Assert.Equal("Inside", root.Find("ConfirmButton")!.Parent!.Name);
        Assert.Null(root.Find("MoreText"));

        var clone = root.Clone().Need<SampleScreen>();
        // A clone's fields must point into its own tree; otherwise a change to the copy would show
        // on the first screen.
        Assert.NotSame(screen.TitleText, clone.TitleText);
        Assert.True(clone.TitleText.Node.IsBelow(clone.Node));
        Assert.Equal(["one", "two"], clone.Rows.Select(r => r.TitleText.Text));
        Assert.Equal(("{0} left", "Hello", false), (clone.TitleText.Text, clone.Title, clone.AllowHide));
    }

    [Theory]
    [InlineData("main(2)", "TitleText", "<Screen>\n<Group class='SampleRow'/></Screen>")]
    [InlineData("main(3)", "2 elements", "<Screen class='SampleRow'>\n<Label name='TitleText'/>\n<Label name='TitleText'/></Screen>")]
    [InlineData("main(2)", "as Label", "<Screen class='SampleRow'>\n<Picture name='TitleText'/></Screen>")]
    [InlineData("main(2)", "Pictur", "<Screen>\n<Pictur/></Screen>")]
    [InlineData("main(1)", "colour", "<Picture color='red'/>")]
    [InlineData("main(2)", "colr", "<Screen>\n<Picture colr='#000000'/></Screen>")]
    [InlineData("main(2)", "no snippet", "<Screen>\n<Use src='gone'/></Screen>")]
    [InlineData("main(2)", "uses itself", "<Screen>\n<Use src='main'/></Screen>")]
    [InlineData("main(2)", "", "<Screen>\n<Group></Screen>")]
    public void An_error_names_file_line_and_cause(string place, string cause, string text)
    {
        var error = Assert.Throws<LayoutException>(() => Make(text));
        Assert.StartsWith(place, error.Message, StringComparison.Ordinal);
        Assert.Contains(cause, error.Message, StringComparison.Ordinal);
    }
}

public sealed class SampleScreen : Component
{
    private Label m_titleText = null!;
    private Label m_confirmButtonText = null!;
    /// <summary>
    /// Nullable, and so optional: with no element of that name it stays null, where a missing label
    /// for a field like m_titleText is an error.
    /// </summary>
    private Label? m_missing = null;
    private Canvas m_canvas = null!;
    private List<SampleRow> m_rows = null!;
    /// <summary>
    /// An attribute can fill a private field too: allowHide="false" replaces this default.
    /// </summary>
    private bool m_allowHide = true;

    public string Title { get; set; } = "";
    public Label TitleText => m_titleText;
    public Label ConfirmText => m_confirmButtonText;
    public Canvas Canvas => m_canvas;
    public Label? Missing => m_missing;
    public List<SampleRow> Rows => m_rows;
    public bool AllowHide => m_allowHide;
}

public sealed class SampleRow : Component
{
    private Label m_titleText = null!;

    public Label TitleText => m_titleText;
}
