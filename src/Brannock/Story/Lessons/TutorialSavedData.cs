using Tivra;

namespace Brannock.Story;

public sealed class TutorialSavedData : BaseSavedData
{
    private int _amount;

    public TutorialSavedData() { }

    public TutorialSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    /// <summary>How often the tutorial was completed.</summary>
    public int amount => _amount;

    public void Complete() => Store(_amount + 1);

    public override void Reset() => Store(0);

    protected override bool Deserialize(out ISavedData loaded) => Read<TutorialSavedData>(out loaded, stored => _amount = stored._amount);

    private void Store(int newAmount)
    {
        _amount = newAmount;
        // A tutorial without a record has no file either
        if (_savedId.Length > 0) Save();
    }
}
