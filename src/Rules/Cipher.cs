using System.Security.Cryptography;
using System.Text;

namespace Foothold.Rules;

/// <summary>How texts are encrypted and signed between the game, its server and the stored tables.</summary>
public abstract partial class Cipher
{
    const int KeyLength = 32;
    const int IVLength = 16;

    /// <summary>The number of characters that are processed at a time.</summary>
    const int Piece = 4096;

    public static string Encrypt(string text, string passphrase)
    {
        var (key, iv) = DeriveKeyAndIV(RawBytesFromString(passphrase));
        return Convert.ToBase64String(EncryptStringToBytes(text, key, iv));
    }

    /// <summary>
    /// Decrypts a text. Throws a CryptographicException or a FormatException if the passphrase is wrong or the text damaged.
    /// </summary>
    public static string Decrypt(string text, string passphrase)
    {
        var (key, iv) = DeriveKeyAndIV(RawBytesFromString(passphrase));
        return DecryptStringFromBytes(Convert.FromBase64String(text), key, iv);
    }

    public static byte[] EncryptStringToBytes(string text, byte[] key, byte[] iv)
    {
        ArgumentException.ThrowIfNullOrEmpty(text);
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(text), iv);
    }

    public static string DecryptStringFromBytes(byte[] text, byte[] key, byte[] iv)
    {
        if (text.Length == 0)
            throw new ArgumentException("There is nothing to decrypt.", nameof(text));
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(text, iv)).TrimStart('\uFEFF');
    }

    public static string Sha1(string text) => Sha1([text]);

    /// <summary>
    /// Returns the hash of several texts, one after the other. They are processed in pieces, because a copy of a player's whole data
    /// for every request would keep the garbage collector busy.
    /// </summary>
    public static string Sha1(params ReadOnlySpan<string> texts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        var encoder = Encoding.UTF8.GetEncoder();
        Span<byte> bytes = stackalloc byte[Piece];
        foreach (var text in texts)
            for (var rest = text.AsSpan(); rest.Length > 0; )
            {
                encoder.Convert(rest, bytes, flush: false, out var read, out var count, out _);
                hash.AppendData(bytes[..count]);
                rest = rest[read..];
            }
        // The last text may end with half a character
        hash.AppendData(bytes[..encoder.GetBytes([], bytes, flush: true)]);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>
    /// Returns the hash of a text followed by a secret. Invalid bytes count the way a reader would decode them. The text is
    /// processed in pieces, because a whole recording would need several times its size in memory.
    /// </summary>
    public static string Sign(ReadOnlySpan<byte> text, string secret)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        var decoder = Encoding.UTF8.GetDecoder();
        Span<char> letters = stackalloc char[Piece];
        Span<byte> bytes = stackalloc byte[3 * Piece];
        while (text.Length > 0)
        {
            decoder.Convert(text, letters, flush: true, out var read, out var count, out _);
            hash.AppendData(bytes[..Encoding.UTF8.GetBytes(letters[..count], bytes)]);
            text = text[read..];
        }
        hash.AppendData(Encoding.UTF8.GetBytes(secret));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>Returns the lower byte of each character. Passphrases have always been converted that way.</summary>
    public static byte[] RawBytesFromString(string text) => [.. text.Select(letter => (byte)letter)];

    /// <summary>Derives key and IV from the passphrase: each hash includes the one before it.</summary>
    public static (byte[] Key, byte[] IV) DeriveKeyAndIV(byte[] passphrase, byte[]? salt = null, int rounds = 1)
    {
        byte[] seed = [.. passphrase, .. salt ?? []];
        byte[] block = [];
        var all = new List<byte>();
        while (all.Count < KeyLength + IVLength)
        {
            block = MD5.HashData([.. block, .. seed]);
            for (var round = 1; round < rounds; round++)
                block = MD5.HashData(block);
            all.AddRange(block);
        }
        return ([.. all.Take(KeyLength)], [.. all.Skip(KeyLength).Take(IVLength)]);
    }
}
