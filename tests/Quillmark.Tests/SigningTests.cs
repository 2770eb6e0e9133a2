/*
 * Fixes the exact text that is signed and the signatures that result. QueryWriter sorts and
 * encodes a table into pairs, and HMACAuthenticator signs that text with the secret. The server
 * has to arrive at the same signature, so a change in order or encoding would make it refuse the
 * records.
 */
using Quillmark.Services.Wexmoor;

namespace Quillmark.Tests;

public sealed class SigningTests
{
    /// <summary>
    /// A property, so each use gets a fresh table. Its keys are deliberately not in sorted order.
    /// </summary>
    private static RecordTable Win => new() { ["name"] = "Big Win!", ["level"] = 3, ["user"] = new RecordTable { ["id"] = "a1" } };

    /// <summary>
    /// A space becomes a plus, the tilde is escaped too, and é gives its two UTF-8 bytes.
    /// </summary>
    [Theory]
    [InlineData("a b~*()/é", "a+b%7E%2A%28%29%2F%C3%A9")]
    [InlineData("%&=-_.", "%25%26%3D-_.")]
    public void Values_are_encoded_so_that_none_can_split_a_pair(string text, string encoded) =>
        Assert.Equal(encoded, QueryWriter.EncodeForPHP(text));

    [Fact]
    public void The_canonical_text_has_its_keys_in_ordinal_order_and_nested_values_as_json()
    {
        Assert.Equal("level=3&name=Big+Win%21&user=%7B%22id%22%3A%22a1%22%7D", QueryWriter.WriteData(Win));
        // Ordinal order puts the capital Z before a, and user before userId. A boolean is 1 or 0
        // at the top level but true or false inside nested JSON.
        RecordTable mixed = new() { ["userId"] = 1.5, ["user"] = new RecordTable { ["b"] = true }, ["alpha"] = false, ["Zeta"] = true };
        Assert.Equal("Zeta=1&alpha=0&user=%7B%22b%22%3Atrue%7D&userId=1.5", QueryWriter.WriteData(mixed));
    }

    // The expected values come from openssl
    [Fact]
    public void The_secret_is_the_key_and_ends_the_message()
    {
        Assert.Equal("s0qMRwleq7xnE9rOQwPegTKpjBM=", HMACAuthenticator.CreateSignature(Win, "k3y"));
        // An empty table still has a signature, because the message ends with the secret.
        Assert.Equal("LO60tFMpfp8YetLPezIeAGS08R8=", HMACAuthenticator.CreateSignature([], "k3y"));
    }
}
