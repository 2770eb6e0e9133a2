using Brannock.App;
using Brannock.Currencies;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>Plays the scene that is written for a card's level, if there is one.</summary>
public sealed class UpgradeCurrencyPlotPointManager(
    FeedbackManager feedbackManager, StoryHold storyHold, OwedScenes scenes)
{
    /// <summary>Call it after the upgrade and after queueing its feedback, which then plays first.</summary>
    public void PlayPlotPoint(IUpgradeableCurrency card)
    {
        var sceneId = $"upgrade_{card.ToDisplayableLevel()}_{((CorvaneUpgradeableCurrencyData)card.currencyData).resource}";
        scenes.Owe(sceneId);
        feedbackManager.DoFeedback(() =>
        {
            storyHold.AllowPlayback();
            scenes.Tell(sceneId);
            feedbackManager.FinishedFeedback();
        });
    }
}
