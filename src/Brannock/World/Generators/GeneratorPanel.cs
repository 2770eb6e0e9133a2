using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.World;

public interface IGeneratorPanel
{
    /// <summary>The key under which the art of the business lies.</summary>
    string GeneratorName { get; }
    string? GeneratorId { get; }
    IGeneratorEntity? Entity { get; }
    IUpgradeableCurrency? UpgradeableCurrency { get; }
    /// <summary>True on the left half of the town, for which the art is drawn.</summary>
    bool FlipX { get; }
    IReadOnlyList<CharacterView> Characters { get; }
}

/// <summary>A business on its place in the town: its picture, what floats over it, and who works there.</summary>
public sealed class GeneratorPanel : Component, IGeneratorPanel
{
    private const int CHARACTER_VIEW_AMOUNT = 2;

    /// <summary>From the middle of the lot to its door, and on to the next cell along the street, on the left half of the town.</summary>
    private static readonly Vector2 s_door = new(1.65f, -0.88f), s_nextCell = new(1.125f, 0.75f);

    private GeneratorView m_generatorView = null!;
    private GeneratorHeroMomentAnimationController m_heroMomentController = null!;
    private Node m_generatorsAvatarsParent = null!;
    private Node m_canvasParent = null!;
    /// <summary>The layout of an avatar.</summary>
    private string m_characterViewPrefab = "";

    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private WorldManager m_worldManager = null!;

    private readonly List<CharacterView> m_characters = [];

    public string GeneratorName => Node.Name;
    public string? GeneratorId => Entity?.generatorData.id;
    public IGeneratorEntity? Entity { get; private set; }
    public IUpgradeableCurrency? UpgradeableCurrency { get; private set; }
    public bool FlipX { get; private set; }
    public IReadOnlyList<CharacterView> Characters => m_characters;
    /// <summary>The colour in which all of it is seen.</summary>
    public Color Light => m_worldManager.WorldMap.Light;

    public void Setup(IGeneratorEntity entity)
    {
        Entity = entity;
        FlipX = Node.WorldPosition.X < 0;
        UpgradeableCurrency = m_currencyManager.GetCurrency<IUpgradeableCurrency>(entity.GetUpgradeableCurrencyId() ?? "");
        // The street runs through the middle of the town
        if (!FlipX) m_canvasParent.Position *= new Vector2(-1, 1);
        if ((ObjectTemplate?)m_assetService.GetUIGeneratorPanelPrefab() is { } canvas)
            m_heroMomentController.Init(m_instantiator.CreateLayout<UIGeneratorPanel>(canvas.Layout, m_canvasParent));
        CreateActors(entity);
        m_generatorPanelManager.GeneratorPanels[entity.generatorData.id] = this;
        if (UpgradeableCurrency is not null) m_generatorView.Init(entity, UpgradeableCurrency);
    }

    public void ActiveActors()
    {
        foreach (var character in m_characters) character.Node.SetActive(true);
    }

    /// <summary>One stands at the door. Of two the first is further along the street in the main game, nearer in an event.</summary>
    /// <param name="celebrated">Comes to the door in any case.</param>
    public void PlaceActors(CharacterView? celebrated = null)
    {
        var atDoor = celebrated ?? (m_content.IsMainGame() ? m_characters.LastOrDefault() : m_characters.FirstOrDefault());
        foreach (var character in m_characters)
        {
            var at = character == atDoor ? s_door : s_door + s_nextCell;
            character.Node.Position = Node.WorldPosition.X > 0 ? at with { X = -at.X } : at;
            // Whoever stands lower lies in front
            character.Node.Depth = at.Y;
        }
    }

    private void CreateActors(IGeneratorEntity entity)
    {
        foreach (var card in HelpersOf(entity).Take(CHARACTER_VIEW_AMOUNT))
        {
            var view = m_instantiator.CreateLayout<CharacterView>(m_characterViewPrefab, m_generatorsAvatarsParent);
            view.Setup(card, (CorvaneUpgradeableCurrencyData)card.currencyData, isFlip: Node.WorldPosition.X > 0, card.obtained);
            m_characters.Add(view);
        }
        PlaceActors();
    }

    /// <summary>The cards of its own neighbours. The family, who help every business, stand at the harbour instead.</summary>
    private IEnumerable<IUpgradeableCurrency> HelpersOf(IGeneratorEntity entity) => entity.characters
        .Select(c => m_currencyManager.GetCurrency<IUpgradeableCurrency>(c.characterData.GetActiveUpgradeableCurrencyId() ?? ""))
        .OfType<IUpgradeableCurrency>()
        .Where(static card => !card.modifierDataCollection.modifierDatas.Any(static m => m.affectAll));
}
