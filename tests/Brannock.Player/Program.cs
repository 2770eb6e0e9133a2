using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Player;
using Tivra;

// Plays the whole game without a window and in real time, for the test that kills it. Ten times a second a Button wanders
// from one purse into the other: both purses together always hold the same. With "ascend" it ends a chapter instead.
const string FROM = "hard_currency", TO = "soft_currency";
const double TOTAL = 1_000_000;

var ascends = args is [_, "ascend"];
var game = new GameProgram(new() { DataFolder = args[0], IsHeadless = true, IsQuiet = ascends });
game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
using var host = new HeadlessHost(game.Loop);
game.Start();
var next = 0.0;
foreach (var now in host.PlayInRealTime())
{
    if (game.Loop.Scenes.CurrentName != SceneNames.GAME) continue;
    if (ascends)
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
