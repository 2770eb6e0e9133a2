using Tivra;

namespace Brannock.Progression;

/// <summary>A modifier that applies only while a timed boost runs.</summary>
public sealed class VideoAdMultiplierNode : Node<VideoAdMultiplierNodeData>
{
    private bool m_hasTimedBoostActive;

    public VideoAdMultiplierNode(VideoAdMultiplierNodeData data, IDependencyContainer container) : base(data, container) =>
        _eventManager.Subscribe<ToggleTimedBoostPlayerEvent>(OnToggleTimedBoostEvent);

    public override bool canBeApplied => base.canBeApplied && m_hasTimedBoostActive;

    /// <summary>Tells the node of a boost that was running before it existed, and lets the producers look again.</summary>
    public void InitVideoAdMultiplierNode(bool hasTimedBoostActive)
    {
        m_hasTimedBoostActive = hasTimedBoostActive;
        var changed = _eventManager.Get<ModifierIndexChangedEvent>();
        (changed.modifier, changed.previousIndex, changed.newIndex) = (this, 0, modifierDataIndex);
        _eventManager.Dispatch(changed, this);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        _eventManager.Unsubscribe<ToggleTimedBoostPlayerEvent>(OnToggleTimedBoostEvent);
        base.Cleanup(entityCache);
    }

    private void OnToggleTimedBoostEvent(ToggleTimedBoostPlayerEvent toggle) => m_hasTimedBoostActive = toggle.active;
}
