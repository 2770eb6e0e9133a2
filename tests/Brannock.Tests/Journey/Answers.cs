/*
 * Brings the game from whatever it shows back to the bare town. Settle loops until IsAtRest holds;
 * on each turn Answer makes at most one move, chosen by what has precedence, and if there is none
 * a frame passes. AnswerScreen knows some screens that need a certain button or some preparation
 * and leaves the rest to the list s_waysOn. What is met on the way goes into the diary.
 */
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Journey;

/// <summary>Answers whatever the game puts before the player: the consent, stories, the hand of a lesson, a cloud, any screen.</summary>
internal sealed class Answers(GameHouse house, Finger finger, Diary diary, PrizeWatch prizes)
{
    private const int MOST_ANSWERS = 4000, BREATH_FRAMES = 2;
    /// <summary>Five taps a second.</summary>
    private const float TICKLING_FRAME = 0.1f;
    private const float LOADING_FRAME = 1 / 30f;

    /// <summary>The buttons that lead on, the better ones first.</summary>
    private static readonly string[] s_waysOn =
    [
        "CollectButton", "DoItButton", "ContinueButton", "ConfirmButton", "GenericButton", "OkayButton",
        "OkButton", "CoolButton", "OverlayButton", "TapArea", "LeaveButton", "CloseButton",
    ];

    /// <summary>
    /// All that could still cover the town or lock the input must be gone. A lesson that isn't led
    /// doesn't count, so its hint may remain when Settle returns.
    /// </summary>
    private bool IsAtRest => IsInTown && Screen is null && !Story.isPlaying && !house.Get<FeedbackManager>().IsPlaying
        && !house.Game.Loop.Use<Pointers>().IsLocked && Lesson is not { IsLed: true } && Hand is null
        && !house.Get<IPlotPointManager>().hasQueuedSequences;

    private bool IsInTown => house.Scene == SceneNames.GAME && !house.Get<LoadingScreen>().Node.ActiveSelf;
    private bool IsTickling => house.Get<BossFightManager>().MinigameController is { IsPlaying: true };
    private IUIScreen? Screen => house.Get<ScreenManager>().GetLastScreen();
    private PPController Story => house.Get<PPMain>().Controller;
    private Node? StoryButton => Find("Controls/ContinueButton");
    private Tutorial? Lesson => house.Get<TutorialRunner>().Current;
    private Node? Hand => house.Get<TutorialPointer>().Target;

    /// <summary>Until there is only the town.</summary>
    public void Settle()
    {
        for (var answers = 0; !IsAtRest; answers++)
        {
            // The count includes turns that only wait. It turns a dialog that no tap can close
            // into a failed test instead of an endless loop, and a logged error ends the loop at
            // once.
            if (answers > MOST_ANSWERS || house.Errors.Any())
                Assert.Fail($"Stuck in {house.Scene}:\n{diary.LastPage}\n{string.Join('\n', house.Errors)}");
            // Wait moves the clock of the house too, so a frame of loading costs the journey 1/30
            // s instead of 0.25 s.
            if (!Answer()) finger.Wait(IsInTown ? Finger.FRAME_SECONDS : LOADING_FRAME);
            // What has waited for its turn comes in the next frames
            for (var frame = 0; frame < BREATH_FRAMES && IsAtRest; frame++) finger.Wait();
        }
    }

    /// <summary>A hint may come and go in the middle of something else.</summary>
    public void NoteLesson()
    {
        if (IsInTown && Lesson is { } lesson) diary.Note($"lesson {lesson.staticDataId}");
    }

    private bool Answer()
    {
        // Outside the town, or under the loading screen, only the consent is looked for. Without
        // it the result is false and Settle waits.
        if (!IsInTown) return TapFirst(Find("AcceptButton"));
        // The hand comes before the screen, because a lesson may point at something on an open
        // one.
        if (Hand is { } target) return TapAt(target);
        // The regatta's last scene may begin over an open dialog
        if (Screen is { } screen && !finger.CanTap(StoryButton)) return AnswerScreen(screen);
        if (IsTickling) return TapAt(house.Host.Find("Cloud"), TICKLING_FRAME);
        if (!Story.isPlaying) return false;
        diary.Note($"story {Story.sequence?.id}");
        return TapFirst(StoryButton);
    }

    private bool AnswerScreen(IUIScreen screen)
    {
        // Under a lesson the screen gets no note of its own, and a memento is noted below, as a
        // replay.
        if (Lesson is null && screen is not UIMementoScreen) diary.Note($"screen {screen.GetType().Name}");
        var page = screen.Canvas.Node;
        // Must come before the tap, which may pay the prizes: Look takes the Pearls owned so far
        // and listens for the claim.
        if (screen is EventRewardScreen) prizes.Look();
        // These wait for the disk, which the hurried clock would leave behind
        if (screen is MessageGiftScreen or ProcessingScreen) house.Get<ISerializer>().FinishWriting();
        switch (screen)
        {
            case MessageGiftScreen: return TapFirst(page.Find("CollectButton"), page.Find("RightArrowButton"));
            // Has to stand before the plain case for the same screen, which would close it in the
            // middle of the replay.
            case UIMementoScreen when Story.isPlaying:
                diary.Note($"replay {Story.sequence?.id}");
                return TapFirst(page.Find("BeginButton"), Find("ReplayContinueButton"));
            case UIMementoScreen: return TapFirst(page.Find("UnfocusButton"), page.Find("CloseButton"));
            case TechTreeScreen: return TapFirst(Find("homeTab"));
            case RateTheAppScreen or PromptNotificationScreen: return TapFirst(page.Find("CancelButton"));
            case BuyMissingItemScreen or ConfirmPurchaseScreen: return TapFirst(page.Find("CancelButton"), page.Find("CloseButton"));
            // Matches only while the field is empty. On the next turn the name is there, and the
            // general way on below confirms it.
            case SetNicknameScreen when page.GetInChildren<TextInput>() is { Text.Length: 0 }:
                finger.Type("Wanderer");
                return true;
        }
        // A lookup gives an empty group for a missing name, so the order of s_waysOn alone
        // decides: if CloseButton and CollectButton can both be tapped, CollectButton is. If none
        // can, the result is false and Settle waits.
        var buttons = page.GetAllInChildren<Button>().Where(static b => b.IsInteractable).ToLookup(static b => b.Node.Name);
        return TapFirst(s_waysOn.SelectMany(name => buttons[name]).Select(static button => button.Node));
    }

    private Node? Find(string name) => house.Game.Loop.Scenes.FindActive(name);

    /// <summary>
    /// CanTap is false for null, so results of Find can be passed in unchecked.
    /// </summary>
    private bool TapFirst(params IEnumerable<Node?> nodes) => nodes.FirstOrDefault(finger.CanTap) is { } node && TapAt(node);

    /// <summary>
    /// Finger spends the given time twice, for down and up: 0.5 s by default, 0.2 s when tickling.
    /// True means that a tap was made, not that it had an effect.
    /// </summary>
    private bool TapAt(Node node, float frameSeconds = Finger.FRAME_SECONDS)
    {
        finger.TapAt(house.Host.ScreenPoint(node), frameSeconds);
        return true;
    }
}
