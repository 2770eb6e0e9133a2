namespace Skelmir.Http;

/// <summary>What every transport needs to know of a request. The body is sent for every verb.</summary>
public readonly record struct RequestData(Uri Uri, HttpMethod Method, byte[] Data, TimeSpan Timeout);
