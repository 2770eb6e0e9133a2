using Tivra;

namespace Brannock.Story;

/// <summary>Knows the tutorials of the content, and which of them hold the interface.</summary>
public interface ITutorialManager
{
    /// <summary>The led tutorial that runs and the added ones that wait, by id, each with the action that starts it.</summary>
    IDictionary<string, Action> ActiveTutorials { get; }
    bool HasActiveTutorial { get; }
    void Init(IDependencyContainer container);
    /// <summary>Starts the first tutorial that is due, if the world is complete and the interface idle.</summary>
    void CheckActiveTutorial();
    /// <summary>The led tutorial that runs now.</summary>
    ITutorial? GetCurrentTutorial();
    T? GetTutorial<T>() where T : class, ITutorial;
    /// <summary>Adds one without a record. Its action runs once, in its turn, and calls <see cref="TutorialRunner.Begin"/>.</summary>
    void AddTutorial(string id, Action activation);
}

/// <summary>A step of a tutorial has ended, or the tutorial itself.</summary>
/// <param name="IsCompleted">False after a step, and for a tutorial that was broken off.</param>
public sealed record OnTutorialStepSignal(string CurrentTutorialId, string LastTutorialOfTheGame, bool IsCompleted = true);
