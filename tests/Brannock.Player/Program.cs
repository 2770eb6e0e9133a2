using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Tivra;

// Plays the whole game without a window and in real time, for the test that kills it. Ten times a second a Button wanders
// from one purse into the other: both purses together always hold the same.
const string FROM = "hard_currency", TO = "soft_currency";
const double TOTAL = 1_000_000;

var game = new GameProgram(new() { DataFolder = args[0], IsHeadless = true });
game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
using var host = new HeadlessHost(game.Loop);
game.Start();
var next = 0.0;
foreach (var now in host.PlayInRealTime())
{
    if (game.Loop.Scenes.CurrentName != SceneNames.GAME) continue;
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
