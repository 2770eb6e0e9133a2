/*
 * Errors about tags carry the tag if one is at hand; a failed lookup has only its message.
 */
namespace Tivra;

public class TagException : Exception
{
    public ITagData? tag { get; }

    public TagException(string message, Exception? innerException = null) : base(message, innerException) { }

    public TagException(ITagData tag, string message) : base(message) => this.tag = tag;
}

public class TagNotFoundException(string message) : TagException(message);
