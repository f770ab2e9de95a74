namespace Foothold.Client;

/// <summary>Encrypts texts and signs what is sent. It refuses to work until the network has started.</summary>
public abstract partial class CryptoUtil : Cipher
{
    public delegate string OnPD(byte[] bytes);
    public delegate string OnRD(string str);

    /// <summary>
    /// The passphrase for callers that pass none; once the network has started, it is the one for stored tables.
    /// </summary>
    public static ref string secretKey => ref Launch.Now.passphrase;
    public static ref string postReqHashKey => ref Launch.Now.requestSuffix;
    public static ref string resHashKey => ref Launch.Now.answerSuffix;
    public static ref bool hit => ref Launch.Now.hasKeys;
    public static ref OnPD? PostDataHash => ref Launch.Now.signRequest;
    public static ref OnRD? ResponseDataHash => ref Launch.Now.signAnswer;

    /// <summary>Both sides sign what they send, using words that only they know.</summary>
    internal static void Begin(LinkSettings link)
    {
        secretKey = link.DataPassphrase;
        postReqHashKey = link.RequestSuffix;
        resHashKey = link.AnswerSuffix;
        PostDataHash = body => hit ? Sign(body, postReqHashKey) : Refuse("PC");
        ResponseDataHash = text => hit ? Sha1(text + resHashKey) : Refuse("RC");
        hit = true;
    }

    /// <summary>Throws a FormatException or a CryptographicException for a damaged text.</summary>
    public static new string Decrypt(string inputBase64, string? passphrase = null) =>
        hit ? Cipher.Decrypt(inputBase64, passphrase ?? secretKey) : Refuse("DC");

    static string Refuse(string sign)
    {
        Log.Error("NIT");
        return sign;
    }
}
