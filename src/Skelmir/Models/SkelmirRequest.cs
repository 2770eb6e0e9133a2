using Skelmir.Http;

namespace Skelmir.Models;

/// <summary>One operation of the backend. The object itself, written as JSON, is the body.</summary>
public abstract class SkelmirRequest<TResponse> where TResponse : SkelmirResponse
{
    public abstract HttpMethod GetHttpMethod();

    /// <summary>Path and query, relative to the backend's address.</summary>
    public abstract string GetEndPoint();
}

/// <summary>What a request brings back. Constructor parameters are named like the keys of the reply.</summary>
public abstract class SkelmirResponse;
