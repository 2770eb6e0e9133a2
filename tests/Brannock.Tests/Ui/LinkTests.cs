/*
 * Checks which addresses a link button and a link in a text hand on to be opened. The device gets
 * _opened.Add as its opener, so an accepted address ends up in a list and no browser starts. The
 * constructor builds the device before the stage, whose services refer to it, and Dispose goes the
 * other way round.
 */
using Autofac;
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class LinkTests : IDisposable
{
    private const string LAYOUT = """
        <Group>
          <Button name="Page" class="UIUrlOpenButton" size="300,100"/>
          <Label name="Text" class="TextHyperlink" pos="0,300" size="600,100"/>
        </Group>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-links-").FullName;
    private readonly List<Uri> _opened = [];
    private readonly Device _device;
    private readonly UiStage _stage;

    public LinkTests()
    {
        _device = new Device(_folder, open: _opened.Add);
        _stage = new UiStage(builder =>
        {
            // Registered as owned from outside, so the container leaves the disposal to Dispose
            // below.
            builder.RegisterInstance(_device).ExternallyOwned();
            builder.RegisterInstance(Loop.Current).ExternallyOwned();
            builder.RegisterInstance<IPreferences>(_device.Preferences).ExternallyOwned();
            builder.RegisterInstance(new Sounds());
            builder.RegisterType<AudioManager>();
        });
    }

    public void Dispose()
    {
        _stage.Dispose();
        _device.Dispose();
        // Comes last, since the device was given this folder to work in.
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The number counts both taps: 2 when the button and the text each open the address, 0 when
    /// both refuse it.
    /// </summary>
    [Theory]
    [InlineData("https://brannock.example/rain", 2)]
    [InlineData("mailto:snails@brannock.example", 2)]
    [InlineData("file:///etc/hosts", 0)]
    [InlineData("javascript:alert(1)", 0)]
    [InlineData("rain.html", 0)]
    [InlineData("", 0)]
    public void Texts_and_buttons_open_pages_and_letters_only(string address, int expected)
    {
        _stage.Root.AddChild(new Layouts(_ => LAYOUT, static _ => null).Create("Links"));
        _stage.Host.Find("Page").Need<UIUrlOpenButton>().SetUrl(address);
        _stage.Host.Find("Text").Need<Label>().Text = $"<link={address}>Look here</link>";
        _stage.Host.Tap("Page");
        _stage.Host.Tap("Text");
        Assert.Equal(expected, _opened.Count);
    }
}
