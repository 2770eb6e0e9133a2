namespace Brannock.Ui;

/// <summary>The camera over the town, for those who lead the player's eye.</summary>
public interface ITownCamera
{
    /// <summary>Seconds that the last glide takes.</summary>
    float LastAnimationDuration { get; }

    /// <summary>Glides until the camera stands that far above the object. A glide that still runs gives way.</summary>
    void MoveToObject(Node destinationObject, float offset, float speed);
}
