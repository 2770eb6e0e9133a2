using Brannock.Ui;

namespace Brannock.World;

/// <summary>The camera over the town. It only goes up and down, and never beyond the ends of the world.</summary>
public sealed class TamselCamera : Component, ITownCamera
{
    private CameraMover m_cameraMover = null!;

    /// <summary>World units a second of a glide, and its shortest and longest time in seconds.</summary>
    private float m_autoDragSpeed = 16;
    private float m_minAutoDragDuration = 0.25f;
    private float m_maxAutoDragDuration = 1.2f;

    public RectF CameraBounds { get; set; }
    public float LastAnimationDuration { get; private set; }
    public Camera MainCamera { get; private set; } = null!;

    public float Height
    {
        get => MainCamera.Node.Position.Y;
        set => MainCamera.Node.Position = MainCamera.Node.Position with { Y = value };
    }

    public void MoveToObject(Node destinationObject, float offset, float speed)
    {
        Loop.Use<Tweens>().Kill(this);
        m_cameraMover.IgnoreDragEnd = true;
        var target = destinationObject.WorldPosition.Y + offset;
        LastAnimationDuration = MathF.Min(m_maxAutoDragDuration,
            MathF.Max(m_minAutoDragDuration / speed, MathF.Abs(Height - target) / (m_autoDragSpeed * speed)));
        Tween.Float(() => Height, y => Height = y, target, LastAnimationDuration).For(this).With(Ease.OutSine).OnComplete(EnableMovement);
    }

    public void SetColor(Color color) => MainCamera.Background = color;

    public void DisableMovement() => m_cameraMover.IgnoreDragEnd = true;

    public void EnableMovement() => m_cameraMover.IgnoreDragEnd = false;

    /// <summary>The nearest height at which the view ends with the world. In a world lower than the view the upper end counts.</summary>
    public float Clamp(float height) =>
        MathF.Min(MathF.Max(height, CameraBounds.Y + MainCamera.HalfHeight), CameraBounds.Top - MainCamera.HalfHeight);

    protected override void Awake()
    {
        var cameras = Loop.Use<Cameras>();
        MainCamera = cameras.World;
        MainCamera.HalfHeight = cameras.Interface.HalfHeight / Cameras.WorldUnit;
        MainCamera.Node.Position = new(0, MainCamera.HalfHeight);
    }

    protected override void LateUpdate() => MainCamera.Node.Position = new(CameraBounds.Center.X, Clamp(Height));
}
