/*
 * Listens for found cards and turns each character card into a row of feedbacks for
 * FeedbackManager. A step calls FinishedFeedback when it ends, at once or from a callback, so that
 * the queue can go on. The usual order is the card's screen, the new look of its figure, the
 * figure's arrival, then whatever GeneratorHeroMomentManager adds. A first costume also starts
 * NewCostumeTutorial, and a saved flag keeps the lesson from coming back once it has ended.
 */
using System.Collections;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>
/// Queues what the player sees of a card found for the first time: its screen, its figure at the harbour, that figure's
/// arrival, and the moments of the businesses that it helps.
/// </summary>
public sealed class CurrencyObtainedEventManager : Component, IGameScenePart
{
    public const string IS_FIRST_COSTUME_KEY = "is_first_costume", COSTUME_TUTORIAL_ENABLED = "costume_tutorial_enabled";
    private const string SHINY_PARTICLE = "EpicCharacterHeroMoment";

    [Inject] private FeedbackManager m_feedbackManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private Lazy<WorldManager> m_worldManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private NewCharacterScreenManager m_newCharacterScreenManager = null!;
    [Inject] private GeneratorHeroMomentManager m_heroMomentManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private ContentIdentity m_contentIdentity = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private IResources m_resources = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IHomeMenu m_menuBottomHud = null!;
    [Inject] private OwedScenes m_scenes = null!;

    public bool IsUnlockAnimationPlaying { get; private set; }

    /// <summary>
    /// True until OnTaught stores false, so a missing entry counts as not taught yet.
    /// </summary>
    private bool IsFirstCostume => m_prefsManager.Get(IS_FIRST_COSTUME_KEY, true);

    void IGameScenePart.Build(GameRoots roots) => roots.World.AddChild(new Node(nameof(CurrencyObtainedEventManager))).Add(this);

    protected override void Start()
    {
        UntilDestroyed(m_eventManager.Listen<CurrencyObtainedEvent>(OnCurrencyObtainedEvent));
        // A tutorial that had not ended when its town went is started again
        if (!m_contentIdentity.IsEvent && IsFirstCostume && FindObtainedCostume() is { } costume) TeachCostumes(costume);
    }

    private void OnCurrencyObtainedEvent(CurrencyObtainedEvent obtained)
    {
        if (obtained.currency is not IUpgradeableCurrency card || !card.IsCharacter()) return;
        // The order of these calls is the order in which the steps are queued. The look changes
        // before the arrival, because PlayUnlockAnimation works with the picture or figure that
        // SetSprite has put there. When feedback is skipped the change of look remains, or the
        // harbour would go on showing the old one.
        if (m_preferences.GetSkipCardFeedback()) AddEpicCharacterSpriteChangeFeedback(card);
        else
        {
            AddNewCharacterScreenFeedback(card);
            AddEpicCharacterSpriteChangeFeedback(card);
            AddEpicCharacterUnlockFeedback(card);
            m_heroMomentManager.CurrencyObtained(obtained);
        }
        if (card.IsCostume() && IsFirstCostume) TeachCostumes(card);
    }

    /// <summary>Only an epic card can be left out by the remote list.</summary>
    private void AddNewCharacterScreenFeedback(IUpgradeableCurrency card)
    {
        // A card without a rarity counts as not epic and so gets its screen. The match is by part
        // and by case: "epic_2" would count, "Epic" would not.
        var isEpic = card.currencyData.rarityId?.Contains("epic", StringComparison.Ordinal) == true;
        if (isEpic && !m_newCharacterScreenManager.ShouldOpenNewCharacterScreen(card)) return;
        // The scene is owed at once, not when the screen opens. NewCharacterScreen tells the scene
        // of the same name after it has hidden.
        m_scenes.Owe(NewCharacterScreen.SceneOf(card));
        m_feedbackManager.DoFeedback(() => Run(WaitHomeHUDAndShowCharacterScreen(card, m_feedbackManager.FinishedFeedback)));
    }

