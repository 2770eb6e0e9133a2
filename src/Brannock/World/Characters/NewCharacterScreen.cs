/*
 * Fills and shows the screen of one card, which comes in with the controller.
 * CurrencyObtainedEventManager opens it from a feedback step and ends that step when the screen
 * has hidden. OnBeforeShow sets texts, colours, figure and bonuses and starts the sound,
 * OnBeforeHide posts the stop sound, and OnAfterHide queues the story scene as a feedback of its
 * own.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public sealed record NewCharacterScreenController(IUpgradeableCurrency UpgradeableCurrency) : IScreenController;

/// <summary>Presents a neighbour or an outfit found for the first time. The neighbour's story follows once all else is shown.</summary>
public sealed class NewCharacterScreen : UIScreen<NewCharacterScreenController>
{
    private const string NEIGHBOUR_KEY = "screen.new_character", COSTUME_KEY = "screen.new_costume";

    private Label m_topText = null!;
    private Label m_bottomText = null!;
    private Label m_nameText = null!;
    private Label m_rarityText = null!;
    private Label m_descriptionText = null!;
    private Picture m_glow = null!;
    private CharacterFigure m_figure = null!;
    private CharacterBonusList m_bonuses = null!;
    private string m_sound = "";
    private string m_stopSound = "";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FeedbackManager m_feedbackManager = null!;
    [Inject] private StoryHold m_storyHold = null!;
    [Inject] private StartOverrides m_startOverrides = null!;
    [Inject] private OwedScenes m_scenes = null!;

    /// <summary>The scene in which a new neighbour says hello.</summary>
    public static string SceneOf(IUpgradeableCurrency card) => $"intro_{((CorvaneUpgradeableCurrencyData)card.currencyData).resource}";

    public void PlaySound() => m_audioManager.PostEvent(m_sound);

    protected override void OnBeforeShow()
    {
        // The condition is asked later, so the hold on stories ends with the screen and needs no
        // release.
        m_storyHold.HoldUntil(() => !IsShown);
        var card = Controller.UpgradeableCurrency;
        var (rarityId, key) = (card.currencyData.rarityId ?? "", card.IsCostume() ? COSTUME_KEY : NEIGHBOUR_KEY);
        (m_topText.Text, m_bottomText.Text) = (m_i18N.Get($"{key}.top"), m_i18N.Get($"{key}.bottom"));
        m_glow.Color = InGameColors.GetRarityBackground(rarityId);
        // 45% of the way to white, so the text is lighter than the glow in the same hue: a channel
        // of 0.2 becomes 0.2 + 0.45 * 0.8 = 0.56.
        m_rarityText.Color = Color.Lerp(m_glow.Color, Color.White, 0.45f);
        m_nameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        m_descriptionText.Text = m_i18N.GetCurrencyDescription(card.currencyData);
        m_rarityText.Text = m_i18N.Get($"rarity.{rarityId}.name");
        m_figure.Show(card)?.Play("wave", then: "happy");
        // The list gets one less than the card's index: 1 becomes 0, and 0 becomes -1, the number
        // that GeneratorBonusItem calls NO_LEVEL.
        m_bonuses.Show(card, card.modifierDataIndex - 1, inPercentage: false);
        PlaySound();
    }

    protected override void OnBeforeHide() => m_audioManager.PostEvent(m_stopSound);

    protected override void OnAfterHide()
    {
        // Taken now, so that the queued step doesn't depend on what Controller holds when it runs.
        var card = Controller.UpgradeableCurrency;
        m_feedbackManager.DoFeedback(() =>
        {
            // Asked when the step runs. A quiet start leaves the scene out, but the step must
            // finish all the same.
            if (!m_startOverrides.IsQuiet) m_scenes.Tell(SceneOf(card));
            m_feedbackManager.FinishedFeedback();
        });
    }
}
