/*
 * Keeps the nodes of the map's small scenes in one list, to which InstantiateMapAnimationPrefab
 * adds and in which GetAnimation searches. Start decides by two settings whether the walker comes
 * at once, after the first automation, or not at all. It also listens for the end of a boss fight,
 * which deactivates the listed nodes but does not destroy them.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Story;
using Tivra;

namespace Brannock.World;

/// <summary>Makes the small scenes that play on the map, the walker among them, and hides them when the chapter is over.</summary>
public sealed class MapAnimationsManager : Component
{
    public const string ANIMATION_ENABLE_KEY = "tobrin_map_animation_enabled";
    public const string ANIMATION_ENABLE_NEED_AUTO_KEY = "tobrin_map_animation_need_automated_generator";
    private const string TOBRIN_PREFAB_KEY = "TobrinCollect";

    [Inject] private IContent m_content = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IResources m_resources = null!;

    private readonly List<Node> m_mapAnimationsPrefabs = [];
    /// <summary>
    /// Set only while the walker waits for a first automation.
    /// </summary>
    private IDisposable? m_firstAutomation;

    /// <summary>Null when there is no template of that key.</summary>
    public Node? InstantiateMapAnimationPrefab(string key)
    {
        if ((ObjectTemplate?)m_assetService.GetMapAnimationPrefab(key) is not { } template)
        {
            Log.Error($"[MapAnimationManager] Prefab {key} is null.");
            return null;
        }
        var animation = Node.AddChild(m_resources.CreateLayout(template.Layout));
        m_mapAnimationsPrefabs.Add(animation);
        return animation;
    }

    public T? GetAnimation<T>() where T : Component
    {
        // Looks for the component on each scene's root node in order of creation; the first match
        // wins, and none gives null and a warning.
        var found = m_mapAnimationsPrefabs.Select(static a => a.Get<T>()).FirstOrDefault(static a => a is not null);
        if (found is null) Log.Warning($"The {typeof(T).Name} type was not found in the list");
        return found;
    }

    protected override void Start()
    {
        CheckIfCanShowTobrin();
        UntilDestroyed(m_eventManager.Listen<CorvaneBossFightCompleteEvent>(OnBossFightEnded));
    }

    private void CheckIfCanShowTobrin()
    {
        if (!m_settings.Get(ANIMATION_ENABLE_KEY, true)) return;
        // Null entries count as not automated.
        var isAnyAutomated = m_content.latestStage.generatorEntities.Any(static g => g?.IsAutomated() == true);
        if (m_settings.Get(ANIMATION_ENABLE_NEED_AUTO_KEY, false) && !isAnyAutomated)
            m_firstAutomation = UntilDestroyed(m_eventManager.Listen<AutomateGeneratorPlayerEvent>(OnAutomateGeneratorPlayerEvent));
        else InstantiateMapAnimationPrefab(TOBRIN_PREFAB_KEY);
    }

    private void OnAutomateGeneratorPlayerEvent(AutomateGeneratorPlayerEvent automated)
    {
        // Ends the listening first, so that a second automated business does not bring a second
        // walker.
        m_firstAutomation!.Dispose();
        InstantiateMapAnimationPrefab(TOBRIN_PREFAB_KEY);
    }

    private void OnBossFightEnded(CorvaneBossFightCompleteEvent complete)
    {
        // After the last cloud the town plays on
        if (m_content.nextStageId is null) return;
        // Nodes destroyed in the meantime are still in the list and must be passed over.
        foreach (var animation in m_mapAnimationsPrefabs.Where(static a => a.IsAlive)) animation.SetActive(false);
    }
}
