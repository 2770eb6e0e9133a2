namespace Brannock.Story;

/// <summary>Replays the scenes of a stage that is over. While it plays, story actions pay and advance nothing.</summary>
public interface IMementoController
{
    bool IsPlaying { get; }
    /// <summary>False when the stage has no scene to replay.</summary>
    bool PlayMemento(string associatedStageId);
    /// <summary>Goes on to the next scene; after the last one the replay ends.</summary>
    void PlayNextSequence();
}
