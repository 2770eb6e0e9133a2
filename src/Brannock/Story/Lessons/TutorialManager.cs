/*
 * Keeps the table of tutorials to start and the end of the pause between led ones, and passes
 * checks on to the town's runner, without which they do nothing and no tutorial is current.
 */
using Tivra;

namespace Brannock.Story;

/// <summary>Outlives the town, whose <see cref="TutorialRunner"/> plays the tutorials.</summary>
public sealed class TutorialManager : ITutorialManager
{
    public const string LAST_TUTORIAL_OF_THE_GAME = "lesson_postcards";

    private IEntityCache? m_entityCache;

    /// <summary>
    /// Ordered, because the runner takes the first entry.
    /// </summary>
    public IDictionary<string, Action> ActiveTutorials { get; } = new OrderedDictionary<string, Action>();
    public bool HasActiveTutorial => ActiveTutorials.Count > 0;

    internal TutorialRunner? Runner { get; set; }
    /// <summary>The loop's real time before which no further led tutorial starts.</summary>
    internal double EndOfPause { get; set; }

    public void Init(IDependencyContainer container) => m_entityCache = container.Resolve<IEntityCache>();

    public void CheckActiveTutorial() => Runner?.StartNext();

    public ITutorial? GetCurrentTutorial() => Runner?.Current is { IsLed: true } tutorial ? tutorial : null;

    public T? GetTutorial<T>() where T : class, ITutorial => m_entityCache?.GetEntities<ITutorial>().OfType<T>().FirstOrDefault();

    /// <summary>
    /// The first action under an id stays; a second add with that id is ignored.
    /// </summary>
    public void AddTutorial(string id, Action activation) => ActiveTutorials.TryAdd(id, activation);
}
