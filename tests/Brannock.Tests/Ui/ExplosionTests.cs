/*
 * Checks the icons that fly to the currency counters and the short floating messages, in a town
 * opened through GalleryHouse. Explosions are started through UIExplosionService, messages through
 * their factory or the queue of FloatingTextService. InTheAir and Shown then read the scene
 * itself, so the tests see what is on the screen and not what a service reports. Each test also
 * fails on any logged error, because Dispose checks the list after closing the town.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Ui;
using Tivra;
using Vector2 = System.Numerics.Vector2;

namespace Brannock.Tests.Ui;

public sealed class ExplosionTests : IDisposable
{
    private readonly GalleryHouse _town = new("Coins");

    public void Dispose()
    {
        _town.Dispose();
        Assert.Empty(_town.Errors);
    }

    private UIExplosionService Service => _town.Get<UIExplosionService>();

    /// <summary>
    /// Icons that have landed may stay as inactive children, so only active ones count as flying.
    /// </summary>
    private int InTheAir => _town.Host.Find("Explosions").Children.Count(static c => c.ActiveSelf);

    /// <summary>
    /// The amount is cut to whole icons and held between 1 and 10: 0.4 still gives one, 3.7 gives
    /// three and a million gives ten. Zero and NaN give none.
    /// </summary>
    [Theory]
    [InlineData(0.4, 1)]
    [InlineData(3.7, 3)]
    [InlineData(1e6, 10)]
    [InlineData(0, 0)]
    [InlineData(double.NaN, 0)]
    public void An_amount_flies_as_up_to_ten_icons(double amount, int icons)
    {
        Service.DoCurrencyExplosion("hard_currency", Vector2.Zero, amount, fromWorldPosition: false);
        Assert.Equal(icons, InTheAir);
        _town.Host.Run(1.2f);
        Assert.Equal(0, InTheAir);
    }

    [Fact]
    public void Ten_icons_land_together_and_their_target_jumps_once()
    {
        var (elements, ends, start) = (new List<double>(), new List<double>(), _town.Host.Loop.Time.Now);
        // The first callback is for the end of the whole flight, the second for each icon that
        // lands.
        Service.DoCurrencyExplosion("idle_currency", Vector2.Zero, 10, fromWorldPosition: false,
            () => ends.Add(_town.Host.Loop.Time.Now - start), () => elements.Add(_town.Host.Loop.Time.Now - start));
        _town.Host.Run(2);
        Assert.Equal((10, 1), (elements.Count, ends.Count));
        // Nine icons report at about 1.15 seconds. The tenth reports together with the end, about
        // 0.2 seconds later, and the end comes only once.
        Assert.All(elements.Take(9), static t => Assert.Equal(1.15, t, 0.04));
        Assert.Equal(elements[9], ends[0]);
        Assert.Equal(1.35, ends[0], 0.05);
    }

    /// <summary>Whatever has no place of its own flies to the middle, never to a chance element.</summary>
    [Theory]
    [InlineData("idle_currency", "HomeIdleCurrencyIcon")]
    [InlineData("hard_currency", "HomeHardCurrencyIcon")]
    [InlineData("character_card_splash", "charactersTab")]
    [InlineData("generator_card_kettle_cart", "generatorsTab")]
    [InlineData("ascension_currency", "ScreenMiddle")]
    public void Each_currency_has_its_target(string currencyId, string target) =>
        Assert.Equal(target, Service.GetExplosionStrategy(new CurrencyData(currencyId, null)).GetExplosionTarget()!.Name);

    [Fact]
    public void Icons_that_land_in_the_middle_make_no_story_or_lesson_jump()
    {
        var (plane, hasLanded) = (_town.Get<GameRoots>().Effects, false);
        Service.DoCurrencyExplosion("ascension_currency", Vector2.Zero, 1, fromWorldPosition: false, () => hasLanded = true);
        // Stops at the landing or as soon as the plane changes its scale. If the plane jumps
        // first, hasLanded is still false and the test fails.
        _town.Host.RunUntil(() => hasLanded || plane.Scale != Vector2.One);
        Assert.True(hasLanded);
    }

    [Fact]
    public void A_counter_waits_for_the_first_icon_but_not_for_ever()
    {
        var counter = _town.Host.Find("HomeSoftCurrency").Need<UICurrency>();
        _town.Currencies.AddCurrencyAmount("soft_currency", 10.7);
        // The offset holds the new amount back, and no icon ever comes to release it. The counter
        // shows 50 at 4.5 seconds and must have dropped the offset by 6, when it shows 60.
        counter.AddOffset(Guid.NewGuid(), -10);
        _town.Host.Run(4.5f);
        Assert.Equal("50", _town.Counter("HomeSoftCurrency"));
        _town.Host.Run(1.5f);
        Assert.Equal("60", _town.Counter("HomeSoftCurrency"));
    }

    [Fact]
    public void A_message_gives_way_to_the_next_to_a_screen_and_to_a_celebration_but_its_amount_still_flies()
    {
        var messages = _town.Get<FloatingText.Factory>();
        messages.Create(new("first"));
        messages.Create(new("soft_currency", 3, isToExplode: true));
        messages.Create(new("last"));
        _town.Host.Run(0.2f);
        // The amount of 3 flies as three icons although another message came right after it.
        Assert.Equal((2, 3), (Shown().Count, InTheAir));

        messages.Create(new("alone"));
        // No time passes before this look, so a new message clears the older ones at once.
        Assert.Equal("alone", Assert.Single(Shown()));
        var screen = _town.Get<ScreenManager>().GetScreen<ProcessingScreen>();
        screen.Show(new());
        Assert.Empty(Shown());
        // Created while the screen is up, so it is not cleared by the screen and must also outlast
        // its hiding.
        messages.Create(new("above it"));
        screen.HideImmediate();
        Assert.Equal("above it", Assert.Single(Shown()));
        _town.Get<Spotlight>().Play(new[] { Wait.Seconds(1) }.GetEnumerator(), static () => { });
        Assert.Empty(Shown());
    }

    [Fact]
    public void Queued_messages_come_one_after_the_other()
    {
        var service = _town.Get<FloatingTextService>();
        for (var i = 0; i < 3; i++) service.DoFloatingFeedback(new($"{i}"), 0.5f);
        var seen = new List<string>();
        // The looks fall at 0.4, 1.0, 3.82, 6.64 and 9.46 seconds: before the delay of 0.5 is over
        // nothing shows, then one message at a time, and in the end none.
        foreach (var seconds in (float[])[0.4f, 0.6f, 2.82f, 2.82f, 2.82f])
        {
            _town.Host.Run(seconds);
            seen.Add(string.Concat(Shown()));
        }
        Assert.Equal(["", "0", "1", "2", ""], seen);
    }

    /// <summary>
    /// Reads the texts from the scene anew on each call, in the order of the nodes.
    /// </summary>
    private List<string> Shown() =>
        [.. _town.Host.Find("Effects").GetAllInChildren<FloatingText>().Select(static t => t.Node.Need<Label>("DescriptionText").Text)];
}
