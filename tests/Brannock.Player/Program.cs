using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Player;
using Brannock.Startup;
using Tivra;

// Plays the whole game without a window and in real time, for the test that kills it. Ten times a second a Button wanders
// from one purse into the other: both purses together always hold the same. With "ascend" it ends a chapter instead, with
// "spend" it goes shopping and claims goals, with "sail" it travels to the regatta and back and collects its prizes. With
// "start" it only goes to the town.
const string FROM = "hard_currency", TO = "soft_currency";
const double TOTAL = 1_000_000;

var mode = args.ElementAtOrDefault(1);
if (mode == "start")
{
    Starter.Play(args[0]);
    return 0;
}
var errands = mode is "spend" or "sail";
var game = new GameProgram(new() { DataFolder = args[0], IsHeadless = true, IsQuiet = mode is not null, Stage = errands ? "stage_004" : null });
game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
using var host = new HeadlessHost(game.Loop);
game.Start();
var (next, errand) = (0.0, errands ? new Errands(game, mode!) : null);
foreach (var now in host.PlayInRealTime())
{
    if (game.Loop.Scenes.CurrentName != SceneNames.GAME) continue;
    if (errand is not null)
    {
        errand.Advance(now);
        continue;
    }
    if (mode == "ascend")
    {
        if (next == 0) new Ascender(game.Loop.Services).Begin();
        next = now;
        continue;
    }
    var purses = game.Loop.Services.Resolve<ICurrencyManager>();
    if (next == 0)
    {
        if (purses.GetCurrencyAmount(FROM) + purses.GetCurrencyAmount(TO) < TOTAL) purses.SetCurrencyAmount(FROM, TOTAL - purses.GetCurrencyAmount(TO));
        Console.WriteLine($"start {purses.GetCurrencyAmount(TO)} {purses.GetCurrencyAmount(FROM)}");
        next = now;
    }
    if (now < next) continue;
    next = now + 0.1;
    purses.RemoveCurrencyAmount(FROM, 1);
    purses.AddCurrencyAmount(TO, 1);
    Console.WriteLine(purses.GetCurrencyAmount(TO));
}
return 0;
