namespace Foothold.Client;

public abstract partial class CryptoUtil
{
    public static new string Encrypt(string inputText, string? passphrase = null) =>
        hit ? Cipher.Encrypt(inputText, passphrase ?? secretKey) : Refuse("EC");
}
