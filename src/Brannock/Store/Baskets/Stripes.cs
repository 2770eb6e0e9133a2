namespace Brannock.Store;

/// <summary>Fills its node with upright stripes that drift to the right.</summary>
public sealed class Stripes : Component
{
    private const float WIDTH = 90, SPEED = 24;

    private Node m_band = null!;

    public Color StripeColor { get; set; }

    protected override void Awake()
    {
        var size = Node.Rect!.Size;
        for (var x = 0f; x < size.X; x += 2 * WIDTH)
        {
            var stripe = new Node("Stripe") { Rect = new LayoutRect().At(new(0, 0.5f), new(x, 0), new(WIDTH, size.Y)) };
            m_band.AddChild(stripe).Add(new Picture { Color = StripeColor });
        }
    }

    protected override void Update() => m_band.Rect!.Position = new((m_band.Rect.Position.X + Time.Delta * SPEED) % (2 * WIDTH), 0);
}
