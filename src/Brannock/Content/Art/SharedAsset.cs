namespace Brannock.Content;

/// <summary>Counts who holds an asset. At zero it stays: assets live as long as their package.</summary>
public interface IControlBlock
{
    uint RefCount { get; }
}

public sealed class ControlBlock<T>(T asset) : IControlBlock where T : class
{
    public T Asset { get; } = asset;
    public uint RefCount { get; private set; }

    public void IncreaseReferences() => RefCount++;

    public void DecreaseReferences() => RefCount--;
}

/// <summary>What is asked for as an asset comes in such a handle and turns into the asset by itself.</summary>
public sealed class SharedAsset<T> : IDisposable where T : class
{
    private readonly ControlBlock<T> m_controlBlock;
    private bool m_isDisposed;

    public SharedAsset(ControlBlock<T> controlBlock)
    {
        m_controlBlock = controlBlock;
        m_controlBlock.IncreaseReferences();
    }

    public static implicit operator T?(SharedAsset<T>? shared) => shared?.m_controlBlock.Asset;

    public void Dispose()
    {
        if (m_isDisposed) return;
        m_isDisposed = true;
        m_controlBlock.DecreaseReferences();
    }
}
