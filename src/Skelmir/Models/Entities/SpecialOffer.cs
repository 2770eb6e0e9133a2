/*
 * Plain data for an offer: one SKU for each of two stores, a reward, a time window and a Deleted
 * mark, from which the class itself computes nothing.
 */
namespace Skelmir.Models.Entities;

/// <summary>An offer that the backend runs.</summary>
public sealed class SpecialOffer
{
    public int Id { get; set; }
    public string? RewardId { get; set; }
    public string? GoogleSKU { get; set; }
    public string? AppleSKU { get; set; }
    public string? ContentId { get; set; }
    public string? ActionName { get; set; }
    public DateTime Start { get; set; }
    public DateTime End { get; set; }
    public bool Deleted { get; set; }
}
