/*
 * Describes one frame: scenery, pan position, the ids of its actions and its actors. Actors live
 * in one list per kind and are joined into a single array on request; AddActor and DeleteActor
 * pick the list by type. The copy constructor makes an independent frame under a new id.
 */
namespace Tivra.PlotPoint;

/// <summary>What the screen shows at once, and what happens meanwhile.</summary>
public interface IPlotPointFrameData : IPlotPointData
{
    string[] actionIds { get; }
    IPlotPointActorData[] actors { get; }
}

public class PlotPointFrameData(string id) : StaticData(id), IPlotPointFrameData
{
    [Art, Optional] protected string _sceneryPrefab = "";
    protected Vector2 _panPosition;
    [Names<IPlotPointActionData>, Optional] protected string[] _actionIds = [];
    protected List<PlotPointImageActorData> _imageActorData = [];
    protected List<PlotPointTextActorData> _textActorData = [];
    protected List<PlotPointSpeechBubbleActorData> _speechBubbleActorData = [];

    public PlotPointFrameData() : this("") { }

    /// <summary>
    /// The action array and the actors are copied too, since sharing them would let an edit of one
    /// frame show up in the other.
    /// </summary>
    public PlotPointFrameData(PlotPointFrameData source) : this(NewId())
    {
        _sceneryPrefab = source._sceneryPrefab;
        _panPosition = source._panPosition;
        _actionIds = [.. source._actionIds];
        CloneActors(source);
    }

    public static PlotPointFrameData Create() => new(NewId());

    /// <summary>The name of a layout or of a picture; empty for none.</summary>
    public virtual string sceneryPrefab => _sceneryPrefab;
    public virtual Vector2 panPosition => _panPosition;
    public virtual string[] actionIds => _actionIds;
    /// <summary>
    /// A new array at each call, holding the frame's own records: changing an actor in it changes
    /// the frame, replacing an element doesn't.
    /// </summary>
    public IPlotPointActorData[] actors => CombineActors();

    public virtual void SetId(string newId) => _id = newId;

    public virtual void SetScenery(string newSceneryPrefab) => _sceneryPrefab = newSceneryPrefab;

    public virtual void SetPanPosition(Vector2 newPanPosition) => _panPosition = newPanPosition;

    /// <summary>
    /// Null, or data of a class outside these three families, is ignored without an error.
    /// </summary>
    public virtual void AddActor(IPlotPointActorData? actorData)
    {
        switch (actorData)
        {
            case PlotPointImageActorData image:
                _imageActorData.Add(image);
                break;
            case PlotPointTextActorData text:
                _textActorData.Add(text);
                break;
            case PlotPointSpeechBubbleActorData speechBubble:
                _speechBubbleActorData.Add(speechBubble);
                break;
        }
    }

    /// <summary>
    /// These classes don't redefine equality, so Remove looks for this very instance; a clone with
    /// the same values is not found and nothing happens.
    /// </summary>
    public virtual void DeleteActor(IPlotPointActorData? actorData)
    {
        switch (actorData)
        {
            case PlotPointImageActorData image:
                _imageActorData.Remove(image);
                break;
            case PlotPointTextActorData text:
                _textActorData.Remove(text);
                break;
            case PlotPointSpeechBubbleActorData speechBubble:
                _speechBubbleActorData.Remove(speechBubble);
                break;
        }
    }

    /// <summary>
    /// The index runs from 0 to the present count, where the count appends; beyond that the slice
    /// throws. Inserting c at 1 into a, b gives a, c, b. A new array is built, so one read earlier
    /// from actionIds stays as it was.
    /// </summary>
    public virtual void AddAction(string actionId, int index) => _actionIds = [.. _actionIds[..index], actionId, .. _actionIds[index..]];

    public virtual void ClearActions() => _actionIds = [];

    public virtual void ClearActors()
    {
        _imageActorData.Clear();
        _textActorData.Clear();
        _speechBubbleActorData.Clear();
    }

    protected virtual void CloneActors(PlotPointFrameData source)
    {
        // The casts hold because the inherited Clone keeps the runtime type; an override of it
        // must do so as well.
        _imageActorData = source._imageActorData.ConvertAll(actor => (PlotPointImageActorData)actor.Clone());
        _textActorData = source._textActorData.ConvertAll(actor => (PlotPointTextActorData)actor.Clone());
        _speechBubbleActorData = source._speechBubbleActorData.ConvertAll(actor => (PlotPointSpeechBubbleActorData)actor.Clone());
    }

    /// <summary>
    /// Images come first, then texts, then bubbles, whatever order they were added in. The screen
    /// creates or reuses actors in this order.
    /// </summary>
    protected virtual IPlotPointActorData[] CombineActors() => [.. _imageActorData, .. _textActorData, .. _speechBubbleActorData];
}
