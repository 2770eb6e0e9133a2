using Brannock.App;

namespace Brannock.Offers;

/// <summary>The special offers of the loaded content.</summary>
public sealed class OfferCollection(IEnumerable<ISpecialOffer> offers)
{
    public ISpecialOffer[] All { get; } = [.. offers];

    /// <summary>The running offers that have an end, the earliest start first.</summary>
    public ISpecialOffer[] ActiveFinite =>
        [.. All.Where(static o => o.isActive && o.isFinite).OrderBy(static o => o.specialOfferSavedData.timeStartedInMilliseconds)];

    public ISpecialOffer[] ActiveInfinite => Array.FindAll(All, static o => o.isActive && !o.isFinite);

    public ISpecialOffer? WithID(string id) => Array.Find(All, o => o.staticDataId == id);
}
