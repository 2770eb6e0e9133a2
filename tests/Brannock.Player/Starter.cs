using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Ui;
using Tivra;

namespace Brannock.Player;

/// <summary>Starts the game up to its town. Each popup is told, and its button tapped as soon as a line comes in.</summary>
internal static class Starter
{
    private static readonly TimeSpan s_longest = TimeSpan.FromMinutes(5);

    /// <summary>False when the program has ended with a word before it could ask anything.</summary>
    public static bool Play(string folder)
    {
        Log.Sink = static (level, text) =>
        {
            if (level != LogLevel.Info) Console.WriteLine($"{level}: {text}");
        };
        try
        {
            var game = new GameProgram(new() { DataFolder = folder, IsHeadless = true, IsQuiet = true });
            game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
            using var host = new HeadlessHost(game.Loop);
            game.Start();
            Play(game, host);
            return true;
        }
        catch (Exception e) when (CausesOf(e).OfType<HeldFileException>().FirstOrDefault() is { } held)
        {
            Console.WriteLine($"ended {held.Message.ReplaceLineEndings(" ")}");
            return false;
        }
    }

    private static void Play(GameProgram game, HeadlessHost host)
    {
        var isAnswered = false;
        foreach (var now in host.PlayInRealTime())
        {
            if (now > s_longest.TotalSeconds) throw new TimeoutException($"Still in {game.Loop.Scenes.CurrentName}");
            var popup = game.Loop.Scenes.FindActive("LoadingPopup");
            if (popup is null) isAnswered = false;
            else if (!isAnswered && game.Loop.Scenes.FindActive("ConfirmButton") is { } button)
            {
                Console.WriteLine($"popup {game.Loop.Scenes.FindActive("TitleText")?.Need<Label>().Text}");
                Console.ReadLine();
                host.Tap(button);
                isAnswered = true;
            }
            if (game.Loop.Scenes.CurrentName != SceneNames.GAME || game.Loop.Services.Resolve<LoadingScreen>().Node.ActiveSelf) continue;
            var purses = game.Loop.Services.Resolve<ICurrencyManager>();
            Console.WriteLine($"town {purses.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID)}");
            if (Console.ReadLine() is { Length: > 0 } gift) purses.AddCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, int.Parse(gift, null));
            return;
        }
    }

    private static IEnumerable<Exception> CausesOf(Exception e)
    {
        for (var cause = e; cause is not null; cause = cause.InnerException) yield return cause;
    }
}
