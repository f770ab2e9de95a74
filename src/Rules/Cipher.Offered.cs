using System.Security.Cryptography;
using System.Text;

namespace Foothold.Rules;

public abstract partial class Cipher
{
    public static string Sha1(byte[] bytes) => Convert.ToHexStringLower(SHA1.HashData(bytes));

    public static string Sha256(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
