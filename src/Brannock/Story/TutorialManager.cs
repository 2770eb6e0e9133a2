using Tivra;

namespace Brannock.Story;

public interface ITutorial : IEntityController
{
    ITutorialData TutorialData { get; }
}

/// <summary>Which lessons run now, and which come next.</summary>
public interface ITutorialManager
{
    /// <summary>By id; what a lesson does when it is its turn.</summary>
    IDictionary<string, Action> ActiveTutorials { get; }
    void Init(IDependencyContainer container);
    void CheckActiveTutorial();
}

/// <summary>Every stage begins with a look at what there is to learn.</summary>
public sealed class TutorialManager : ITutorialManager
{
    private ITutorial[] m_tutorials = [];

    public IDictionary<string, Action> ActiveTutorials { get; } = new Dictionary<string, Action>();

    public void Init(IDependencyContainer container) => m_tutorials = container.Resolve<IEntityCache>().GetEntities<ITutorial>();

    public void CheckActiveTutorial()
    {
        foreach (var id in ActiveTutorials.Keys.Except(m_tutorials.Select(static t => t.staticDataId)).ToArray()) ActiveTutorials.Remove(id);
    }
}

public sealed record OnTutorialStepSignal(string CurrentTutorialId, string LastTutorialOfTheGame);
