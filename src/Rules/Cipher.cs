using System.Security.Cryptography;
using System.Text;

namespace Foothold.Rules;

/// <summary>How texts are enciphered and signed between the game, its server and the stored tables.</summary>
public abstract partial class Cipher
{
    const int KeyLength = 32;
    const int StartLength = 16;

    public static string Encrypt(string text, string passphrase)
    {
        var (key, start) = DeriveKeyAndIV(RawBytesFromString(passphrase));
        return Convert.ToBase64String(EncryptStringToBytes(text, key, start));
    }

    /// <summary>A wrong passphrase or a damaged text gives a CryptographicException or a FormatException.</summary>
    public static string Decrypt(string text, string passphrase)
    {
        var (key, start) = DeriveKeyAndIV(RawBytesFromString(passphrase));
        return DecryptStringFromBytes(Convert.FromBase64String(text), key, start);
    }

    public static byte[] EncryptStringToBytes(string text, byte[] key, byte[] start)
    {
        ArgumentException.ThrowIfNullOrEmpty(text);
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(text), start);
    }

    public static string DecryptStringFromBytes(byte[] text, byte[] key, byte[] start)
    {
        if (text.Length == 0)
            throw new ArgumentException("There is nothing to decipher.", nameof(text));
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(text, start)).TrimStart('\uFEFF');
    }

    public static string Sha1(string text) => Sha1(Encoding.UTF8.GetBytes(text));

    public static string Sha1(byte[] bytes) => Convert.ToHexStringLower(SHA1.HashData(bytes));

    /// <summary>
    /// The digest of a text with a word behind it. What is no text counts as its reader would see it. It is read in pieces: the whole
    /// text of a recorded battle would take several times its room.
    /// </summary>
    public static string Sign(ReadOnlySpan<byte> text, string word)
    {
        const int Piece = 4096;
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
        hash.AppendData(Encoding.UTF8.GetBytes(word));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>One byte for each character, its lower half: what the passphrases were made with from the start.</summary>
    public static byte[] RawBytesFromString(string text) => [.. text.Select(letter => (byte)letter)];

    /// <summary>Key and start block grow from the passphrase: each digest takes in the one before it.</summary>
    public static (byte[] Key, byte[] Start) DeriveKeyAndIV(byte[] passphrase, byte[]? salt = null, int rounds = 1)
    {
        byte[] seed = [.. passphrase, .. salt ?? []];
        byte[] block = [];
        var all = new List<byte>();
        while (all.Count < KeyLength + StartLength)
        {
            block = MD5.HashData([.. block, .. seed]);
            for (var round = 1; round < rounds; round++)
                block = MD5.HashData(block);
            all.AddRange(block);
        }
        return ([.. all.Take(KeyLength)], [.. all.Skip(KeyLength).Take(StartLength)]);
    }
}
