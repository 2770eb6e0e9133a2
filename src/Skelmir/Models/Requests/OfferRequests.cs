/*
 * Describes the calls that list a player's special offers, consume some of them and fetch one
 * offer by id. Listing and consuming use fixed paths, and the offers to consume travel as a list
 * of integers under m_offers. Fetching one offer puts its id in the path instead.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class PlayerOffers
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/offers";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    /// <summary>
    /// The parameter has the same name as the JSON property, which lets Newtonsoft.Json match the
    /// value to the constructor.
    /// </summary>
    public sealed class Response(List<SpecialOffer>? m_offers) : SkelmirResponse
    {
        [JsonProperty("m_offers")] public List<SpecialOffer>? SpecialOffers { get; private set; } = m_offers;
    }
}

public static class ConsumeSpecialOffer
{
    public sealed class Request(IReadOnlyList<int>? m_offers) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/offers/consume";

        [JsonProperty("m_offers")] public IReadOnlyList<int>? Offers => m_offers;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class GetOffer
{
    public sealed class Request(int id) : SkelmirRequest<Response>
    {
        public const string END_POINT = "offers/{id}";

        /// <summary>
        /// The id already goes into the path, so JsonIgnore keeps it out of the serialized request.
        /// </summary>
        [JsonIgnore] public int Id => id;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// Offer 15 gives offers/15, with the number formatted the same way under any culture.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{id}", Id.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(SpecialOffer? m_offer) : SkelmirResponse
    {
        [JsonProperty("m_offer")] public SpecialOffer? Offer { get; private set; } = m_offer;
    }
}
