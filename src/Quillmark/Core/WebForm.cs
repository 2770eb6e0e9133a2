using System.Net.Http.Headers;

namespace Quillmark.Core;

public sealed record FormSection(string Name, byte[] Data, string FileName, string ContentType);

/// <summary>The body of a posted form: URL-encoded fields, or multipart as soon as it has a section of data.</summary>
public sealed class WebForm
{
    public List<KeyValuePair<string, string>> Fields { get; init; } = [];
    public List<FormSection> Sections { get; init; } = [];

    /// <summary>A new body on each call, since an attempt uses its own up.</summary>
    public HttpContent ToContent()
    {
        if (Sections.Count == 0) return new FormUrlEncodedContent(Fields);
        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in Fields) parts.Add(new StringContent(value), name);
        foreach (var section in Sections)
        {
            var data = new ByteArrayContent(section.Data) { Headers = { ContentType = MediaTypeHeaderValue.Parse(section.ContentType) } };
            parts.Add(data, section.Name, section.FileName);
        }
        return parts;
    }
}
