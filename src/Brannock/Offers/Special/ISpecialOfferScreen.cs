namespace Brannock.Offers;

/// <summary>The screen that presents a special offer. Analytics reports its showing as a view of that offer.</summary>
public interface ISpecialOfferScreen
{
    string SpecialOfferId { get; }
}