    private void AddEpicCharacterSpriteChangeFeedback(IUpgradeableCurrency card)
    {
        if (FindFigure(card) is not { } view) return;
        m_feedbackManager.DoFeedback(() =>
        {
            view.SetSprite();
            m_feedbackManager.FinishedFeedback();
        });
    }

    private void AddEpicCharacterUnlockFeedback(IUpgradeableCurrency card)
    {
        if (FindFigure(card) is not { } view) return;
        m_feedbackManager.DoFeedback(() =>
        {
            // Read when the step runs, not when it is queued, and handed to both the sparks and
            // the figure so that they keep the same pace.
            var speed = m_feedbackManager.GetSpeedMultiplier();
            var shine = AddShine(view, speed);
            // Set before the call, since PlayUnlockAnimation completes at once when there is
            // nothing to show. Set afterwards, the flag would then stay true.
            IsUnlockAnimationPlaying = true;
            view.PlayUnlockAnimation(onComplete: () =>
            {
                shine?.Destroy();
                IsUnlockAnimationPlaying = false;
                m_feedbackManager.FinishedFeedback();
            }, speed);
        });
    }

    /// <summary>Null without the template: the figure then arrives without sparks.</summary>
    private Node? AddShine(EpicCharacterView view, float speed)
    {
        if ((ObjectTemplate?)m_assetService.GetParticle(SHINY_PARTICLE) is not { } template) return null;
        var shine = view.Node.AddChild(m_resources.CreateLayout(template.Layout));
        if (shine.Get<ClipPlayer>() is { } clips) clips.Speed = speed;
        return shine;
    }

    /// <summary>
    /// Null while the world has no Bottom, or when Bottom has no figure for the card. Both callers
    /// then queue nothing.
    /// </summary>
    private EpicCharacterView? FindFigure(IUpgradeableCurrency card) =>
        m_worldManager.Value.Bottom is { } bottom && bottom.GetEpicCharacterView(card.staticDataId, out var view) ? view : null;

    /// <summary>Waits until the player is back in town, so that it covers neither a tab nor the basket that holds the card.</summary>
    private IEnumerator WaitHomeHUDAndShowCharacterScreen(IUpgradeableCurrency card, Action onAfterHide)
    {
        var home = m_menuBottomHud.GetMenuButtonsStructByType(MenuButtonTypes.HOME)?.Button;
        // A missing home button doesn't block, because the pattern fails only for a button that is
        // there and not selected. No screen may be open in either case.
        yield return Wait.Until(() => home is not { IsSelected: false } && !m_screenManager.AnyScreenShown);
        // The wait stays outside the try, as C# allows no yield in a try that has a catch. If Show
        // throws, the callback meant for hiding is called here, or the feedback would never
        // finish.
        try
        {
            m_screenManager.GetScreen<NewCharacterScreen>().Show(new(card), onAfterHideCallback: onAfterHide);
        }
        catch (Exception e)
        {
            Log.Error($"The screen of {card.staticDataId} can't be shown", e);
            onAfterHide();
        }
    }

    private IUpgradeableCurrency? FindObtainedCostume() =>
        m_currencyManager.GetAllCurrencies<IUpgradeableCurrency>(static c => c.IsCostume() && c.obtained).FirstOrDefault();

    private void TeachCostumes(IUpgradeableCurrency card)
    {
        // With the tutorial switched off the flag is stored right away, so later costumes don't
        // ask again. Otherwise OnTaught runs from the tutorial's Complete.
        if (m_settingsReader.Get(COSTUME_TUTORIAL_ENABLED, true)) m_instantiator.Create<NewCostumeTutorial>(card).StartTutorial(OnTaught);
        else OnTaught();

        void OnTaught() => m_prefsManager.Set(IS_FIRST_COSTUME_KEY, false);
    }
}
