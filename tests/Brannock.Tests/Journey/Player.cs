using Brannock.App;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Journey;

/// <summary>What every part of the journey works with: the game to read, the finger to play it, and the diary.</summary>
internal sealed class Player
{
    public Player(GameHouse house)
    {
        (House, Finger, Diary, Prizes) = (house, new(house), new(house), new(house));
        Answers = new(house, Finger, Diary, Prizes);
        Finger.FramePassed += Answers.NoteLesson;
    }

    public GameHouse House { get; }
    public Finger Finger { get; }
    public Diary Diary { get; }
    public PrizeWatch Prizes { get; }
    public Answers Answers { get; }
    public IContent Content => House.Get<IContent>();
    public IStage Stage => Content.currentStage!;
    public IUIScreen? Screen => House.Get<ScreenManager>().GetLastScreen();
    public double Pearls => House.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);

    /// <summary>The player leaves alone what a lesson is still to show.</summary>
    public bool HasLearnt(string lessonId) =>
        House.Get<ILoaderService>().LoadEntity<ITutorial, ITutorialData>(lessonId) is Tutorial { IsCompleted: true };

    /// <summary>Taps a way from the town, then answers all that follows. False when a tap could not be made.</summary>
    public bool Do(string deed, Func<bool> taps)
    {
        Answers.Settle();
        var isDone = taps();
        Diary.Note(isDone ? deed : $"could not {deed}");
        Answers.Settle();
        return isDone;
    }

    public bool Do(string deed, Node? button) => Do(deed, () => Finger.Tap(button));

    /// <summary>Taps the nodes of these names, one after the other.</summary>
    public bool Do(string deed, params string[] names) => Do(deed, () => names.All(Finger.Tap));
}
