using System.Numerics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Server;
using Brannock.Story;
using Brannock.Tests.Story;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.RandomPlay;

internal sealed partial class RandomPlayer
{
    /// <summary>What moves the game on is tapped more often than chance would have it.</summary>
    private static readonly string[] s_favourites = ["BuyButton", "ClaimButton", "AscendButton", "PayButton", "DoItButton"];
    private static readonly string[] s_payingScreens = ["Reward", "Gacha", "Ascension", "Processing", "Shop", "Profit", "loading"];
    private static readonly double[] s_minutesAway = [0, 0, 1, 10, 70, 5 * 60, 9 * 60, 26 * 60, 8 * 24 * 60];
    /// <summary>With the last three the backend does what it was asked, and its answer is lost or late.</summary>
    private static readonly Fault[] s_faults =
    [
        new() { Drop = true }, new() { Refusal = "no" },
        new() { Status = 502, Text = "<html>" }, new() { Delay = TimeSpan.FromSeconds(3) }, new() { Delay = TimeSpan.FromSeconds(40) },
    ];

    private readonly Dictionary<string, int> _taps = [];

    /// <summary>The most seconds between two steps: every third player is frantic.</summary>
    private float Patience => _seed % 3 == 0 ? 0.25f : 0.9f;

    /// <summary>Every fourth player has a bad line to the backend, and a clock that is sometimes set back.</summary>
    private bool IsUnlucky => _seed % 4 == 3;

    private void TakeRandomStep()
    {
        var away = TimeSpan.FromMinutes(Pick(s_minutesAway));
        switch (_dice.Next(200))
        {
            case < 2: Do($"power cut, {away} away", () => Restart(isPowerCut: true, away)); break;
            case < 3: Do($"quit, {away} away", () => Restart(isPowerCut: false, away)); break;
            case < 7: Do($"pause, {away} asleep", () => Sleep(away)); break;
            case < 10: Do("windfall", GiveMoney); break;
            case < 20: Do("goals are reached", ReachGoals); break;
            case < 22: Do("wait long", WaitLong); break;
            case < 26: Do("wait", () => _house.Run(1 + 4 * _dice.NextSingle())); break;
            case < 40: Back(); break;
            case < 54: Drag(); break;
            case < 56: Do("type", () => Frames(1, () => Host.Type(Pick(["Wren", "<b>{0}", " ", "badword"])))); break;
            case < 62: Tap(new("anywhere", RandomPoint())); break;
            case < 68 when IsUnlucky: Do("the line goes bad", SpoilLine); break;
            case < 69 when IsUnlucky: Do($"quit, the clock set back by {away}", () => Restart(isPowerCut: false, -away)); break;
            default: TapSomething(); break;
        }
        // The next step often falls into what this one has set going
        if (_dice.Next(4) > 0) _house.Run(Patience * _dice.NextSingle());
        SometimesInterruptPayout();
    }

    /// <summary>An interruption does most harm while something is being handed over.</summary>
    private void SometimesInterruptPayout()
    {
        if (!s_payingScreens.Any(name => Where.Contains(name, StringComparison.Ordinal))) return;
        switch (_dice.Next(60))
        {
            case < 2: Do("power cut", () => Restart(isPowerCut: true)); break;
            case < 3: Do("wait long", WaitLong); break;
            case < 4: Do("pause, 9 hours asleep", () => Sleep(TimeSpan.FromHours(9))); break;
        }
    }

    private void Back() => Do("Back", () => Frames(1, () => Host.Press(Keys.Escape)));

    /// <summary>Prefers what has seldom been tapped.</summary>
    private void TapSomething()
    {
        if (IsInTown && _house.Get<TutorialPointer>().Target is { } shown && _dice.Next(3) > 0)
            Tap(new($"the lesson's {shown.Name}", Host.ScreenPoint(shown)));
        else Tap(Host.FindTargets().MaxBy(target => Math.Pow(_dice.NextDouble(), 1 / Weight(target))) ?? new("nothing", RandomPoint()));

        double Weight(Target target) => s_favourites.Any(name => target.Name.EndsWith(name, StringComparison.Ordinal))
            ? 4
            : 1.0 / (1 + _taps.GetValueOrDefault(target.Name));
    }

    private void Tap(Target target)
    {
        _taps[target.Name] = _taps.GetValueOrDefault(target.Name) + 1;
        var clicks = _dice.Next(5) == 0 ? 2 : 1;
        Do($"{(clicks == 2 ? "double click" : "tap")} {target.Name} at {target.Point.X:F0},{target.Point.Y:F0}", () =>
        {
            for (var click = 0; click < clicks; click++) Frames(2, () => Host.TapAt(target.Point));
        });
    }

    private void Drag()
    {
        const int FRAMES = 4;
        var (from, to, letsGo) = (RandomPoint(), RandomPoint(), _dice.Next(8) > 0);
        Do($"drag {from.X:F0},{from.Y:F0} to {to.X:F0},{to.Y:F0}{(letsGo ? "" : " and hold")}", () =>
        {
            for (var frame = 0; frame <= FRAMES; frame++)
                Frames(1, () => Host.MovePointer(Vector2.Lerp(from, to, (float)frame / FRAMES), down: true));
            if (letsGo) Frames(1, () => Host.MovePointer(to));
        });
    }

    /// <summary>In long frames, so that what the game does every so often meets every screen.</summary>
    private void WaitLong()
    {
        (var step, Host.Step) = (Host.Step, 0.3f);
        _house.Run(10 + _dice.Next(60));
        Host.Step = step;
    }

    private void Sleep(TimeSpan time)
    {
        Host.Pause();
        _house.Time.Advance(time);
        Host.Resume();
    }

    private void SpoilLine()
    {
        _hadBadLine = true;
        for (var left = 1 + _dice.Next(6); left > 0; left--) _house.Server.Faults.Plan("* *", Pick(s_faults));
    }

    private void GiveMoney()
    {
        if (Stage is not { } stage) return;
        var (currencies, own) = (_house.Get<ICurrencyManager>(), _house.Get<CurrencyService>());
        own.IdleCurrency!.Add(3 * Pick(stage.generatorEntities)!.costToBuy + 1000);
        own.AscensionCurrency?.Add(_dice.Next(60));
        own.SoftCurrency!.Add(_dice.Next(3000));
        currencies.AddCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, _dice.Next(600));
        foreach (var card in currencies.GetAllCurrencies<IUpgradeableCurrency>(static c => c.obtained)) card.Add(_dice.Next(12));
        _auditor.Note();
    }

    /// <summary>So that chapters end within a run. The player still has to claim them.</summary>
    private void ReachGoals()
    {
        // Goals that follow the income come only after one that needs a business
        if (Stage is not { } stage || !stage.generatorEntities.Any(static business => business!.IsBought())) return;
        foreach (var goal in stage.activeGoals.OfType<IGoal>().Where(goal => !goal.canClaim && _dice.Next(4) > 0)) _house.Reach(goal);
    }

    /// <summary>Keeps the date in step with the frames that the host's input takes.</summary>
    private void Frames(int count, Action input)
    {
        _house.Time.Advance(TimeSpan.FromSeconds(count * Host.Step));
        input();
    }

    private Vector2 RandomPoint() => Host.Cameras.Screen * new Vector2(_dice.NextSingle(), _dice.NextSingle());

    private T Pick<T>(T[] choices) => choices[_dice.Next(choices.Length)];
}
