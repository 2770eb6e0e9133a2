/*
 * Chooses between the main game's map and the event map in Awake, then builds the town on it in a
 * coroutine begun by Start. GenerateWorld sets the order: slots are found, the top and bottom maps
 * are made, business panels go into the slots and collectors into the bottom, and then the
 * tilemaps are sorted and the camera gets its bounds. The signal that the world is complete goes
 * out last. The steps hand on their results through m_worldMap, m_generatorSlots and Bottom, so
 * their order matters.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>Builds the town of the current stage, once in the life of its scene.</summary>
public sealed partial class WorldManager : Component
{
    /// <summary>How far above the lowest business the town is first seen, in world units.</summary>
    private const float FIRST_VIEW_OFFSET = 6;

    private TamselCamera m_tamselCamera = null!;
    private WorldMap m_mainGameMap = null!;
    private WorldMap m_eventMap = null!;

    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private IContentResourcesManager m_resourcesManager = null!;

    private IWorldMap m_worldMap = null!;
    /// <summary>
    /// Runs from the lowest slot upwards; index i belongs to business i of the array that
    /// SetupGenerators gets.
    /// </summary>
    private GeneratorSlot[] m_generatorSlots = [];

    public IWorldMap WorldMap => m_worldMap;
    public IsoGrid Grid => m_worldMap.Grid;
    /// <summary>Null until the town is built.</summary>
    public BottomWorld? Bottom { get; private set; }

    protected override void Awake()
    {
        var isMainGame = m_content.IsMainGame();
        m_worldMap = isMainGame ? m_mainGameMap : m_eventMap;
        m_mainGameMap.Node.SetActive(isMainGame);
        m_eventMap.Node.SetActive(!isMainGame);
    }

    protected override void Start() => Run(GenerateWorld());

    public static TilemapData? FindTilemapData(TilemapData[]? tilemaps, TilemapType type) =>
        tilemaps?.FirstOrDefault(t => t.UniqueID == type);

    /// <summary>The depth at which somebody who stands there is in front of what is behind, and behind what is in front.</summary>
    public float DepthAt(Vector2 place)
    {
        // The first sorted tilemap whose bounds hold the cell decides. With a sort value of 3 and
        // a step of 1 the result is -3.5, halfway between the depths -3 and -4. Outside them all
        // it is 0.
        var cell = Grid.WorldToCell(place);
        foreach (var data in m_worldMap.Tilemaps)
            if (data.Sort is { } sort && data.Tilemap.Bounds.Contains(cell)) return -sort.GetSortValueAt(cell) - sort.Step / 2f;
        return 0;
    }

    private IEnumerator GenerateWorld()
    {
        // WorldMap fills Tilemaps in its own Awake; while that array is empty both lookups below
        // would give null.
        yield return null;
        var terrain = FindTilemapData(m_worldMap.Tilemaps, TilemapType.TERRAIN)!;
        var main = FindTilemapData(m_worldMap.Tilemaps, TilemapType.MAIN)!;
        IGeneratorEntity[] generators = [.. m_content.latestStage.generatorEntities.OfType<IGeneratorEntity>()];
        m_generatorSlots = FindSlots(main);
        GenerateTopMap(generators.Length, terrain, main);
        GenerateBottomMap(m_content.staticDataId);
        SetupGenerators(generators);
        SetupCollectors();
        // The maps take over the terrain's bounds before sorting, so that the sort is applied over
        // the whole town.
        foreach (var data in m_worldMap.Tilemaps)
        {
            data.Tilemap.Bounds = terrain.Tilemap.Bounds;
            data.Sort?.SortAndApply();
        }
        var bounds = default(RectF).Union(terrain.WorldBounds);
        m_tamselCamera.CameraBounds = Bottom is null ? bounds : bounds.Union(Bottom.WorldBounds);
        yield return null;
        m_signalBus.Fire(new OnCreateWorldCompletedSignal());
    }

    private void GenerateBottomMap(string contentId)
    {
        var data = m_resourcesManager.GetContentResources(contentId)?.ContentResourcesData;
        // Without a template Bottom stays null; SetupCollectors then makes nothing and the camera
        // is bounded by the terrain alone.
        if ((ObjectTemplate?)m_assetService.GetBottomWorld(data?.bottomMapResource ?? "") is { } template)
            Bottom = m_instantiator.CreateLayout<BottomWorld>(template.Layout, Grid.Node);
        if (Markup.ParseColor(data?.worldCameraColor) is { } color) m_tamselCamera.SetColor(color);
    }

    private void SetupGenerators(IGeneratorEntity[] generators)
    {
        for (var i = 0; i < generators.Length; i++)
        {
            var resource = ((CorvaneGeneratorData)generators[i].generatorData).resource;
            // A business without a template is passed over, but i still moves on, so the others
            // keep their own slots.
            if ((ObjectTemplate?)m_assetService.GetGeneratorPrefab(resource) is not { } template) continue;
            var panel = m_instantiator.CreateLayout<GeneratorPanel>(template.Layout, m_generatorSlots[i].Node);
            panel.Node.Name = resource;
            panel.Setup(generators[i]);
            // Index 0 is the lowest slot, so the view starts at the bottom of the street.
            if (i == 0) m_tamselCamera.MoveToObject(panel.Node, FIRST_VIEW_OFFSET, 1);
        }
    }

    private void SetupCollectors()
    {
        if (Bottom is not { } bottom || (ObjectTemplate?)m_assetService.GetCollectorPanelPrefab() is not { } template) return;
        foreach (var collector in m_content.collectorEntities)
        {
            var panel = m_instantiator.CreateLayout<CollectorPanel>(template.Layout, bottom.Node);
            panel.Setup(collector);
            panel.Node.Name = panel.Resource;
            if (panel.IsVip) bottom.AddSubscriptionCollector(panel.Node);
            else bottom.AddCollector(panel.Node);
        }
    }

    /// <summary>From the lowest upwards; of two at the same height the one that stands first in the tree.</summary>
    private static GeneratorSlot[] FindSlots(TilemapData main) =>
        [.. main.Tilemap.Node.GetAllInChildren<GeneratorSlot>().OrderBy(static slot => slot.Node.WorldPosition.Y)];
}
