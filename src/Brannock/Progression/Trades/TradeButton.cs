/*
 * Builds the button for an open offer and switches it on and off. Create picks the place by
 * whether the content names a resource, and has to run before SetShown has any effect.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Progression;

/// <summary>The button of an open offer: on the stall at the harbour when the content names one, else a balloon in the HUD.</summary>
public sealed class TradeButton(
    IContent content, IContentResourcesManager resourcesManager, AssetService assetService, IResources resources, GameRoots roots,
    Lazy<WorldManager> worldManager, SignalBus signalBus)
{
    private const string BALLOON_LAYOUT = "parts/TradeBalloon";

    private Node? m_button;

    public Node? WorldView { get; private set; }
    public SceneHierarchy SceneHierarchy => string.IsNullOrEmpty(Resource) ? SceneHierarchy.Canvas : SceneHierarchy.World;

    private string? Resource => resourcesManager.GetContentResources(content.contentData.id)?.ContentResourcesData.tradeButtonResource;

    public void Create(Action onClick)
    {
        m_button = SceneHierarchy == SceneHierarchy.World ? CreateStall(onClick) : CreateBalloon(onClick);
        // Starts hidden; TradeManager shows it once there is an offer.
        SetShown(false);
    }

    public void SetShown(bool isShown) => m_button?.SetActive(isShown);

    private Node? CreateStall(Action onClick)
    {
        // Resource is not null here, because Create comes this way only when it has a value. If no
        // template is found there is no button, and SetShown then does nothing.
        if ((ObjectTemplate?)assetService.GetVideoAdsCharacters(Resource!) is not { } template) return null;
        WorldView = roots.World.AddChild(resources.CreateLayout(template.Layout));
        // The harbour's bottom part is looked up only when the world is complete, which also puts
        // off resolving the lazy WorldManager until then.
        signalBus.Listen<OnCreateWorldCompletedSignal>(_ => worldManager.Value.Bottom?.SetTradeView(WorldView));
        // The first button's node is what gets returned, so SetShown hides that node and not the
        // whole stall in WorldView.
        var pointer = WorldView.GetInChildren<Button>(withInactive: true)!.Node;
        foreach (var button in pointer.GetAllInChildren<Button>(withInactive: true)) button.AddListener(onClick);
        return pointer;
    }

    private Node CreateBalloon(Action onClick)
    {
        var balloon = roots.Hud.AddChild(resources.CreateLayout(BALLOON_LAYOUT)).Need<UIGenericButton>();
        balloon.SetOnClickCallback(onClick);
        return balloon.Node;
    }
}
