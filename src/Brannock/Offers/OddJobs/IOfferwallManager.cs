namespace Brannock.Offers;

public interface IOfferwallManager
{
    /// <summary>Only shown; it changes no amount.</summary>
    float SaleBonusMultiplier { get; }
    bool IsOnSale { get; }
    /// <summary>In milliseconds; -1 without a sale.</summary>
    double SaleRemainingTime { get; }

    void Init();
    /// <summary>Moves what was earned on the wall into the waiting amount.</summary>
    void CheckEarnedCurrency();
    /// <summary>The hard currency that waits to be collected.</summary>
    int GetPendingCurrency();
    void SetPendingCurrency(int amount);
    /// <summary>False when the wall is not loaded; it is asked for again then.</summary>
    bool TryShowOfferwall();
}
