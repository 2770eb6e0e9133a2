/*
 * Follows a LoadingButton through its waiting in a running game. The constructor hangs a green
 * button into the current scene, Complete counts the callbacks, and IsWaiting reads the state from
 * what is shown. Time passes only when a test runs the house.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class LoadingButtonTests : IDisposable
{
    private readonly GameHouse _house = new();
    private readonly LoadingButton _button;
    private int _completed;

    public LoadingButtonTests()
    {
        _house.Start();
        var button = _house.Get<IResources>().CreateLayout("ui/GreenButton");
        // Added before the component, so the price is already there when LoadingButton is
        // attached.
        button.AddChild("Price");
        _button = button.Add<LoadingButton>();
        _house.Game.Loop.Scenes.Current!.AddInterface().AddChild(button);
    }

    /// <summary>
    /// All three signs must agree, so false means that at least one of them is missing.
    /// </summary>
    private bool IsWaiting => _house.Shows("LoadingWheel") && !_house.Shows("Price") && !_button.Button.Interactable;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void It_can_be_reset_before_it_was_ever_shown()
    {
        // The parent is inactive, so the button is reset before it has ever been active.
        var hidden = _button.Node.Parent!.AddChild(new Node { ActiveSelf = false });
        var button = hidden.AddChild(_house.Get<IResources>().CreateLayout("ui/GreenButton")).Add<LoadingButton>();
        button.ResetTweenerCoroutiner();
        hidden.SetActive(true);
        Assert.Equal("Sprites/UI/Buttons/button_green", button.Node.Need<Picture>().Sprite?.Name);
    }

    [Fact]
    public void It_completes_once_when_the_time_is_over()
    {
        _button.TryWaitingAnimation(() => false, 5, Complete);
        _house.Run(4.5f);
        Assert.True(IsWaiting);
        Assert.Equal(0, _completed);
        // Far beyond the five seconds, so a callback that came a second time would be counted.
        _house.Run(10);
        Assert.Equal((1, false), (_completed, IsWaiting));
    }

    [Fact]
    public void A_second_wait_is_refused_but_sets_the_time()
    {
        var refused = 0;
        _button.TryWaitingAnimation(() => false, 0, Complete);
        // The second call is refused although its condition is already true, yet its 3 seconds
        // replace the 0 of the first. After 4.5 seconds the one running wait has completed once.
        _button.TryWaitingAnimation(() => true, 3, Complete, () => refused++);
        _house.Run(4.5f);
        Assert.Equal((1, 1), (refused, _completed));
    }

    [Fact]
    public void Who_gives_up_is_not_called_back()
    {
        _button.TryWaitingAnimation(() => false, 3, Complete);
        _house.Run(1);
        _button.ResetTweenerCoroutiner();
        _house.Run(10);
        Assert.Equal((0, false), (_completed, IsWaiting));
        // With a condition that already holds, the callback comes within the call, before any
        // frame. It also shows that the reset button takes a new wait.
        _button.TryWaitingAnimation(() => true, 3, Complete);
        Assert.Equal((1, false), (_completed, IsWaiting));
    }

    private void Complete() => _completed++;
}
