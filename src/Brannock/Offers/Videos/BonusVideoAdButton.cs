using Brannock.App;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Offers;

/// <summary>The bonus video's button: on the map when the content names a template for it, else a balloon in the HUD.</summary>
public sealed class BonusVideoAdButton(IContent content, IContentResourcesManager resourcesManager, IResources resources, GameRoots roots)
{
    private const string BALLOON_LAYOUT = "parts/offers/BonusBalloon";

    private Node? m_button;

    public SceneHierarchy SceneHierarchy => string.IsNullOrEmpty(Resource) ? SceneHierarchy.Canvas : SceneHierarchy.World;
    /// <summary>Where in the interface its reward sets off.</summary>
    public Vector2 Origin => roots.Hud.Rect!.World.Center;

    private string? Resource => resourcesManager.GetContentResources(content.contentData.id)?.ContentResourcesData.bonusAdButtonResource;

    /// <param name="onClick">Taken when the button is first shown.</param>
    public void Show(Action onClick)
    {
        m_button ??= SceneHierarchy == SceneHierarchy.World ? CreateOnMap(onClick) : CreateBalloon(onClick);
        m_button?.SetActive(true);
    }

    public void Hide() => m_button?.SetActive(false);

    private Node? CreateOnMap(Action onClick)
    {
        var view = roots.World.GetInChildren<MapAnimationsManager>(withInactive: true)!.InstantiateMapAnimationPrefab(Resource!);
        view?.GetInChildren<Button>(withInactive: true)!.AddListener(onClick);
        return view;
    }

    private Node CreateBalloon(Action onClick)
    {
        var balloon = roots.Hud.AddChild(resources.CreateLayout(BALLOON_LAYOUT), 0);
        balloon.GetInChildren<UIGenericButton>(withInactive: true)!.SetOnClickCallback(onClick);
        return balloon;
    }
}

/// <summary>Moves the bonus video's button on the map, at the speed that the settings name.</summary>
public sealed class BonusAdButtonAnimation : Component
{
    private const string ANIMATION_MOVE_SPEED = "bonus_ad_button_animation_speed", MOVE_ANIM_KEY = "AdsButtonMoving";

    private ClipPlayer m_animator = null!;

    [Inject] private ISettingsReader m_settings = null!;

    public void DoAnimation() => m_animator.Trigger(MOVE_ANIM_KEY);

    protected override void OnEnable()
    {
        m_animator.Speed = m_settings.Get(ANIMATION_MOVE_SPEED, 1f);
        DoAnimation();
    }
}
