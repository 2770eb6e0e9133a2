using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <summary>Hears of every icon that sets out for its element.</summary>
public interface IExplosionTarget
{
    /// <summary>Both in seconds.</summary>
    void OnExplosionStart(float explosionTime, float moveTime);
}

/// <summary>
/// Icons burst out of a place, fly to an element of the interface and make it jump. They are used again and again.
/// </summary>
public sealed class ExplosionManager : Component
{
    private const float EXPLOSION_TIME = 0.4f;
    private const float MOVE_TIME = 0.75f;
    private const int MAX_COUNT = 10;
    private const int DEFAULT_CAPACITY = 15;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private readonly List<ExplosionItem> m_explosionObjectsPool = new(DEFAULT_CAPACITY);
    private readonly List<ExplosionItem> m_explosionObjects = new(DEFAULT_CAPACITY);
    private ObjectTemplate? m_explosionObject;

    /// <summary>Something is in the air.</summary>
    public bool IsExploding => m_explosionObjects.Count > 0;
    public bool IsPunchAnimationRunning => IsExploding;

    /// <param name="from">As the interface's camera sees it.</param>
    /// <param name="finishedAnimationCallback">When the element has jumped; not when it was busy as they landed.</param>
    /// <param name="finishedElementCallback">Once for each icon.</param>
    public void ExplodeFromWorld(
        ICurrencyData currencyData, Vector2 from, Node? to, int count, float speed, Action? finishedAnimationCallback = null,
        Action? finishedElementCallback = null)
    {
        if (!IsRunning || (m_explosionObject ??= m_assetService.GetExplosionItem()) is null)
        {
            for (var i = 0; i < count; i++) finishedElementCallback?.Invoke();
            Log.Warning("[ExplosionManager.ExplodeFromWorld]: nothing can fly now");
            return;
        }
        var (explosionTime, moveTime) = (EXPLOSION_TIME / speed, MOVE_TIME / speed);
        for (var i = Math.Min(count, MAX_COUNT); i > 0; i--)
        {
            if (to is { IsAlive: true })
                foreach (var target in to.GetAllInChildren<IExplosionTarget>()) target.OnExplosionStart(explosionTime, moveTime);
            var item = GetExplosionItem();
            item.SetIcon(currencyData);
            item.Node.SetActive(true);
            item.DoMoveTween(from, explosionTime, moveTime, to);
            Coroutiner.WaitForSeconds(() => Land(item, to, finishedAnimationCallback, finishedElementCallback), explosionTime + moveTime);
        }
    }

    private void Land(ExplosionItem item, Node? to, Action? finishedAnimationCallback, Action? finishedElementCallback)
    {
        ExplosionItem.DoPunchTween(to, finishedAnimationCallback, finishedElementCallback);
        ReturnExplosionObjectToPool(item);
    }

    private void ReturnExplosionObjectToPool(ExplosionItem item)
    {
        if (!m_explosionObjects.Remove(item)) return;
        m_explosionObjectsPool.Add(item);
        item.Node.SetActive(false);
    }

    private ExplosionItem GetExplosionItem()
    {
        if (m_explosionObjectsPool.Count == 0)
            m_explosionObjectsPool.Add(m_instantiator.CreateLayout<ExplosionItem>(m_explosionObject!.Layout, Node));
        var item = m_explosionObjectsPool[0];
        m_explosionObjectsPool.RemoveAt(0);
        m_explosionObjects.Add(item);
        return item;
    }
}
