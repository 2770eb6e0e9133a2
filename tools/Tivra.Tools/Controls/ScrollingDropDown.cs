namespace Tivra.Tools;

/// <summary>A drop-down whose list scrolls when it is long, and which pales while it is locked.</summary>
public sealed class ScrollingDropDown : DropDown
{
    private const float TallestList = 242;

    private LayoutRect m_list = null!, m_content = null!;

    public override void Refresh()
    {
        base.Refresh();
        Node.Need<Label>("Caption").Alpha = IsInteractable ? 1 : 0.4f;
    }

    protected override void LateUpdate()
    {
        if (IsOpen) m_list.Size = m_list.Size with { Y = MathF.Min(m_content.Height + 2, TallestList) };
    }
}
