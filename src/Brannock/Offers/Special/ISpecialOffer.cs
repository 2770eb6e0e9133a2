using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

public interface ISpecialOffer : IEntityController
{
    ISpecialOfferData specialOfferData { get; }
    ISpecialOfferSavedData specialOfferSavedData { get; }
    IIAPProductData IAPProduct { get; }
    string[] rewardIds { get; }
    /// <summary>Its start has come and it has not ended.</summary>
    bool isActive { get; }
    bool isFinite { get; }
    /// <summary>False when a campaign has started it.</summary>
    bool IsLocalTriggered { get; }

    /// <summary>One that has ended stays inactive until its record is reset; its start is announced all the same.</summary>
    void StartSpecialOffer(long timestamp, bool isLocalTriggered);
    void ScheduleSpecialOffer(long timestamp, bool isLocalTriggered);
    void EndSpecialOffer();
}
