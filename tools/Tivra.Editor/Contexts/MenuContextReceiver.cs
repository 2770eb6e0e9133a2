/*
 * Places a menu beside its button whenever a context of its mask is selected.
 */
namespace Tivra.Tools.PlotPoint;

public enum VerticalMenuDirection { Up = 0, Down = 1 }

public enum HorizontalMenuDirection { Left = 0, Right = 1 }

/// <summary>A menu that opens above or below its button, flush with one of the button's sides.</summary>
public class MenuContextReceiver : ContextReceiver
{
    public const int MARGIN = 5;

    protected VerticalMenuDirection m_verticalDirection;
    protected HorizontalMenuDirection m_horizontalDirection;
    protected LayoutRect m_parent = null!;

    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        if (!active) return;
        var (isLeft, isUp) = (m_horizontalDirection == HorizontalMenuDirection.Left, m_verticalDirection == VerticalMenuDirection.Up);
        var button = m_parent.World;
        // Scales the margin to world units: a button 100 wide that measures 200 in the world turns
        // 5 into 10.
        var margin = MARGIN * button.Width / m_parent.Width;
        // Left puts the pivot on the menu's right edge, so it extends leftwards from the button's
        // right side; Up puts it on the lower edge.
        Node.Rect!.Pivot = new(isLeft ? 1 : 0, isUp ? 0 : 1);
        Node.WorldPosition = new(isLeft ? button.Right + margin : button.X - margin, isUp ? button.Top + margin : button.Y - margin);
    }
}
