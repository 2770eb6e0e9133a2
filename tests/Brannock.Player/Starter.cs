/*
 * Brings a headless game up to its town in real time and reports over the console: a line goes
 * out, then a line is awaited before it goes on. The outer loop builds a new game and host after a
 * failure, and the inner one runs frames until the loading screen has gone from the game scene.
 */
using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Startup;
using Brannock.Ui;
using Tivra;

namespace Brannock.Player;

/// <summary>
/// Starts the game up to its town. Each box and each popup is told, and asked for another try as soon as a line comes in.
/// </summary>
internal static class Starter
{
    /// <summary>
    /// Counted in the host's own time, so a new try starts again from zero.
    /// </summary>
    private static readonly TimeSpan s_longest = TimeSpan.FromMinutes(5);

    public static void Play(string folder)
    {
        Log.Sink = static (level, text) =>
        {
            if (level != LogLevel.Info) Console.WriteLine($"{level}: {text}");
        };
        while (true)
        {
            try
            {
                var game = new GameProgram(new() { DataFolder = folder, IsHeadless = true, IsQuiet = true });
                game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
                using var host = new HeadlessHost(game.Loop);
                game.Start();
                Play(game, host);
                return;
            }
            catch (Exception e) when (e is not TimeoutException)
            {
                // Line breaks are flattened so that one failure stays one line for the reader. The
                // host is already disposed here, as its using lies inside the try.
                Console.WriteLine($"box {e.Message.ReplaceLineEndings(" ")}");
                Console.ReadLine();
            }
        }
    }

    private static void Play(GameProgram game, HeadlessHost host)
    {
        var next = 0.0;
        foreach (var now in host.PlayInRealTime())
        {
            // The catch above lets this type through, so a start that hangs ends the player
            // instead of being tried again.
            if (now > s_longest.TotalSeconds) throw new TimeoutException($"Still in {game.Loop.Scenes.CurrentName}");
            if (now >= next && game.Loop.Scenes.FindActive("LoadingPopup//ConfirmButton") is { } button)
            {
                Console.WriteLine($"popup {game.Loop.Scenes.FindActive("TitleText")?.Need<Label>().Text}");
                Console.ReadLine();
                host.Tap(button);
                // Until the tap has reached it
                next = now + 1;
            }
            if (game.Loop.Scenes.CurrentName != SceneNames.GAME || game.Loop.Services.Resolve<LoadingScreen>().Node.ActiveSelf) continue;
            var purses = game.Loop.Services.Resolve<ICurrencyManager>();
            Console.WriteLine($"town {purses.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID)}");
            // An empty line or the end of the input gives nothing. Text that is no whole number
            // throws and comes back as a box.
            if (Console.ReadLine() is { Length: > 0 } gift) purses.AddCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, int.Parse(gift, null));
            return;
        }
    }
}
