namespace Brannock.Ui;

public static class AdjustSkeletonPrefabPosition
{
    /// <summary>
    /// Moves the container up or down so that the figure's <see cref="BoneFollower"/> lies as high above the container's anchor as
    /// the container is tall. A figure without a follower stays where it is.
    /// </summary>
    public static void AdjustCharacterPosition(Figure figure, Node container)
    {
        if (figure.Node.GetInChildren<BoneFollower>(withInactive: true) is not { } follower) return;
        follower.Follow();
        var rect = container.Rect!;
        rect.Position = rect.Position with { Y = rect.Local.Top - follower.Node.Rect!.Position.Y };
    }
}
