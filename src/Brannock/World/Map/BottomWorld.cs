using System.Diagnostics.CodeAnalysis;
using Tivra;

namespace Brannock.World;

/// <summary>The strip below the businesses, with places for collectors and for whoever trades.</summary>
public sealed class BottomWorld : Component
{
    private Tilemap m_terrainTilemap = null!;
    private Tilemap m_mainTilemap = null!;
    private Node? m_subscriptionDummy = null;
    private Node? m_tradeViewDummy = null;
    private Node[] m_collectorDummies = [];
    private TownMap m_map = null!;

    [Inject] private IResources m_resources = null!;
    [Inject] private ILoaderService m_loaderService = null!;

    private ICharacter[] m_characters = [];
    private readonly List<EpicCharacterView> m_epicCharacterViews = [];

    /// <summary>Its file in maps/, whose anchors say where the dummies stand.</summary>
    public string Map { get; set; } = "";
    public string SpriteSet { get; set; } = "town";
    public RectF WorldBounds { get; private set; }

    /// <summary>Takes the first free place; when there is none, the panel stays where it is.</summary>
    public void AddCollector(Node panel) => Place(panel, m_collectorDummies.FirstOrDefault(IsFree));

    public void AddSubscriptionCollector(Node panel) => Place(panel, m_subscriptionDummy is { } dummy && IsFree(dummy) ? dummy : null);

    public void SetTradeView(Node view) => Place(view, m_tradeViewDummy);

    /// <summary>The figure of whoever wears that card, if he or she stands here.</summary>
    public bool GetEpicCharacterView(string currencyId, [NotNullWhen(true)] out EpicCharacterView? view)
    {
        var characterId = GetCharacterId(currencyId);
        view = m_epicCharacterViews.Find(v => v.CharacterId == characterId);
        return view is not null;
    }

    /// <summary>Who wears that costume; "" when nobody does.</summary>
    public string GetCharacterId(string currencyId) =>
        Array.Find(m_characters, c => c.characterSavedData is CorvaneCharacterSavedData saved && saved.costume == currencyId)
            ?.characterData.id ?? "";

    protected override void Awake()
    {
        m_characters = m_loaderService.LoadAllEntitiesOfType<ICharacter, ICharacterData>();
        m_epicCharacterViews.AddRange(Node.GetAllInChildren<EpicCharacterView>());
        m_map = TownMap.Load(Map);
        new MapTiles(m_map, SpriteSet, m_resources).Fill(m_terrainTilemap, m_mainTilemap);
        WorldBounds = new TilemapData(TilemapType.TERRAIN, m_terrainTilemap.Grid, m_terrainTilemap).WorldBounds;
        foreach (var (name, at) in m_map.Anchors)
            if (Node.Find(name) is { } dummy) dummy.Position = at;
    }

    private bool IsFree(Node dummy) => dummy.Children.Count == 0 && m_map.Anchors.ContainsKey(dummy.Name);

    private void Place(Node view, Node? dummy)
    {
        if (dummy is null)
        {
            Log.Error($"\"{view.Name}\" has no place at the harbour: its layout or the anchors in maps/{Map}.json lack one");
            return;
        }
        view.SetParent(dummy);
        view.Position = Vector2.Zero;
    }
}
