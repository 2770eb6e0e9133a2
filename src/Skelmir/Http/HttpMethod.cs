/*
 * Names the request verbs; ToAltHttpMethod rejects None, the enum's default value.
 */
namespace Skelmir.Http;

public enum HttpMethod
{
    None = 0,
    Get = 1,
    Head = 2,
    Post = 3,
    Put = 4,
    Delete = 5,
    Patch = 6,
    Merge = 7,
    Options = 8,
}
