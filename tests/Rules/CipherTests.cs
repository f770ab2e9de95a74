using System.Security.Cryptography;
using System.Text;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class CipherTests
{
    [Fact]
    public void Ciphers_and_hashes_match_known_values()
    {
        Assert.Equal("ohy5MZ/4AEBiIZk//KzmwQ==", Cipher.Encrypt("""{"a":1}""", "Hn3@Xc7^Yb5*Jd1%"));
        Assert.Equal("f51a8cb833cc5406c2d11a7d6a0c66bd120765ee", Cipher.Sha1("12~^,&~SpecUnit"));
        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", Cipher.Sha1("abc"));
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", Cipher.Sha256("abc"));
    }

    [Fact]
    public void A_text_is_decrypted_completely_or_not_at_all()
    {
        var secret = Cipher.Encrypt("가스 정제소 😀", "pässword");
        Assert.Equal("가스 정제소 😀", Cipher.Decrypt(secret, "pässword"));
        Assert.NotEqual(secret, Cipher.Encrypt("가스 정제소 😀", "password"));
        Assert.ThrowsAny<Exception>(() => Cipher.Decrypt(secret[..20], "pässword"));
    }

    /// <summary>
    /// The text has complete and truncated characters of all lengths, so that every kind ends up on the border between two pieces.
    /// </summary>
    [Fact]
    public void A_signature_is_the_same_whether_a_text_is_read_whole_or_in_pieces()
    {
        var dice = new Random(1);
        byte[] recording = [.. Enumerable.Range(0, 20_000).SelectMany(_ => "a\u00e9\u4e00\U0001F680"u8[..dice.Next(11)].ToArray()), 0xc3];
        var text = Encoding.UTF8.GetString(recording) + "\uD83D";
        var whole = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)));
        Assert.Equal((whole, whole), (Cipher.Sha1(text), Cipher.Sha1(text[..7777], text[7777..])));
        Assert.Equal(Cipher.Sha1(Encoding.UTF8.GetString(recording), "word"), Cipher.Sign(recording, "word"));
        Assert.Equal(
            "26a9a3330e486bdc3471edb89d353875ebd4c228",
            Cipher.Sign("cl_version=200517001&_t=638000000000000000"u8, "ReqSuffix_013")
        );
    }
}
