namespace Foothold.Client;

/// <summary>Encrypts texts and signs what is sent. It refuses to work until the network has started.</summary>
public abstract partial class CryptoUtil : Cipher
{
    sealed class GameState
    {
        public string secretKey = new LinkSettings(Json.NewObject()).DefaultPassphrase;
        public string postReqHashKey = "";
        public string resHashKey = "";
        public bool hit;
        public OnPD? PostDataHash;
        public OnRD? ResponseDataHash;
    }

    public delegate string OnPD(byte[] bytes);
    public delegate string OnRD(string str);

    /// <summary>
    /// The passphrase for callers that pass none; once the network has started, it is the one for stored tables.
    /// </summary>
    public static ref string secretKey => ref World.Current.Of<GameState>().secretKey;
    public static ref string postReqHashKey => ref World.Current.Of<GameState>().postReqHashKey;
    public static ref string resHashKey => ref World.Current.Of<GameState>().resHashKey;

    /// <summary>Whether the network has started.</summary>
    public static ref bool hit => ref World.Current.Of<GameState>().hit;
    public static ref OnPD? PostDataHash => ref World.Current.Of<GameState>().PostDataHash;
    public static ref OnRD? ResponseDataHash => ref World.Current.Of<GameState>().ResponseDataHash;

    /// <summary>Starts with the link's secrets. Both sides sign what they send, using words that only they know.</summary>
    internal static void Begin(LinkSettings link)
    {
        secretKey = link.DataPassphrase;
        postReqHashKey = link.RequestSuffix;
        resHashKey = link.AnswerSuffix;
        PostDataHash = body => hit ? Sign(body, postReqHashKey) : Refuse("PC");
        ResponseDataHash = text => hit ? Sha1(text + resHashKey) : Refuse("RC");
        hit = true;
    }

    /// <summary>Decrypts a text. Throws a FormatException or a CryptographicException if it is damaged.</summary>
    public static new string Decrypt(string inputBase64, string? passphrase = null) =>
        hit ? Cipher.Decrypt(inputBase64, passphrase ?? secretKey) : Refuse("DC");

    /// <summary>Logs that the network hasn't started yet, and returns a code in place of the text.</summary>
    static string Refuse(string sign)
    {
        Log.Error("NIT");
        return sign;
    }
}
