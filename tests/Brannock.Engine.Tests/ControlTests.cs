/*
 * Checks buttons, text inputs, fitted labels and drop-downs through the input a player would give.
 * Show builds a stage from a piece of layout text, and the tests then tap nodes by name, type and
 * press keys on its host. Most of them end by comparing what the listeners noted or what the
 * control now holds, so the order of the taps and keys matters.
 */
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine.Tests;

public sealed class ControlTests
{
    /// <summary>
    /// The layout lookup answers any path with the same text, so the name "page" has no meaning of
    /// its own.
    /// </summary>
    private static Stage Show(string layout) => new(root => root.AddChild(new Layouts(_ => layout, _ => null).Create("page")));

    [Fact]
    public void A_button_answers_by_its_state()
    {
        using var stage = Show("""<Screen alpha="1"><Button name="Buy" color="#FFFFFF"><Slider interactable="false" color="#000000"/></Button></Screen>""");
        var trace = new List<string>();
        var button = stage.Host.Find("Buy").Need<Button>();
        // Kept in a variable because RemoveListener needs the same delegate that was added; a
        // second lambda with the same body is not certain to equal it.
        var first = () => trace.Add("first");
        button.AddListener(first);
        button.AddListener(() => trace.Add("second"));
        button.RemoveListener(first);
        button.DisabledAction = () => trace.Add("too dear");

        stage.Host.Tap("Buy");
        button.Interactable = false;
        stage.Host.Tap("Buy");
        button.Interactable = true;
        stage.Host.Find("Screen").Need<CanvasGroup>().Interactable = false;
        // The button's own Interactable is true again here, yet the CanvasGroup above it disables
        // it, state and tint included. The tap that follows therefore runs DisabledAction, just as
        // the button's own switch made it do.
        Assert.Equal((ControlState.Disabled, button.DisabledColor), (button.State, button.Target!.Tint));
        stage.Host.Tap("Buy");
        stage.Host.Find("Screen").Need<CanvasGroup>().Interactable = true;
        // SetListener replaces what was there: the last tap adds "only" and no further "second".
        button.SetListener(() => trace.Add("only"));
        stage.Host.Tap("Buy");
        Assert.Equal(["second", "too dear", "too dear", "only"], trace);
    }

    [Fact]
    public void A_text_input_types_refuses_and_gives_the_keyboard_back()
    {
        using var stage = Show("""
            <Screen>
              <TextInput name="Name" size="600,90" mostCharacters="6"><Label name="Text" font="body"/><Label name="Placeholder"/></TextInput>
              <Button name="Elsewhere" anchor="top"/>
            </Screen>
            """);
        var input = stage.Host.Find("Name").Need<TextInput>();
        // The validator may change a character, as here to upper case, or refuse it by returning
        // '\0'.
        input.Validator = (_, _, c) => char.IsLetter(c) ? char.ToUpperInvariant(c) : '\0';
        stage.Host.Type("lost");
        stage.Host.Tap("Name");
        stage.Host.Type("a1 <b>cdefgh");
        stage.Host.Press(Keys.Back);
        stage.Host.Press(Keys.Home);
        stage.Host.Type("x");
        // Typing before the tap has no effect. Of "a1 <b>cdefgh" the validator lets eight letters
        // through and mostCharacters keeps six, ABCDEF; Back removes the F, Home moves the caret
        // to the front, and x goes in there as X.
        Assert.Equal("XABCDE"[..6], input.Text);
        stage.Host.Tap("Elsewhere");
        stage.Host.Press(Keys.Back);
        Assert.Equal(("XABCDE", false), (input.Text, input.IsFocused));
    }

    [Theory]
    [InlineData("1")]
    [InlineData("1,200")]
    public void A_fitted_label_has_room_for_its_outline_and_keeps_its_largest_size(string price)
    {
        using var stage = Show($"""<Screen><Label name="Price" class="FitText" text="{price}" font="title" auto="20,60"/></Screen>""");
        stage.Host.Run(0.1f);
        // 60 is the upper end of auto="20,60": room taken for the outline must not make the label
        // shrink.
        Assert.Equal(60, stage.Host.Find("Price").Need<Label>().Layout.Spec.Size);
    }

    [Fact]
    public void Back_goes_to_one_receiver()
    {
        using var stage = Show("""
            <Screen>
              <DropDown name="Order" size="400,80" placeholder="Any">
                <Label name="Caption"/>
                <Stack name="List" dir="column" pos="0,-200" size="400,300"><Button name="Item" size="400,80"><Label name="Text"/></Button></Stack>
              </DropDown>
            </Screen>
            """);
        var screen = new Receiver();
        stage.Host.Loop.Use<Focus>().AddBackReceiver(screen);
        var order = stage.Host.Find("Order").Need<DropDown>();
        order.SetOptions(["By rarity", "By name"]);
        Assert.Equal(("Any", DropDown.NoSelection), (stage.Host.Find("Caption").Need<Label>().Text, order.Value));

        stage.Host.Tap("Order");
        stage.Host.Press(Keys.Escape);
        // The open list takes the first Escape and closes, so the screen's receiver hears nothing
        // until the second one.
        Assert.Equal((false, 0), (order.IsOpen, screen.Times));
        stage.Host.Press(Keys.Escape);
        Assert.Equal(1, screen.Times);

        stage.Host.Tap("Order");
        // Item is the pattern for the entries; Item2 is the second of them and gives Value 1, as
        // values count from zero.
        stage.Host.Tap("Item2");
        Assert.Equal((1, "By name", false), (order.Value, stage.Host.Find("Caption").Need<Label>().Text, order.IsOpen));
    }

    private sealed class Receiver : IBackReceiver
    {
        public int Times { get; private set; }

        public bool TakeBack()
        {
            // Counting the calls shows that a single key press reaches one receiver only.
            Times++;
            return true;
        }
    }
}
