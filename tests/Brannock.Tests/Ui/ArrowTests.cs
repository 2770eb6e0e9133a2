/*
 * Checks that an arrow appears when something worth a visit lies above or below the window, and
 * that tapping it takes the camera there. Each case starts its own game in stage_006. Go taps an
 * arrow and waits for the camera, then IsInSight or the camera's height tells where it arrived.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.World;

namespace Brannock.Tests.Ui;

public sealed class ArrowTests : IDisposable
{
    private const string UP = "NotificationArrowUp", DOWN = "NotificationArrowDown";

    private readonly GameHouse _house = new GameHouse { Stage = "stage_006", IsQuiet = true }.Start();

    public void Dispose() => _house.Dispose();

    private TamselCamera Camera => _house.Get<TamselCamera>();

    [Fact]
    public void A_business_that_can_be_bought_above_and_a_full_well_below_bring_arrows_that_lead_there()
    {
        var (panels, currencies) = (_house.Get<GeneratorPanelManager>(), _house.Get<CurrencyService>());
        var well = panels.CollectorPanels["collector_wishing_well"];
        _house.Run(1.5f);
        Assert.False(_house.Shows(UP) || _house.Shows(DOWN));

        currencies.IdleCurrency!.Add(1e30);
        _house.Run(0.1f);
        // One tap may not reach the top, so it goes on until the arrow is gone; the range check
        // allows five taps and fails on a sixth instead of looping for ever.
        for (var taps = 0; _house.Shows(UP); taps++)
        {
            Assert.InRange(taps, 0, 4);
            Go(UP);
        }
        Assert.True(IsInSight(panels.UIGeneratorPanels.Values.MaxBy(static p => p.Node.WorldPosition.Y)!.BuyMultiColorButton.Node));

        // With the idle currency at zero the purchase above is no longer affordable. The well is
        // bought next and has nothing to offer until the server time moves on by 61.
        currencies.IdleCurrency.Set(0);
        currencies.SoftCurrency!.Add(100);
        well.CollectorEntity.Buy();
        _house.Run(0.1f);
        Assert.False(_house.Shows(DOWN));
        _house.Get<ServerTime>().AddDebugTime(61);
        _house.Run(1);
        Go(DOWN);
        Assert.True(IsInSight(well.CollectButton.Node));
        Assert.False(_house.Shows(DOWN));
    }

    /// <summary>Two things above the window in the order of their registration, and the height of the one that the arrow leads to.</summary>
    [Theory]
    [InlineData(0, 24, 2, 27, 27), InlineData(2, 27, 0, 24, 24), InlineData(2, 24, 0, 27, 24)]
    public void The_arrow_takes_what_is_more_urgent_or_nearer_than_the_choice_so_far(int first, float y1, int second, float y2, float chosen)
    {
        _house.Run(1.5f);
        // The order of adding matters: priority 2 at 27 replaces priority 0 at 24 as more urgent,
        // but when it comes first, priority 0 at 24 replaces it as nearer.
        foreach (var (priority, y) in ((int, float)[])[(first, y1), (second, y2)])
            _house.Get<GameRoots>().World.AddChild(new Node { Position = new(0, y) }).Add(new NotifierEntityData { Priority = priority });
        _house.Run(0.1f);
        Go(UP);
        Assert.Equal(chosen, Camera.Height, tolerance: 0.01);
    }

    private void Go(string arrow)
    {
        _house.Host.Tap(arrow);
        _house.Run(1.5f);
    }

    /// <summary>
    /// The bounds leave a margin at both edges, so a node at 0.05 or 0.9 of the view does not count
    /// as seen.
    /// </summary>
    private bool IsInSight(Node node) => Camera.MainCamera.WorldToView(node.WorldPosition).Y is > 0.08f and < 0.83f;
}
