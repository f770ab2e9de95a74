namespace Foothold.Client;

/// <summary>The only way to the game server.</summary>
public sealed partial class WWWHelper : Component
{
    public delegate void HttpRequestEnd(Res res);

    public static WWWHelper? instance;

    /// <summary>An answer, as every callback gets it.</summary>
    public sealed class Res
    {
        public int code;
        public string msg = "", debugMsg = "";
        public Json data = Json.NewObject();
        public int errorAction;
    }
}
