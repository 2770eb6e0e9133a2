namespace Brannock.Ui;

/// <summary>Keeps its node at a joint of the figure that is its parent.</summary>
public sealed class BoneFollower : Component
{
    public string Bone { get; set; } = "head";

    public void Follow()
    {
        if (Node.Parent!.Need<Figure>().Tip(Bone) is { } tip) Node.WorldPosition = tip;
    }

    protected override void LateUpdate() => Follow();
}
