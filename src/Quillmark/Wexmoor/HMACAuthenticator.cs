using System.Security.Cryptography;
using System.Text;

namespace Quillmark.Services.Wexmoor;

public static class HMACAuthenticator
{
    public const string SIGNATURE = "signature";

    /// <summary>HMAC-SHA1 in Base64. The service wants the secret both as the key and at the end of the message.</summary>
    public static string CreateSignature(RecordTable table, string secret) => Convert.ToBase64String(
        HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(QueryWriter.WriteData(table) + secret)));

    /// <summary>The table must hold no signature yet: it would become part of the signed text.</summary>
    public static void SignData(RecordTable table, string secret) => table[SIGNATURE] = CreateSignature(table, secret);
}
