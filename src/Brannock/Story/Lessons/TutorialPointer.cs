using Brannock.Content;

namespace Brannock.Story;

/// <summary>
/// What a tutorial shows: a bobbing hand that follows its target, one line in a bubble, and for a led tutorial the shade and
/// the button that skips it. Deactivating its object skips the tutorial and frees all input.
/// </summary>
public sealed class TutorialPointer : Component
{
    private const float SPOT_MARGIN = 44, SMALLEST_SPOT = 150, BOB_WAY = 22, BOB_SPEED = 6, FADE_SPEED = 5;
    private const float HAND_LENGTH = 190, BUBBLE_GAP = 150, WINDOW_MARGIN = 24;

    private TutorialShade m_shade = null!;
    private CanvasGroup m_darkness = null!;
    private Button m_blocker = null!;
    private Node m_hand = null!;
    private Node m_bubble = null!;
    private Label m_lessonText = null!;
    private Button m_skipTutorialButton = null!;

    [Inject] private I18NBrannock m_i18N = null!;

    private TutorialStep? m_step;
    private Node? m_target;

    public Button SkipTutorialButton => m_skipTutorialButton;
    /// <summary>What the hand points at now.</summary>
    public Node? Target => Node.ActiveSelf && m_hand.ActiveSelf ? m_target : null;

    /// <summary>A tap that the shade has taken.</summary>
    internal event Action? ShadeTapped;

    /// <summary>The target's box in the interface's space, also for a thing of the town.</summary>
    internal RectF BoxOf(Node target)
    {
        var cameras = Loop.Use<Cameras>();
        var (box, camera) = (WorldBoxOf(target), cameras.For(target.Layer()));
        var (min, max) = (ToInterface(box.Min), ToInterface(box.Max));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

        Vector2 ToInterface(Vector2 point) => cameras.Interface.ViewToWorld(camera.WorldToView(point));
    }

    internal bool IsInSight(Node target) => Loop.Use<Cameras>().Interface.Sight.Contains(BoxOf(target).Center);

    internal void Open(bool isLed)
    {
        m_shade.Node.SetActive(isLed);
        m_skipTutorialButton.Node.SetActive(isLed);
        m_darkness.Alpha = 0;
        Node.SetActive(true);
        Point(null, null);
    }

    /// <param name="target">Null takes the hand away; the shade stays.</param>
    internal void Point(TutorialStep? step, Node? target)
    {
        if (!ReferenceEquals(step, m_step)) m_lessonText.Text = step is { TextKey.Length: > 0 } ? m_i18N.Get(step.TextKey) : "";
        (m_step, m_target) = (step, target);
        Follow();
    }

    protected override void Awake() => m_blocker.AddListener(() => ShadeTapped?.Invoke());

    protected override void LateUpdate()
    {
        var change = (m_step is { Dims: true } ? 1 : -1) * FADE_SPEED * Time.RealDelta;
        m_darkness.Alpha = Math.Clamp(m_darkness.Alpha + change, 0, 1);
        Follow();
    }

    private void Follow()
    {
        var target = m_target is { ActiveInTree: true } && IsInSight(m_target) ? m_target : null;
        m_hand.SetActive(target is not null);
        m_bubble.SetActive(target is not null && m_lessonText.Text.Length > 0);
        if (target is null)
        {
            m_shade.Show(default, null, null);
            return;
        }
        var box = BoxOf(target);
        var spot = SpotAround(m_step!.Around is { ActiveInTree: true } around ? box.Union(BoxOf(around)) : box);
        m_shade.Show(spot, m_step is { IsLook: true, LetsTapThrough: false } ? null : target, m_step.Around);
        var isHandAbove = m_step.IsHandAbove || box.Y - HAND_LENGTH < Loop.Use<Cameras>().Interface.Sight.Y;
        PlaceHand(box, isHandAbove);
        PlaceBubble(spot, isHandAbove);
    }

    private static RectF WorldBoxOf(Node target)
    {
        if (target.Rect is { } rect) return rect.World;
        if (target.Get<Picture>()?.Sprite is not { } sprite) return default(RectF).Transform(target.WorldMatrix);
        var unit = sprite.Detail * Picture.PixelsPerUnit;
        var local = new RectF(-sprite.Anchor.X / unit, (sprite.Anchor.Y - sprite.Height) / unit, sprite.Width / unit, sprite.Height / unit);
        return local.Transform(target.WorldMatrix);
    }

    private static RectF SpotAround(RectF box)
    {
        var size = Vector2.Max(box.Size + new Vector2(2 * SPOT_MARGIN), new(SMALLEST_SPOT));
        return new(box.Center.X - size.X / 2, box.Center.Y - size.Y / 2, size.X, size.Y);
    }

    /// <summary>The finger tip touches the target's edge, so that its words stay readable; the hand reaches towards the middle.</summary>
    private void PlaceHand(RectF box, bool isAbove)
    {
        var away = new Vector2(box.Center.X > Cameras.DesignWidth / 4 ? -1 : 1, isAbove ? 1 : -1);
        var bob = (1 + MathF.Sin((float)Time.RealNow * BOB_SPEED)) / 2 * BOB_WAY;
        m_hand.Scale = new(away.X, -away.Y);
        m_hand.WorldPosition = box.Center + away * new Vector2(box.Width * 0.15f + bob / 2, box.Height * 0.3f + bob);
    }

    /// <summary>Above a target in the lower half of the window, else below the hand.</summary>
    private void PlaceBubble(RectF spot, bool isHandAbove)
    {
        var half = m_bubble.Rect!.Size / 2;
        var reach = Cameras.DesignWidth / 2 - WINDOW_MARGIN - half.X;
        var y = spot.Center.Y < 0 ? spot.Top + half.Y + (isHandAbove ? BUBBLE_GAP : 0) : spot.Y - half.Y - BUBBLE_GAP;
        m_bubble.WorldPosition = new(Math.Clamp(spot.Center.X, -reach, reach), y);
    }
}
