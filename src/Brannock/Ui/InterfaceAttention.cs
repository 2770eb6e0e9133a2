namespace Brannock.Ui;

/// <summary>Something that wants the player to itself while it lasts, such as a screen or a story: the town keeps still meanwhile.</summary>
public interface IAttentionHolder
{
    bool HoldsAttention { get; }
}

/// <summary>Knows whether the player is free for the town. A feature takes part by registering an <see cref="IAttentionHolder"/>.</summary>
public sealed class InterfaceAttention(IEnumerable<IAttentionHolder> holders)
{
    private readonly IAttentionHolder[] m_holders = [.. holders];

    public bool IsTaken
    {
        get
        {
            foreach (var holder in m_holders)
                if (holder.HoldsAttention) return true;
            return false;
        }
    }
}
