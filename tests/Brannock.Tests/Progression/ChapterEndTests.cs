using Brannock.App;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Progression;

[Collection("game")]
public sealed class ChapterEndTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_tickled_cloud_leads_into_the_next_chapter_and_an_interrupted_one_waits()
    {
        _house.Start();
        ClaimGoals();
        GoToTheCloud();
        _house.Host.Tap("Cloud");
        _house.Run(1);
        _house.Quit();

        _house.Start();
        Assert.Equal("stage_001", _house.Get<IContent>().currentStageId);
        GoToTheCloud();
        _house.Run(4);
        for (var taps = 0; taps < 50; taps++) _house.Host.Tap("Cloud");
        _house.RunUntil(() => _house.Shows(nameof(AscensionBonusScreen)) || _house.Get<ScreenManager>().IsShown<AscensionBonusScreen>());
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        SkipUntil(() => _house.Get<ScreenManager>().IsShown<GenericRewardScreen>());
        Assert.Equal(16, Sunbeams);
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        _house.RunUntil(() => _house.Scene != GameProgram.GAME_SCENE);
        _house.WaitForTown();
        Assert.Equal(("stage_002", 16), (_house.Get<IContent>().currentStage!.staticDataId, Sunbeams));
        _house.Quit();

        _house.Start();
        Assert.Equal(("stage_002", 16), (_house.Get<IContent>().currentStage!.staticDataId, Sunbeams));
        Assert.Empty(_house.Errors);
    }

    private double Sunbeams => _house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID);

    private void ClaimGoals()
    {
        var stage = _house.Get<IContent>().currentStage!;
        for (var slot = 0; !stage.CanAscend(); slot = (slot + 1) % stage.activeGoals.Length) stage.stageSavedData.ClaimGoal(slot);
        _house.Run(1);
    }

    private void GoToTheCloud()
    {
        _house.Get<ScreenManager>().GetScreen<BossFightConfirmationScreen>().Show();
        _house.Run(1);
        _house.Host.Tap("DoItButton");
        SkipUntil(() => _house.Get<BossFightManager>().MinigameController is { IsPlaying: true });
    }

    private void SkipUntil(Func<bool> reached) => _house.RunUntil(() =>
    {
        if (reached()) return true;
        _house.Get<PPMain>().Controller.Skip();
        return false;
    });
}
