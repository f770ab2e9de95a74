using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class CipherTests
{
    [Fact]
    public void Texts_fit_those_of_the_other_side()
    {
        Assert.Equal("ohy5MZ/4AEBiIZk//KzmwQ==", Cipher.Encrypt("""{"a":1}""", "Hn3@Xc7^Yb5*Jd1%"));
        Assert.Equal("f51a8cb833cc5406c2d11a7d6a0c66bd120765ee", Cipher.Sha1("12~^,&~SpecUnit"));
        Assert.Equal("a9993e364706816aba3e25717850c26c9cd0d89d", Cipher.Sha1("abc"));
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", Cipher.Sha256("abc"));
    }

    [Fact]
    public void What_was_enciphered_comes_back_whole_or_not_at_all()
    {
        var secret = Cipher.Encrypt("가스 정제소 😀", "pässword");
        Assert.Equal("가스 정제소 😀", Cipher.Decrypt(secret, "pässword"));
        Assert.NotEqual(secret, Cipher.Encrypt("가스 정제소 😀", "password"));
        Assert.ThrowsAny<Exception>(() => Cipher.Decrypt(secret[..20], "pässword"));
    }
}
