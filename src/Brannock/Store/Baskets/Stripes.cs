namespace Brannock.Store;

/// <summary>Covers the window, at any angle of its node, with stripes that drift to their right.</summary>
public sealed class Stripes : Component
{
    private const float WIDTH = 90, SPEED = 24;

    private Node m_band = null!;

    public Color StripeColor { get; set; }

    protected override void Update()
    {
        // The drift uncovers the left edge by up to a stripe and its gap
        var side = Loop.Use<Cameras>().Interface.Sight.Size.Length() + 4 * WIDTH;
        Node.Rect!.Size = new(side, side);
        for (var x = 2 * WIDTH * m_band.Children.Count; x < side; x += 2 * WIDTH)
        {
            var rect = new LayoutRect
            {
                AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitY, Position = new(x, 0), SizeDelta = new(WIDTH, 0),
            };
            m_band.AddChild(new Node("Stripe") { Rect = rect }).Add(new Picture { Color = StripeColor });
        }
        m_band.Rect!.Position = new((m_band.Rect.Position.X + Time.Delta * SPEED) % (2 * WIDTH), 0);
    }
}
