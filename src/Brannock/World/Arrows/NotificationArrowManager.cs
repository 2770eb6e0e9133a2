using Brannock.App;
using Brannock.Ui;

namespace Brannock.World;

/// <summary>Shows an arrow at the upper or lower edge while something beyond it wants a tap. A tap on the arrow goes there.</summary>
public sealed class NotificationArrowManager : Component, IGameScenePart
{
    private Button m_notificationArrowUp = null!;
    private Button m_notificationArrowDown = null!;
    /// <summary>The band that counts as seen, in shares of the window's height from below.</summary>
    private float m_minVisibilityThreshold = 0;
    private float m_maxVisibilityThreshold = 1;
    /// <summary>How much further down the HUD reaches in an event, in interface units.</summary>
    private float m_eventOffset = 0;
    private string m_notificationEventSound = "";
    private float m_punchStrength = 50;
    private float m_punchDuration = 1;
    private int m_punchVibrato = 2;

    // The town is built after the HUD
    [Inject] private Lazy<TamselCamera> m_tamselCamera = null!;
    [Inject] private ContentIdentity m_contentIdentity = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private readonly List<NotifierEntityData> m_allEntities = new(12), m_upEntities = new(4), m_downEntities = new(4);
    private NotifierEntityData? m_upEntity, m_downEntity;

    public void AddNotificaterEntity(NotifierEntityData entity)
    {
        if (!m_allEntities.Contains(entity)) m_allEntities.Add(entity);
    }

    public void RemoveNotificaterEntity(NotifierEntityData entity) => m_allEntities.Remove(entity);

    public void OnClickNotificationUpArrow() => MoveTo(m_upEntity);

    public void OnClickNotificationDownArrow() => MoveTo(m_downEntity);

    void IGameScenePart.Build(GameRoots roots) => roots.Hud.AddChild(Node, 0);

    protected override void Awake()
    {
        if (m_contentIdentity.IsEvent)
        {
            m_notificationArrowUp.Node.Rect!.Position -= new Vector2(0, m_eventOffset);
            m_maxVisibilityThreshold -= m_eventOffset / Cameras.DesignHeight;
        }
        Prepare(m_notificationArrowUp, 1, OnClickNotificationUpArrow);
        Prepare(m_notificationArrowDown, -1, OnClickNotificationDownArrow);
    }

    protected override void Update()
    {
        m_upEntities.Clear();
        m_downEntities.Clear();
        foreach (var entity in m_allEntities)
        {
            var height = HeightOf(entity);
            var side = height > m_maxVisibilityThreshold ? m_upEntities : height < m_minVisibilityThreshold ? m_downEntities : null;
            if (side is not null && entity.CanNotificate()) side.Add(entity);
        }
        m_upEntity = Choose(m_upEntities) ?? m_upEntity;
        m_downEntity = Choose(m_downEntities) ?? m_downEntity;
        m_notificationArrowUp.Node.SetActive(m_upEntities.Count > 0);
        m_notificationArrowDown.Node.SetActive(m_downEntities.Count > 0);
    }

    /// <summary>Each entity takes the choice when it is more urgent than all before it, or nearer than the one chosen so far.</summary>
    private NotifierEntityData? Choose(List<NotifierEntityData> entities)
    {
        NotifierEntityData? choice = null;
        var (bestPriority, bestDistance) = (0, float.MaxValue);
        foreach (var entity in entities)
        {
            var distance = MathF.Abs(HeightOf(entity));
            if (entity.Priority <= bestPriority && distance >= bestDistance) continue;
            (choice, bestPriority, bestDistance) = (entity, Math.Max(bestPriority, entity.Priority), distance);
        }
        return choice;
    }

    private float HeightOf(NotifierEntityData entity) => Loop.Use<Cameras>().World.WorldToView(entity.Node.WorldPosition).Y;

    /// <summary>Only the picture hops, so that the button stays under the finger.</summary>
    private void Prepare(Button arrow, int direction, Action onClick)
    {
        arrow.AddListener(onClick);
        Tween.PunchPosition(arrow.Node.Children[0], new(0, direction * m_punchStrength), m_punchDuration, m_punchVibrato).Loop();
        arrow.Node.SetActive(false);
    }

    private void MoveTo(NotifierEntityData? entity)
    {
        m_audioManager.PostEvent(m_notificationEventSound);
        if (entity is { IsAlive: true }) m_tamselCamera.Value.MoveToObject(entity.Node, offset: 0, speed: 1);
    }
}
