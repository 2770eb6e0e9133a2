namespace Brannock.Offers;

/// <summary>The special offers of the loaded content.</summary>
public sealed class OfferCollection
{
    public OfferCollection(IEnumerable<ISpecialOffer> offers) => AddOffer(offers);

    public ISpecialOffer[] All { get; private set; } = [];

    /// <summary>The running offers that have an end, the earliest start first.</summary>
    public ISpecialOffer[] ActiveFinite =>
        [.. All.Where(static o => o.isActive && o.isFinite).OrderBy(static o => o.specialOfferSavedData.timeStartedInMilliseconds)];

    public ISpecialOffer[] ActiveInfinite => Array.FindAll(All, static o => o.isActive && !o.isFinite);

    /// <summary>Replaces the offers by these.</summary>
    public void AddOffer(IEnumerable<ISpecialOffer> offers) => All = [.. offers];

    public ISpecialOffer? WithID(string id) => Array.Find(All, o => o.staticDataId == id);
}
