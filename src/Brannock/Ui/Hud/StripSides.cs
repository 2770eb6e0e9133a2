namespace Brannock.Ui;

/// <summary>Carries a strip of the middle column on to the edges of the window, however wide it becomes.</summary>
public sealed class StripSides : Component
{
    private int m_copies;

    public Sprite? Strip { get; set; }

    /// <summary>Copies stay when the window gets narrower: out of sight they cost nothing.</summary>
    protected override void Update()
    {
        var reach = Loop.Use<Cameras>().Interface.Sight.Width / 2 / Node.Rect!.Width;
        while (m_copies + 0.5f < reach)
        {
            m_copies++;
            AddCopy(m_copies);
            AddCopy(-m_copies);
        }
    }

    private void AddCopy(int column)
    {
        var rect = new LayoutRect { AnchorMin = new(column, 0), AnchorMax = new(column + 1, 1) };
        Node.AddChild(new Node("Side") { Rect = rect }).Add(new Picture { Sprite = Strip, Hit = true });
    }
}
