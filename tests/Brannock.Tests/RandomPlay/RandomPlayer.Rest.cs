using Brannock.App;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Tests.RandomPlay;

internal sealed partial class RandomPlayer
{
    private const int MOST_TRIES = 300;
    private const string COVERED = "the HUD is covered";

    /// <summary>Null in a town that is free: nothing lies over it, and no input is off.</summary>
    private string? Obstacle()
    {
        if (!IsInTown || _house.Get<ScreenManager>().AnyScreenShown) return Where;
        if (_house.Get<PPMain>().Controller.isPlaying) return "a story";
        if (_house.Get<InterfaceAttention>().IsTaken) return "a lesson, a celebration or a waiting story";
        if (_house.Get<Pointers>().IsLocked) return "the input is off";
        if (!_house.Get<ScreenManager>().AllowHideUsingEscape) return "Back is off";
        if (!_house.Get<PPMain>().Controller.canPlay) return "stories are held";
        if (_house.Get<GameRoots>().Hud.Get<CanvasGroup>() is { Alpha: < 1 }) return "the HUD is faded";
        var mover = _house.Game.Loop.Scenes.Current!.Root.GetInChildren<CameraMover>();
        if (mover is not { IgnoreDragEnd: false }) return "the town can't be scrolled";
        return Host.FindTargets().Exists(static t => t.Name.EndsWith("/SettingsButton", StringComparison.Ordinal)) ? null : COVERED;
    }

    /// <summary>Gets to a free town by Back, by what can be tapped and by waiting, and checks the orders there.</summary>
    private void ComeToRest()
    {
        Do("let go", () => Frames(1, () => Host.MovePointer(default)));
        for (var (tries, last) = (0, ""); Obstacle() is { } obstacle; tries++)
        {
            Assert.True(tries < MOST_TRIES, $"No way back to a free town: {obstacle}");
            // Taps in a town that only looks free would hide what is left off
            var isBare = IsInTown && !_house.Get<InterfaceAttention>().IsTaken && obstacle != COVERED;
            if (!isBare && obstacle == last && _dice.Next(2) == 0) TapSomething();
            else if (!isBare) Back();
            Do($"wait for {obstacle}", () => _house.Run(0.6f));
            SometimesInterruptPayout();
            last = obstacle;
        }
        Do("at rest", _auditor.CheckOrders);
    }
}
